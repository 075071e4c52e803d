namespace Korvath;

/// <summary>Shows the player the quick shop.</summary>
public abstract partial class FastShopTutorial : AbstractTutorial;
