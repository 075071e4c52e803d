using Korvath;

namespace UniUnit;

/// <summary>A weapon that spreads over the ground.</summary>
public abstract class AOE : Weapon
{
    /// <summary>The whole attack is over.</summary>
    [RunTime] public BindableEvent OnComplete = new();

    private System.Action? _hit;
    private System.Action? _end;

    public override void Init(Unit unit, EquipmentData data)
    {
        base.Init(unit, data);
        TakeNumbers(data);
        weaponConfig.stunTime = data.hasStun ? data.stunTime : 0;
    }

    public override void Use()
    {
        Await(Animation.onHit, _hit ??= Hit);
        Await(Animation.onEnd, _end ??= End);
        Animation.Attack("SpecialAttack");
    }

    /// <summary>The clip has reached its blow.</summary>
    protected virtual void Hit() => StopAwaiting(Animation.onHit);

    protected virtual void End() => StopAwaiting(Animation.onEnd);

    /// <summary>The effect of this name with some of it held ready.</summary>
    protected PoolObjectData? FindEffect(string name, int count = 1)
    {
        if (name.Length == 0)
            return null;
        var effect = _unit.unitCommonData.GetParticleEffectPrefab(name);
        effect?.ReservationPoolObject(count);
        return effect;
    }

    protected WaveDamage? SpawnWave(Quaternion rotation)
    {
        if (weaponConfig.bulletPrefab?.Spawn(_unit.Transform.Position, rotation) is not WaveDamage wave)
            return null;
        wave.Sender = _unit.Sender;
        wave.Init(weaponConfig.damage, weaponConfig.force, weaponConfig.damageType, weaponConfig.stunTime);
        return wave;
    }
}
