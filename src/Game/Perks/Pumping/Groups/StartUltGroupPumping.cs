namespace Korvath;

/// <summary>The first location of a run offers an ultimate.</summary>
public class StartUltGroupPumping : AbstractGroupPumping;
