namespace Korvath;

/// <summary>An overlay that is gone once little is left of it.</summary>
public abstract class AbstractScreenView : LingeringScreenView
{
    private const float Invisible = 0.1f;

    protected override float Thinned(float alpha) => alpha <= Invisible ? 0 : alpha;
}
