namespace Korvath;

/// <summary>Hurts whoever comes near the player: each pulse takes a share of the full health, in percent.</summary>
public abstract class AuraBonus : RunPerk
{
    /// <summary>The share that a boss loses.</summary>
    public int damageOnBoss;
    /// <summary>Seconds between two pulses.</summary>
    public float culldown = 1;
    /// <summary>In metres.</summary>
    public float radius = 3;
    [Optional] public GameObject? fxPlayerPrefab;

    /// <summary>By which the units know what hurts them.</summary>
    protected abstract DamageType HitType { get; }

    public override bool? IsHeldOnce => true;

    public override string? FindFault() => FaultOfReach(nameof(radius), radius);

    public override void AddBonus()
    {
        base.AddBonus();
        AuraController.Begin(this, HitType);
    }

    public override void DisableBonus() => StartedByPerk.End(this);
}
