/*
 * Animate starts one Z tween per loop; after it, OnEnabled leaves the angle alone until Reset
 * clears the mark that it has played.
 */
namespace Korvath;

/// <summary>Turns like a clock hand.</summary>
public class UIAnimationRotateZ : UIAnimation
{
    [OnSameElement] public RectTransform rectTransform;

    public override void Animate(Component mb)
    {
        base.Animate(mb);
        for (var run = 0; run < loopCount; run++)
            AppUtilities.AnimateLocalRotationZ(rectTransform, from, to, animationTime, delay * run, easingType, true);
    }

    protected override void WriteStart() => rectTransform.LocalAngles = rectTransform.LocalAngles with { Z = from };
}
