namespace Korvath;

/// <summary>Something that a thing of the scene can do without code of its own.</summary>
public abstract class AbstractAction : Component
{
    public abstract void DoAction();

    public virtual void StopAction() { }

    /// <summary>It is free to begin or to end.</summary>
    public virtual bool CanDoAction() => true;
}
