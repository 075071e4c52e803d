namespace Korvath;

/// <summary>Spare: windows turn their elements by <see cref="UIAnimationRotateZ"/>. Turns an object like a door.</summary>
public class AnimationRotateY : UIAnimation
{
    [OnSameElement] public Transform transform;

    protected override bool TellsStart => true;

    protected override void Run(float startDelay) =>
        AppUtilities.AnimateLocalRotationY(transform, from, to, animationTime, delay + startDelay, easingType, true);

    protected override void WriteStart() => transform.LocalAngles = transform.LocalAngles with { Y = from };
}
