namespace Korvath;

/// <summary>An effect that changes how a unit's body looks.</summary>
public abstract class AbstractFX : Component
{
    [RunTime] public BindableEvent onDeathComplete = new();

    public void SendDeathComplete() => onDeathComplete.Raise();

    public virtual void ApplyMainShader() { }

    public abstract void ShowFadeEffect();

    public abstract void ShowEffect(float speedMultiplier);

    public abstract void HideEffect();
}
