namespace UniUnit;

/// <summary>How a unit comes into the world. Its brain waits meanwhile.</summary>
public abstract class Born : Skill
{
    protected bool _inBornNow = true;

    /// <summary>The birth is still to come: it plays as soon as the unit appears.</summary>
    protected bool _canBorn;

    protected Transform? _targetTransform;

    public bool inBornNow => _inBornNow || _canBorn;

    /// <summary>In the frame that shows the unit: nobody sees it grown before.</summary>
    public void Appear()
    {
        if (_canBorn)
            DoBorn();
    }

    public abstract void DoBorn();

    public abstract void SetTargetTransform(Transform? target);

    public override void OnDeactivateSkill() => _inBornNow = false;
}
