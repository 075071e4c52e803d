namespace Korvath;

/// <summary>Where the player has the shops of the hub upgraded.</summary>
public partial class ShopUpgradeWindow : AbstractDialog;
