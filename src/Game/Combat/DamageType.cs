namespace Korvath;

/// <summary>What a hit is made of; the numbers are stored.</summary>
public enum DamageType
{
    MeleeHit = 0,
    Shot = 1,
    Explosion = 2,
    Radiation = 3,
    Fire = 4,
    Acid = 5,
    Dirt = 6,
    ImmediateDeath = 7,
    Ice = 8,
    FireAura = 9,
    AcidAura = 10,
    Napalm = 11,
    Slow = 12,
    Disintegration = 13,
}
