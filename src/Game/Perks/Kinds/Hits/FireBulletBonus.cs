namespace Korvath;

/// <summary>Bullets set units on fire: each tick takes a share of the hit, in percent.</summary>
public class FireBulletBonus : WeaponPerk
{
    /// <summary>Seconds between two ticks.</summary>
    public float waitTime = 0.1f;
    /// <summary>Seconds that the fire lasts.</summary>
    public float maxTime = 1;

    public override string NameKey => "FIRE_BULLET";
}
