namespace Korvath;

/// <summary>An effect that runs once.</summary>
public abstract class AbstractObjectFX : Component
{
    public abstract void ShowFX();
}
