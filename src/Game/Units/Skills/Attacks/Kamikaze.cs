using Korvath;

namespace UniUnit;

/// <summary>Lights the bomb that it carries and goes with it. Who dies of it is neither paid for nor buried: he leaves the fight and is used again.</summary>
public class Kamikaze : Attack
{
    private PoolObjectData? fxObj;
    private Weapon? _bomb;
    private float _fxRadius;
    private float _fxLifeTime;

    public override bool FinishesUnit => true;

    /// <summary>It is ready from each new life on, since hiding the unit makes all its skills ready.</summary>
    public override void Init(SkillData data)
    {
        equipmentName = data.equipment;
        _alert = data.alert;
        _fxRadius = data.FXRadius;
        _fxLifeTime = data.FXLifeTime;
        fxObj = unit.unitCommonData.GetParticleEffectPrefab(data.FX);
        fxObj?.ReservationPoolObject(1);
        base.Init(data);
        isReady = false;
    }

    public override void UpdateSkill() { }

    public override void DoAttack()
    {
        if (_isAttackNow)
            return;
        SpawnFX();
        _currentEquipment = _equipmentController.OrNone()?.SelectEquipment(equipmentName);
        _bomb = GetWeapon(_currentEquipment);
        if (!_bomb.Exists())
        {
            Log.Once(LogLevel.Error, $"'{unit.unitName}' has no bomb '{equipmentName}' to blow himself up with.", this);
            DeactivateSkill();
            return;
        }
        _isAttackNow = true;
        _bomb.SetPlacement();
        _bomb.Use();
        _bomb.onHit.Remove(OnHit);
        _bomb.onHit.Add(OnHit);
        Warn();
    }

    /// <summary>Once the unit is taken back, its bomb no longer takes it out of the fight.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (_bomb.Exists())
            _bomb.onHit.Remove(OnHit);
    }

    /// <summary>The spawner must have heard "killed" before it hears "dead", so this listener comes last.</summary>
    private void OnHit()
    {
        _bomb!.onHit.Remove(OnHit);
        unit.onUnitKilled.Add(OnUnitKilled);
        unit.onUnitKilled.Raise(unit);
    }

    private void OnUnitKilled(Unit killed)
    {
        killed.onUnitKilled.Remove(OnUnitKilled);
        DeactivateSkill();
        killed.onUnitDead.Raise(killed);
    }

    private void SpawnFX()
    {
        if (fxObj?.Spawn(Transform.Position + Vector3.UnitY * 0.1f, Transform.Rotation) is not { } effect)
            return;
        effect.Transform.LocalScale = new Vector3(_fxRadius);
        effect.SetParent(Transform);
        effect.Despawn(_fxLifeTime);
    }
}
