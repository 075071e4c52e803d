namespace Korvath;

/// <summary>Spare: windows let elements grow by <see cref="UIAnimationScale"/>. Changes the width.</summary>
public class UIAnimationExpandX : UIAnimation
{
    [OnSameElement] public RectTransform maskRect;

    protected override void Run(float startDelay) =>
        AppUtilities.AnimateRectSizeX(maskRect, from, to, animationTime, startDelay, easingType, true);

    protected override void WriteStart() => maskRect.Width = from;
}
