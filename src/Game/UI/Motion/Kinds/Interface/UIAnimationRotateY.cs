namespace Korvath;

/// <summary>Spare: windows turn their elements by <see cref="UIAnimationRotateZ"/>. Turns like a door.</summary>
public class UIAnimationRotateY : UIAnimation
{
    [OnSameElement] public RectTransform rectTransform;

    protected override void Run(float startDelay) =>
        AppUtilities.AnimateLocalRotationY(rectTransform, from, to, animationTime, startDelay, easingType, true);

    protected override void WriteStart() => rectTransform.LocalAngles = rectTransform.LocalAngles with { Y = from };
}
