namespace Korvath;

/// <summary>Tuning of the tricks by which fights stay fair, and what blocks the sight of units.</summary>
public partial class TricksData : DataAsset
{
    /// <summary>What the rays of unit eyes can hit. Empty, all units are blind.</summary>
    public LayerMask layerMask;
}
