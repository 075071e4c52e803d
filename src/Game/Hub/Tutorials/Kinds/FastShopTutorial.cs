namespace Korvath;

/// <summary>Shows the player the quick shop.</summary>
public partial class FastShopTutorial : AbstractTutorial;
