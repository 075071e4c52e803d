namespace Korvath;

/// <summary>Spare: windows turn their elements by <see cref="UIAnimationRotateZ"/>. Turns an object like a clock hand.</summary>
public class AnimationRotateZ : UIAnimation
{
    [OnSameElement] public Transform transform;

    protected override void Run(float startDelay) =>
        AppUtilities.AnimateLocalRotationZ(transform, from, to, animationTime, delay + startDelay, easingType, true);

    protected override void WriteStart() => transform.LocalAngles = transform.LocalAngles with { Z = from };
}
