/*
 * Tweens the anchored Y, leaving X alone; TellsStart is not overridden, so playing it raises no
 * start event.
 */
namespace Korvath;

/// <summary>Slides up or down.</summary>
public class UIAnimationMoveY : UIAnimation
{
    [OnSameElement] public RectTransform rectTransform;

    protected override void Run(float startDelay) =>
        AppUtilities.AnimateAnchoredPositionY(rectTransform, from, to, animationTime, startDelay, easingType, true);

    protected override void WriteStart() => rectTransform.AnchoredPosition = rectTransform.AnchoredPosition with { Y = from };
}
