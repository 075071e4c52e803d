/*
 * Animate queues one height tween per loop, the first without any wait; a loopCount of 0 leaves
 * the height as it is.
 */
namespace Korvath;

/// <summary>Changes the height.</summary>
public class UIAnimationExpandY : UIAnimation
{
    [OnSameElement] public RectTransform maskRect;

    public override void Animate(Component mb)
    {
        base.Animate(mb);
        for (var run = 0; run < loopCount; run++)
            AppUtilities.AnimateRectSizeY(maskRect, from, to, animationTime, delay * run, easingType, true);
    }

    protected override void WriteStart() => maskRect.Height = from;
}
