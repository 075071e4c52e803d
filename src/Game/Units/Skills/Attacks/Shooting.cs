using Korvath;

namespace UniUnit;

/// <summary>Fires a burst while its aim sweeps to and fro.</summary>
public class Shooting : WeaponAttack
{
    /// <summary>Frames a second for which the turning speed is meant.</summary>
    private const float FramesPerSecond = 60;

    [RunTime] public float attackSectorAngle = 30;
    [RunTime] public float rotateSpeed = 10;

    private float _curAngle;
    private bool _turnRight = true;

    public override void Init(SkillData data)
    {
        prepareDelay = data.prepareDelay;
        attackSectorAngle = data.attackSectorAngle;
        rotateSpeed = data.rotateSpeed;
        base.Init(data);
    }

    public override void UpdateSkill()
    {
        base.UpdateSkill();
        AttackSector();
    }

    protected virtual void AttackSector()
    {
        if (_ikHandler is not { initialized: true } || unit.unitAI.targetPos == Vector3.Zero)
            return;
        if (_isAttackNow)
            Sweep();
        else
            _curAngle = 0;
        _ikHandler.SetRotation(Turn.About(Vector3.UnitY, _curAngle));
    }

    private void Sweep()
    {
        if (Math.Abs(_curAngle) > attackSectorAngle / 2)
            _turnRight = _curAngle < 0;
        _curAngle += (_turnRight ? 1 : -1) * rotateSpeed / 10 * FramesPerSecond * Time.Delta;
    }
}
