namespace Korvath;

/// <summary>Something that is offered to the player for a while.</summary>
public abstract partial class AbstractOffer : Component
{
    public virtual bool CanActivate() => false;

    public virtual void ActivateOffer() { }

    public virtual void OpenWindow() { }
}
