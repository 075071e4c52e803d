namespace Korvath;

/// <summary>Sits on something that a level of the day may change, and decides by itself whether it is concerned.</summary>
public abstract class AbstractVisualModifier : Component
{
    /// <summary>Every one there is.</summary>
    public static readonly List<AbstractVisualModifier> all = [];

    protected static DailyMissionManager? Daily => DailyMissionManager.Instance.OrNone();

    /// <summary>Takes effect, if it is concerned. Called again it changes nothing.</summary>
    public virtual void Apply() { }

    /// <summary>All is as it was before.</summary>
    public virtual void Reset() { }

    protected abstract bool CanApplyModifier();

    protected override void OnCreated() => all.Add(this);

    protected override void OnDestroyed() => all.Remove(this);
}
