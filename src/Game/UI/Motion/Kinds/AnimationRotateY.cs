namespace Korvath;

/// <summary>Turns an object like a door.</summary>
public class AnimationRotateY : UIAnimation
{
    [OnSameElement] public Transform transform;

    public override void Animate(Component mb)
    {
        base.Animate(mb);
        SendAnimationStarted();
        for (var run = 1; run < loopCount + 1; run++)
            AppUtilities.AnimateLocalRotationY(transform, from, to, animationTime, delay * run, easingType, true);
    }

    protected override void WriteStart() => transform.LocalAngles = transform.LocalAngles with { Y = from };
}
