/*
 * Animate raises the start event itself, because TellsStart stays false, then starts one anchored
 * X tween per loop, each waiting delay times its index.
 */
namespace Korvath;

/// <summary>Slides sideways.</summary>
public class UIAnimationMoveX : UIAnimation
{
    [OnSameElement] public RectTransform rectTransform;

    public override void Animate(Component mb)
    {
        base.Animate(mb);
        SendAnimationStarted();
        for (var run = 0; run < loopCount; run++)
            AppUtilities.AnimateAnchoredPositionX(rectTransform, from, to, animationTime, delay * run, easingType, true);
    }

    protected override void WriteStart() => rectTransform.AnchoredPosition = rectTransform.AnchoredPosition with { X = from };
}
