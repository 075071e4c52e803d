using Korvath;

namespace UniUnit;

/// <summary>Makes fists hurt the player more, and this unit's blows stun him, for as long as it is there.</summary>
public class DamageMultiplierAndStan : Attack
{
    private PoolObjectData? fxPrefab;
    private AbstractPoolObject? _fx;
    private float _damageMultiplier = 1;
    private float _stanTime = 1;
    private float _powerShake = 1;

    private static FP_Controller? Player => FP_Controller.Instance.OrNone();

    public override void Init(SkillData data)
    {
        priority = data.priority;
        cullDownTime = data.culldown;
        _damageMultiplier = data.damageMultiplier;
        _stanTime = data.stanTimer;
        _powerShake = data.powerShake;
        fxPrefab = data.FXPoolData ?? unit.unitCommonData.GetParticleEffectPrefab(data.FX);
        fxPrefab?.ReservationPoolObject(1);
        base.Init(data);
        SetPower();
    }

    protected override void OnEnabled()
    {
        if (isInitialized)
            SetPower();
    }

    protected override void TakeBack()
    {
        base.TakeBack();
        _fx.OrNone()?.Despawn();
        _fx = null;
        unit.stanTime = 0;
        Player?.SetPowerShake(1);
        Player?.GetComponent<Damageable>()?.SetDamageableMultiplier(1);
    }

    private void SetPower()
    {
        unit.stanTime = _stanTime;
        Player?.SetPowerShake(_powerShake);
        Player?.GetComponent<Damageable>()?.SetDamageableMultiplier(_damageMultiplier);
        if (_fx.Exists())
            return;
        _fx = fxPrefab?.Spawn(Transform.Position, Transform.Rotation);
        _fx?.SetParent(Transform);
    }
}
