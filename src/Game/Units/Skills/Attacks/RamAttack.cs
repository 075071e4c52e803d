using Engine.Navigation;
using Korvath;

namespace UniUnit;

/// <summary>Charges straight on to where the target stood, and can't turn.</summary>
public class RamAttack : WeaponAttack
{
    private const string SkinEffect = "RAM";

    /// <summary>Metres by which a target may stand higher or lower and still be on the same floor.</summary>
    private const float Step = 0.6f;

    /// <summary>A way that is longer than the sight by this share still passes for straight.</summary>
    private const float Detour = 1.15f;

    /// <summary>Metres by which a corner may push him off the line and he still strikes.</summary>
    private const float Graze = 1.1f;

    /// <summary>Seconds until his body and shoulders are where he has halted.</summary>
    private const float Arrival = 0.25f;

    /// <summary>The player's place is the middle of his body.</summary>
    private const float Middle = 1.1f;

    /// <summary>Metres at which his shoulders strike.</summary>
    private const float Reach = 1.3f;

    public float _ramMaxTime = 2;

    private Weapon? _curWeapon;
    private float minAttackDistance = 10;
    private float _ramTime;

    public override bool IsRam => true;

    /// <summary>Straight on, not around a railing: from the landing he would only run down the stairs again, for ever.</summary>
    private bool CanReachTarget => unit.agent is { HasPath: true } agent
        ? IsAtHeightOfTarget(agent.Path.Corners[^1]) && agent.RemainingDistance < DistanceToTarget * Detour && IsStraight(agent.Path)
        : IsAtHeightOfTarget(Transform.Position);

    public override void Init(SkillData data)
    {
        minAttackDistance = data.minDistance;
        base.Init(data);
        LookFirst();
    }

    public override void UpdateSkill()
    {
        CoolDown(DistanceToTarget >= minAttackDistance && CanReachTarget);
        if (!activeNow)
            return;
        _ramTime -= Time.Delta;
        if (_ramTime > Arrival && HasCaughtTarget)
        {
            unit.unitAI.SetOffsetDirection(Vector3.Zero);
            _ramTime = Arrival;
        }
        if (_ramTime < 0)
            DeactivateSkill();
    }

    /// <summary>The target stands between the unit and a wall. If the unit charged on, the player would look out of its body.</summary>
    private bool HasCaughtTarget
    {
        get
        {
            var place = unit.agent.Transform.Position; // his body follows softly
            return ((unit.unitAI.targetPos - place) with { Y = 0 }).Length() < Reach
                && !Navigation.FindPlace(place + unit.unitState.moveOffsetDirection * Reach, Reach / 3, out _);
        }
    }

    public override void DoAttack()
    {
        base.DoAttack();
        _curWeapon = GetWeapon(_currentEquipment);
    }

    public override void OnActivateSkill()
    {
        base.OnActivateSkill();
        _curWeapon.OrNone()?.Use();
        var direction = Vector3.Normalize(unit.unitAI.targetPos - unit.Transform.Position);
        unit.unitAI.SetOffsetDirection(direction);
        unit.agent.DropPath();
        unit.agent.Avoidance = Avoidance.None;
        unit.agent.Transform.Rotation = unit.Transform.Rotation = Turn.Towards(direction with { Y = 0 }, unit.Transform.Rotation);
        unit.skinController.ShowSkinEffect(SkinEffect, true);
        _ramTime = _ramMaxTime;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        LookFirst();
    }

    /// <summary>The charge isn't ready when a life begins: the unit would start with it, even towards a wall or somebody on another floor.</summary>
    private void LookFirst() => (isReady, cdTime) = (false, cullDownTime);

    private bool IsStraight(NavigationPath path)
    {
        var place = unit.agent.Transform.Position;
        var ahead = Vector3.Normalize((unit.unitAI.targetPos - place) with { Y = 0 });
        foreach (var corner in path.Corners)
        {
            var way = (corner - place) with { Y = 0 };
            var along = Vector3.Dot(way, ahead);
            if (along > 0 && (way - ahead * along).Length() > Graze)
                return false;
        }
        return true;
    }

    private bool IsAtHeightOfTarget(Vector3 place) => MathF.Abs(unit.unitAI.targetPos.Y - Middle - place.Y) < Step;

    protected override void TakeBack()
    {
        base.TakeBack();
        _curWeapon.OrNone()?.UnUse();
        _curWeapon = null;
        unit.skinController.ShowSkinEffect(SkinEffect, false);
        if (unit.agent.Exists())
            unit.agent.Avoidance = Avoidance.Medium;
    }
}
