using UniUnit;

namespace Korvath;

/// <summary>One unit's situation, shared by all its parts, and the relay of its main commands.</summary>
public class UnitState : Component
{
    [RunTime] public BindableEvent<string> onAttack = new();
    [RunTime] public BindableEvent<string> onDefend = new();
    [RunTime] public BindableEvent<DamageImpact?> onDie = new();

    private Unit? _unit;
    private List<Move> moveList = [];
    private float jumpTypeTime;

    /// <summary>The wanted activity; the unit carries it out with its next frame once it has loaded.</summary>
    public bool active { get; set; }

    public Vector3 activatePosition { get; set; }

    public Quaternion activateRotation { get; set; } = Quaternion.Identity;

    /// <summary>A unit that sleeps stands idle until it is hit.</summary>
    public bool awakened { get; set; }

    public string unitName { get; set; } = "";

    public string unitIcon { get; set; } = "";

    public AIState aiState { get; set; }

    public string activeMoveSkill { get; set; } = "";

    public Vector3 agentPosition { get; private set; }

    public Quaternion agentRotation { get; private set; }

    public Vector3 agentVelocity { get; private set; }

    /// <summary>Where its target stands; zero for none.</summary>
    public Vector3 targetPosition { get; set; }

    /// <summary>The direction of a charge.</summary>
    public Vector3 moveOffsetDirection { get; set; }

    public bool aim { get; set; }

    /// <summary>It is in the air: the brain waits.</summary>
    public bool jump { get; set; }

    /// <summary>How it lands, 1 to 3.</summary>
    public int jumpType { get; private set; }

    public bool initialized { get; private set; }

    public Unit unit => _unit ??= GetComponent<Unit>()!;

    /// <summary>From now on every hit on the unit reaches its health.</summary>
    public void Init()
    {
        GetComponent<Damageable>()!.OnDamageRequest.Add(GetComponent<AbstractHitPoints>()!.SetDamage);
        initialized = true;
    }

    public void SendAttack(string skillName) => onAttack.Raise(skillName);

    public void SendDefend(string skillName) => onDefend.Raise(skillName);

    public void SendDie(DamageImpact? impact) => onDie.Raise(impact);

    public void Synchronize()
    {
        moveList = unit.unitAI.moveSkills;
        agentPosition = unit.agent.Transform.Position;
        agentRotation = unit.agent.Transform.Rotation;
        agentVelocity = unit.agent.DesiredVelocity;
        unit.unitAI.SetTargetEnemy();
        ChooseLanding();
        foreach (var move in moveList)
            move.SetJump(jump);
    }

    protected override void OnUpdate()
    {
        if (active && initialized && unit.unitAI is { isInitialized: true })
            Synchronize();
    }

    private void ChooseLanding()
    {
        var animation = unit.animationController;
        jumpTypeTime -= Time.Delta;
        if (jumpTypeTime < 0)
        {
            jumpType = animation.canCollapseAfterFall ? Chance.Range(1, 4) : 1;
            jumpTypeTime = Chance.Range(2f, 5f);
        }
        if (animation.mainAnimator is { Enabled: true })
            animation.SetJumpType(jumpType);
    }
}
