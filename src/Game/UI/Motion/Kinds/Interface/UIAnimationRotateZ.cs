/*
 * Tweens the local Z angle once for each Run that the inherited Animate calls, without raising the
 * start event.
 */
namespace Korvath;

/// <summary>Turns like a clock hand.</summary>
public class UIAnimationRotateZ : UIAnimation
{
    [OnSameElement] public RectTransform rectTransform;

    protected override void Run(float startDelay) =>
        AppUtilities.AnimateLocalRotationZ(rectTransform, from, to, animationTime, startDelay, easingType, true);

    protected override void WriteStart() => rectTransform.LocalAngles = rectTransform.LocalAngles with { Z = from };
}
