/*
 * Animate starts all width tweens at once; with delay 0.5, three runs wait 0, 0.5 and 1 second.
 */
namespace Korvath;

/// <summary>Changes the width.</summary>
public class UIAnimationExpandX : UIAnimation
{
    [OnSameElement] public RectTransform maskRect;

    public override void Animate(Component mb)
    {
        base.Animate(mb);
        for (var run = 0; run < loopCount; run++)
            AppUtilities.AnimateRectSizeX(maskRect, from, to, animationTime, delay * run, easingType, true);
    }

    protected override void WriteStart() => maskRect.Width = from;
}
