namespace Korvath;

/// <summary>One level: its data and what it makes of the units in it.</summary>
public partial class LocationDataContainer : DataAsset
{
    /// <summary>Its number within its group; 0 is the base.</summary>
    public int serialNumber;

    [RunTime] public float levelMoneyMultiplier = 1;
    [RunTime] public float levelHealthMultiplier = 1;
}
