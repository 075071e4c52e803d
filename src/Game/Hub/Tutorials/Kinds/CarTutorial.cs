namespace Korvath;

/// <summary>Leads the player to the first part of the time machine that he can pay.</summary>
public abstract partial class CarTutorial : AbstractTutorial;
