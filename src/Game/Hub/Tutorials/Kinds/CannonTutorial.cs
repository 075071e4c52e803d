namespace Korvath;

/// <summary>Shows the player the cannon of the base.</summary>
public partial class CannonTutorial : AbstractTutorial;
