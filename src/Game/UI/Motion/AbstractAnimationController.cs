namespace Korvath;

/// <summary>Plays containers of animations when its object is shown.</summary>
public abstract class AbstractAnimationController : Component
{
    public List<AnimationContainerElement> animationContainers = [];

    public void Animate()
    {
        if (!GameObject.IsActive)
            return;
        foreach (var element in animationContainers)
            element.Animate(this);
    }

    public void Reset()
    {
        foreach (var element in animationContainers)
            element.Reset();
    }
}

/// <summary>Plays when asked, or whenever its object is shown.</summary>
public class ObjectAnimationController : AbstractAnimationController
{
    public bool startAutomatically;

    protected override void OnEnabled()
    {
        if (startAutomatically)
            Animate();
    }

    protected override void OnDisabled()
    {
        if (startAutomatically)
            Reset();
    }
}

/// <summary>The entrance of a window: it plays each time the window is shown.</summary>
public class WindowAnimationController : AbstractAnimationController
{
    protected override void OnEnabled() => Animate();

    protected override void OnDisabled() => Reset();
}
