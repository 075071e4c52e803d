namespace UniUnit;

/// <summary>How a unit comes into the world. Its brain waits meanwhile.</summary>
public abstract class Born : Skill
{
    protected bool _inBornNow = true;
    protected Transform? _targetTransform;

    public bool inBornNow => _inBornNow;

    public abstract void DoBorn();

    public abstract void SetTargetTransform(Transform? target);

    public override void OnDeactivateSkill() => _inBornNow = false;
}
