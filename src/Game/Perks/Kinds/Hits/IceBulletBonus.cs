namespace Korvath;

/// <summary>Bullets freeze units: they are slower by so many percent.</summary>
public class IceBulletBonus : WeaponPerk
{
    /// <summary>Seconds before they begin to recover.</summary>
    public int time = 1;
    [Optional] public DissolveIce? dissoleIcePrefab;

    public override string NameKey => "ICE_BULLET";
}
