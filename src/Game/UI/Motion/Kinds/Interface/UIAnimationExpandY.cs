namespace Korvath;

/// <summary>Spare: windows let elements grow by <see cref="UIAnimationScale"/>. Changes the height.</summary>
public class UIAnimationExpandY : UIAnimation
{
    [OnSameElement] public RectTransform maskRect;

    protected override void Run(float startDelay) =>
        AppUtilities.AnimateRectSizeY(maskRect, from, to, animationTime, startDelay, easingType, true);

    protected override void WriteStart() => maskRect.Height = from;
}
