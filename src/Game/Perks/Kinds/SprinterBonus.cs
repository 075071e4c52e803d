namespace Korvath;

/// <summary>The player walks and runs faster, in percent.</summary>
public partial class SprinterBonus : AbstractBonus;
