namespace Korvath;

/// <summary>Turns an object like a clock hand.</summary>
public class AnimationRotateZ : UIAnimation
{
    [OnSameElement] public Transform transform;

    public override void Animate(Component mb)
    {
        base.Animate(mb);
        for (var run = 1; run < loopCount + 1; run++)
            AppUtilities.AnimateLocalRotationZ(transform, from, to, animationTime, delay * run, easingType, true);
    }

    protected override void WriteStart() => transform.LocalAngles = transform.LocalAngles with { Z = from };
}
