/*
 * Scales an object and fades a group over the same time; Show first cancels the tweens on both, so
 * a repeated call starts over instead of competing with the run before.
 */
namespace Korvath;

/// <summary>A burst: something grows and fades.</summary>
public class AnimatedRectItemView : Component
{
    [OnSameElement] public GameObject obj;
    public float scaleFrom = 1;
    public float scaleTo = 1.1f;
    [OnSameElement] public AlphaGroup cg;
    public float alphaFrom = 1;
    public float alphaTo;
    public float animationTime = 1;

    public void Show()
    {
        Tween.CancelAll(obj);
        Tween.CancelAll(cg.GameObject);
        AppUtilities.AnimateScale(obj, scaleFrom, scaleTo, animationTime, 0, EasingType.linear, true);
        AppUtilities.AnimateAlpha(cg, alphaFrom, alphaTo, animationTime, 0, EasingType.linear, true);
    }
}
