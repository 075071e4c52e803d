/*
 * Animate calls the base first, so a later enabling does not write the start angle, then starts
 * one Y tween per loop.
 */
namespace Korvath;

/// <summary>Turns like a door.</summary>
public class UIAnimationRotateY : UIAnimation
{
    [OnSameElement] public RectTransform rectTransform;

    public override void Animate(Component mb)
    {
        base.Animate(mb);
        for (var run = 0; run < loopCount; run++)
            AppUtilities.AnimateLocalRotationY(rectTransform, from, to, animationTime, delay * run, easingType, true);
    }

    protected override void WriteStart() => rectTransform.LocalAngles = rectTransform.LocalAngles with { Y = from };
}
