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

    /// <summary>Who was hit while he picked up a piece has to bend down again.</summary>
    public override void DoAttack()
    {
        if (_isAttackNow)
            return;
        if (FindPiece() is { } piece)
        {
            equipmentName = piece;
            base.DoAttack();
            return;
        }
        _isAttackNow = true;
        PickUpPiece();
    }

    /// <summary>The piece has landed: he is no danger while he bends down for the next one.</summary>
    protected override void OnComplete()
    {
        StopWarning();
        if (FindPiece() is null)
            PickUpPiece();
        else
            base.OnComplete();
    }

    protected override void OnEnabled()
    {
        foreach (var name in (ReadOnlySpan<string>)[defoultEquipmentName, additionalEquipmentName])
            FindTrash(name)?.Arm();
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

    /// <summary>One of those in his hands.</summary>
    private string? FindPiece()
    {
        var name = GetRandomEquipment();
        if (FindTrash(name) is { IsHeld: true })
            return name;
        var other = name == defoultEquipmentName ? additionalEquipmentName : defoultEquipmentName;
        return FindTrash(other) is { IsHeld: true } ? other : null;
    }

    private void PickUpPiece()
    {
        equipmentName = GetRandomEquipment();
        var trash = _equipmentController!.SelectEquipment(equipmentName) as ThrowingTrash;
        _throwingObject = trash;
        trash?.OnGrabTrash();
        Recover(PickUp);
    }

    private ThrowingTrash? FindTrash(string name) => _equipmentController.OrNone()?.GetEquipment(name) as ThrowingTrash;

    private string GetRandomEquipment() => Chance.Range(0, 2) != 0 ? additionalEquipmentName : defoultEquipmentName;
}
