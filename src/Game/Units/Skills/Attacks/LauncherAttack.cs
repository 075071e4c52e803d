using Engine.Physics;
using Korvath;

namespace UniUnit;

/// <summary>Marks the place where the target stands and fires at it.</summary>
public class LauncherAttack : WeaponAttack
{
    private const float Recovery = 1;

    private Launcher? _launcher;
    private PoolObjectData? fxObjectData;
    private AbstractPoolObject? fxPoolObject;
    private Countdown _recovery;
    private System.Action? _completed;
    private float _fxRadius;
    private float _obstacleDistance = 2;
    private float _heightUnit = 2;
    private float _halfLengthUnit = 0.5f;

    public override Vector3? ForcedPoint => _launcher.OrNone()?.cachedTargetPos;

    public override void Init(SkillData data)
    {
        _fxRadius = data.FXRadius;
        _obstacleDistance = data.obstacleDistance;
        _heightUnit = data.heightUnit;
        _halfLengthUnit = data.halfLengthUnit;
        fxObjectData = unit.unitCommonData.GetParticleEffectPrefab(data.FX);
        fxObjectData?.ReservationPoolObject(1);
        base.Init(data);
    }

    public override void UpdateSkill()
    {
        CoolDown(CheckAttackObstacle());
        if (_recovery.IsDue())
            DeactivateSkill();
    }

    public override void DoAttack()
    {
        if (_isAttackNow)
            return;
        base.DoAttack();
        _launcher = _currentEquipment as Launcher;
        if (!_launcher.Exists())
        {
            _recovery.Start(0);
            return;
        }
        var target = unit.unitAI.targetPos;
        Mark(target);
        _launcher.CacheTargetPos(target);
        _launcher.onComplete.RemoveAll();
        _launcher.onComplete.Add(_completed ??= OnComplete);
        _equipmentController!.Use(equipmentName);
        _needAim = false;
    }

    protected override void TakeBack()
    {
        base.TakeBack();
        _recovery.Stop();
        Unmark();
        if (!_launcher.Exists())
            return;
        _launcher.onComplete.RemoveAll();
        _launcher.Cut();
        _launcher = null;
    }

    private void OnComplete()
    {
        Unmark();
        _recovery.Start(Recovery);
    }

    private void Mark(Vector3 target)
    {
        fxPoolObject = fxObjectData?.Spawn(Ground.Below(target), Quaternion.Identity);
        if (fxPoolObject is not null)
            fxPoolObject.Transform.LocalScale = new Vector3(_fxRadius);
    }

    private void Unmark()
    {
        fxPoolObject.OrNone()?.Despawn();
        fxPoolObject = null;
    }

    /// <summary>Nothing stands right before its barrel.</summary>
    private bool CheckAttackObstacle()
    {
        var from = Transform.Position + Vector3.UnitY * _heightUnit - Transform.Forward * _halfLengthUnit;
        return !Physics.Ray(from, Transform.Forward, out _, _obstacleDistance, GameLayers.Solid);
    }
}
