namespace Korvath;

/// <summary>What zombies are for a day.</summary>
public class ZombieParamsModifierData : DataAsset
{
    public ZombieParamsModifierType type;
    public float multiplier = 1;

    /// <summary>The health of all, for <see cref="ZombieParamsModifierType.OneShotHealth"/>.</summary>
    public int maxHealth = 1;
}

public enum ZombieParamsModifierType
{
    None = 0,
    IncreasedAttackDamage = 1,
    IncreasedHealth = 2,
    IncreasedSpeed = 3,
    ReducedSpeed = 4,
    OneShotHealth = 5,
}
