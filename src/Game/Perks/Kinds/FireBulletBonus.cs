namespace Korvath;

/// <summary>Bullets set units on fire: each tick takes a share of the hit, in percent.</summary>
public partial class FireBulletBonus : AbstractBonus
{
    public float waitTime = 0.1f;
    public float maxTime = 1;
}
