using Korvath;

namespace UniUnit;

/// <summary>Fires a burst while its aim sweeps to and fro.</summary>
public class Shooting : WeaponAttack
{
    /// <summary>Frames a second for which the turning speed is meant.</summary>
    private const float FramesPerSecond = 60;

    /// <summary>Metres by which a target may stand higher or lower and still be on the same floor.</summary>
    private const float Step = 0.6f;

    /// <summary>The player's place is the middle of his body.</summary>
    private const float Middle = 1.1f;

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
        _ikHandler.SetRotation(Turn.About(Vector3.UnitY, _curAngle) * Turn.About(Vector3.UnitX, -Rise()));
    }

    /// <summary>Degrees up to who stands on another floor. On his own he fires at the height of a chest, so that one can duck.</summary>
    private float Rise()
    {
        var way = unit.unitAI.targetPos - unit.Transform.Position;
        var height = way.Y - Middle;
        return !_isAttackNow || MathF.Abs(height) < Step ? 0 : MathF.Atan2(height, (way with { Y = 0 }).Length()) * Turn.ToDegrees;
    }

    private void Sweep()
    {
        if (Math.Abs(_curAngle) > attackSectorAngle / 2)
            _turnRight = _curAngle < 0;
        _curAngle += (_turnRight ? 1 : -1) * rotateSpeed / 10 * FramesPerSecond * Time.Delta;
    }
}
