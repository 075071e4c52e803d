using Korvath;

namespace UniUnit;

/// <summary>The body goes at once in an effect, if wanted with a blast that hurts all around it.</summary>
public class Death_FX : Death
{
    // Hits change the list of receivers, so a copy is walked. A blast can set off another one.
    private static readonly Stack<List<Damageable>> Copies = [];

    private SkillData _data;
    private PoolObjectData? fxObj;

    public override void Init(SkillData data)
    {
        base.Init(data);
        _data = data;
        fxObj = FindEffect();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        unit.onUnitKilled.Remove(OnUnitKilled);
    }

    protected override void OnRIP()
    {
        if (_dead)
            return;
        fxObj?.Spawn(Transform.Position + Vector3.UnitY, Transform.Rotation);
        if (_data.hasDamage)
            MakeDamage();
        if (_data.destroyUnitAfterDeath)
            unit.KillUnit();
        else
            unit.onUnitKilled.Add(OnUnitKilled);
    }

    protected virtual void MakeDamage()
    {
        var targets = Copies.TryPop(out var spare) ? spare : [];
        targets.AddRange(Damageable.All);
        foreach (var target in targets)
            if (target.Exists() && Vector3.Distance(target.transform.Position, Transform.Position) < _data.damageRadius)
                Hurt(target);
        targets.Clear();
        Copies.Push(targets);
    }

    private void Hurt(Damageable target)
    {
        var isPlayer = _data.damageOnPlayer && target.GameObject.Tag == "Player";
        var damage = isPlayer ? _data.damagePlayer : _data.damage;
        if (damage == 0) // whom it spares must not be told that he was hit
            return;
        target.ApplyDamage(new DamageImpact
        {
            damageValue = damage * GameplayManager.damageMultiplier,
            damageOnPercent = !isPlayer && _data.damageOnPercent,
            damageForce = (target.transform.Position - Transform.Position) * _data.damageForce,
            damageType = _data.damageType,
            attacker = GameObject,
            isBonus = true,
        });
    }

    private void OnUnitKilled(Unit killed)
    {
        unit.onUnitKilled.Remove(OnUnitKilled);
        SendDeathCompleted();
    }
}
