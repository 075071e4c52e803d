namespace Korvath;

/// <summary>Bullets freeze units: they are slower by so many percent.</summary>
public partial class IceBulletBonus : AbstractBonus
{
    public int time = 1;
    [Optional] public DissolveIce? dissoleIcePrefab;
}
