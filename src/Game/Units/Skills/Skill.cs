using Korvath;

namespace UniUnit;

/// <summary>Anything that a unit does beyond standing: moving, attacking, dying, showing its health.</summary>
public abstract class Skill : Component
{
    /// <summary>Raised with the skill whenever it ends.</summary>
    [RunTime] public BindableEvent<Skill> onActionComplete = new();

    /// <summary>Among ready skills of one kind the highest is chosen.</summary>
    [RunTime] public int priority;

    /// <summary>Seconds from its end until it is ready again.</summary>
    [RunTime] public float cullDownTime;

    [RunTime] public float durationTime;
    [RunTime] public bool activeNow;
    [RunTime] public bool isReady;
    [RunTime] public string skillName = "";
    [RunTime] public float cdTime;
    [RunTime] public float durTime;
    [RunTime] public bool isInitialized;

    private Unit? _unit;

    public Unit unit => _unit ??= GetComponentAbove<Unit>(withHidden: true)!;

    /// <summary>A kind that takes over its cooldown before calling this starts ready, one that does so after it has to wait first.</summary>
    public virtual void Init(SkillData data)
    {
        skillName = data.name;
        activeNow = false;
        isReady = true;
        cdTime = cullDownTime;
        isInitialized = true;
    }

    /// <summary>The brain asks in the next frame: what a long one lasts beyond the usual counts already.</summary>
    protected bool IsRested => cdTime + Time.Delta - Time.UsualFrame > cullDownTime;

    public void ActivateSkill()
    {
        durTime = 0;
        activeNow = true;
        isReady = false;
        OnActivateSkill();
    }

    public void DeactivateSkill() => OnDeactivateSkill();

    /// <summary>Once a frame while the unit's skills run.</summary>
    public virtual void UpdateSkill()
    {
        if (activeNow)
        {
            durTime += Time.Delta;
            if (durTime > durationTime)
                OnDeactivateSkill();
            return;
        }
        cdTime += Time.Delta;
        isReady = IsRested;
    }

    public abstract void OnActivateSkill();

    /// <summary>The cooldown begins when the skill ends.</summary>
    public virtual void OnDeactivateSkill()
    {
        activeNow = false;
        cdTime = 0;
        onActionComplete.Raise(this);
    }

    /// <summary>The unit was hidden: its next life starts with the skill at rest.</summary>
    protected override void OnDisabled()
    {
        OnDeactivateSkill();
        isReady = true;
    }
}
