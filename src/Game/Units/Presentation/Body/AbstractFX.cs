namespace Korvath;

/// <summary>An effect that changes how a unit's body looks.</summary>
public abstract class AbstractFX : Component
{
    public virtual void ApplyMainShader() { }

    public abstract void ShowFadeEffect();

    public abstract void ShowEffect(float speedMultiplier);

    public abstract void HideEffect();
}
