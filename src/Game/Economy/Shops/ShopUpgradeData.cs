namespace Korvath;

/// <summary>The levels to which a shop can be upgraded.</summary>
public partial class ShopUpgradeData : DataAsset;
