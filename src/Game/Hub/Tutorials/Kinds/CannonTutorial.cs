namespace Korvath;

/// <summary>Shows the player the cannon of the base.</summary>
public abstract partial class CannonTutorial : AbstractTutorial;
