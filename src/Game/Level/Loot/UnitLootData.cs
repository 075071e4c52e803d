namespace Korvath;

/// <summary>What a killed unit drops.</summary>
public partial class UnitLootData : DataAsset;
