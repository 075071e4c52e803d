/*
 * Tweens the anchored X; the inherited Animate raises the start event once, then calls Run for
 * each loop with a growing delay.
 */
namespace Korvath;

/// <summary>Slides sideways.</summary>
public class UIAnimationMoveX : UIAnimation
{
    [OnSameElement] public RectTransform rectTransform;

    protected override bool TellsStart => true;

    protected override void Run(float startDelay) =>
        AppUtilities.AnimateAnchoredPositionX(rectTransform, from, to, animationTime, startDelay, easingType, true);

    protected override void WriteStart() => rectTransform.AnchoredPosition = rectTransform.AnchoredPosition with { X = from };
}
