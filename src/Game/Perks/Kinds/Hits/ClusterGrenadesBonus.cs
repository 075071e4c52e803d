namespace Korvath;

/// <summary>Grenades burst into so many smaller ones.</summary>
public class ClusterGrenadesBonus : RunPerk
{
    /// <summary>The throw of the small ones.</summary>
    public float minimumForce = 25;
    public float maximumForce = 50;
    /// <summary>Degrees of pitch: less is higher.</summary>
    public float angle = -30;

    public override string NameKey => "CLUSTER_GRENADES";
    public override bool? IsHeldOnce => true;
}
