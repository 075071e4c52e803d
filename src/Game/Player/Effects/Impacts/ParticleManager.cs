namespace Korvath;

/// <summary>Chooses what is seen where something is hit, and knows the pooled effects by name.</summary>
public partial class ParticleManager : Component
{
    public static readonly string metalImpactTag = "Metal";
    public static readonly string woodImpactTag = "Wood";
    public static readonly string enemyImpactTag = "Enemy";
    public static readonly string enemyHeadshotImpactTag = "Enemy Headshot";
    public static readonly string enemyCriticalImpactTag = "Enemy Critical";
    public static readonly string enemyArmorImpactTag = "Enemy Armor";
    public static readonly string enemyImpactStaticTag = "Enemy (Static)";

    [Optional] public ImpactsDataList? impactsDataList;
    [Optional] public ParticleEffectsDataList? particleEffectsDataList;

    /// <summary>What is left of a killed unit in the festive modes.</summary>
    public string bigUnitExposionEffectName = "";

    private ParticleModeType _particleMode;

    public static ParticleManager? Instance => SceneInstance<ParticleManager>.Get();

    /// <summary>Confetti has colours of its own.</summary>
    public bool CanSetImpactColor => _particleMode is ParticleModeType.Standard or ParticleModeType.Bloody;

    public void SetMode(ParticleModeType mode) => _particleMode = mode;

    /// <summary>What is seen on a surface, or none. A row for the exact weapon beats those for all.</summary>
    public PoolObjectData? GetImpactPrefab(string tag, WeaponItemType weapon, bool isCritical)
    {
        var mode = isCritical && _particleMode == ParticleModeType.Standard ? ParticleModeType.CriticalDamage : _particleMode;
        PoolObjectData? fallback = null;
        foreach (var impacts in impactsDataList?.items ?? [])
        {
            if (impacts.particleMode != mode)
                continue;
            foreach (var type in impacts.weaponTypes)
                if (type == weapon)
                    return impacts.GetImpactPrefab(tag);
                else if (type == WeaponItemType.All)
                    fallback = impacts.GetImpactPrefab(tag);
        }
        return fallback;
    }

    /// <summary>The effect of this name, or none.</summary>
    public PoolObjectData? GetParticleEffectPrefab(string name) => particleEffectsDataList?.GetPrefab(name, _particleMode);

    protected override void OnEnabled() => SpawnManager.onUnitKilled += Burst;

    protected override void OnDisabled() => SpawnManager.onUnitKilled -= Burst;

    /// <summary>In the festive modes nobody falls: the unit is gone in a burst.</summary>
    private void Burst(Unit unit)
    {
        if (_particleMode is not (ParticleModeType.Confetti or ParticleModeType.Bloody))
            return;
        GetParticleEffectPrefab(bigUnitExposionEffectName)?.Spawn(unit.Transform.Position + Vector3.UnitY, unit.Transform.Rotation);
        SpawnManager.Instance.OrNone()?.OnUnitDead(unit);
    }
}
