namespace Korvath.Effects;

/// <summary>An effect that is switched on and off.</summary>
public abstract class AbstractFX : Component
{
    public abstract void Show();

    public abstract void Hide();
}
