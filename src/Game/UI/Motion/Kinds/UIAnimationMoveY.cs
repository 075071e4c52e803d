/*
 * Animate starts one anchored Y tween per loop in its own loop, because the inherited Run does
 * nothing; it raises neither start nor end event.
 */
namespace Korvath;

/// <summary>Slides up or down.</summary>
public class UIAnimationMoveY : UIAnimation
{
    [OnSameElement] public RectTransform rectTransform;

    public override void Animate(Component mb)
    {
        base.Animate(mb);
        for (var run = 0; run < loopCount; run++)
            AppUtilities.AnimateAnchoredPositionY(rectTransform, from, to, animationTime, delay * run, easingType, true);
    }

    protected override void WriteStart() => rectTransform.AnchoredPosition = rectTransform.AnchoredPosition with { Y = from };
}
