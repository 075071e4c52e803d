using Korvath;

namespace UniUnit;

/// <summary>Carries two pieces of junk into each life, throws them in turn, and from then on picks up a new one after each throw.</summary>
public class ThrowTrash : Throw
{
    private const float PickUp = 3;

    private string defoultEquipmentName = "";
    private string additionalEquipmentName = "";
    private AbstractPoolObject? _fx;
    private float minAttackDistance = 10;
    private float maxAttackDistance = 10;
    private int countThrow;

    public override void Init(SkillData data)
    {
        defoultEquipmentName = data.equipment;
        additionalEquipmentName = data.additionalEquipment;
        minAttackDistance = data.throwAttackDistanceMin;
        maxAttackDistance = data.throwAttackDistanceMax;
        base.Init(data);
        _fx = unit.unitCommonData.GetParticleEffectPrefab(data.FX)?.Spawn(Transform.Position, Transform.Rotation);
        _fx?.SetParent(Transform);
        foreach (var name in (ReadOnlySpan<string>)[defoultEquipmentName, additionalEquipmentName])
            SetEquipment(name, data.throwDamage);
    }

    public override void UpdateSkill()
    {
        base.UpdateSkill();
        isReady &= DistanceToTarget >= minAttackDistance && DistanceToTarget <= maxAttackDistance;
    }

    public override void DoAttack()
    {
        if (_isAttackNow)
            return;
        equipmentName = countThrow switch
        {
            0 => GetRandomEquipment(),
            1 => equipmentName == defoultEquipmentName ? additionalEquipmentName : defoultEquipmentName,
            _ => equipmentName,
        };
        base.DoAttack();
        countThrow++;
    }

    /// <summary>The piece has landed: he is no danger while he bends down for the next one.</summary>
    protected override void OnComplete()
    {
        StopWarning();
        if (countThrow < 2)
        {
            base.OnComplete();
            return;
        }
        equipmentName = GetRandomEquipment();
        (_equipmentController!.SelectEquipment(equipmentName) as ThrowingTrash)?.OnGrabTrash();
        Recover(PickUp);
    }

    protected override void OnEnabled()
    {
        countThrow = 0;
        foreach (var name in (ReadOnlySpan<string>)[defoultEquipmentName, additionalEquipmentName])
            (_equipmentController.OrNone()?.GetEquipment(name) as ThrowingTrash)?.Arm();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _fx.OrNone()?.Despawn();
    }

    private void SetEquipment(string name, float damage)
    {
        _equipmentController!.LoadEquipment(name);
        if (_equipmentController.GetEquipment(name) is not ThrowingTrash trash)
            return;
        trash.weaponConfig.minDistance = minAttackDistance;
        trash.weaponConfig.maxDistance = maxAttackDistance;
        trash.weaponConfig.damage = damage;
    }

    private string GetRandomEquipment() => Chance.Range(0, 2) != 0 ? additionalEquipmentName : defoultEquipmentName;
}
