/*
 * Tweens the fill from the last written level to the new one through SetValue, and shows the
 * optional burst on arrival if the level before was not full.
 */
namespace Korvath;

/// <summary>A bar that grows to its new level and bursts when it is full.</summary>
public class AnimatedProgressItemView : Component
{
    [OnSameElement] public Image levelFill;
    public float animationTime = 0.5f;
    [Optional] public AnimatedRectItemView completeAnimation;

    private float _currentValue;
    /// <summary>
    /// Lies outside the fill range, so a first animated arrival at 1 bursts.
    /// </summary>
    private float _prevValue = -1;

    public void UpdateView(float newFillAmount, bool showAnimation)
    {
        if (!showAnimation)
        {
            SetValue(newFillAmount);
            _prevValue = _currentValue;
            return;
        }
        Tween.CancelAll(levelFill.GameObject);
        Tween.Value(levelFill.GameObject, _currentValue, newFillAmount, animationTime, SetValue).Ease(EasingType.easeInQuad).OnEnd(OnArrived);
    }

    private void SetValue(float value) => levelFill.FillAmount = _currentValue = value;

    private void OnArrived()
    {
        // Going from 0.4 to 1 bursts; a repeated 1 does not.
        if (_currentValue == 1 && _prevValue != 1)
            completeAnimation.OrNone()?.Show();
        _prevValue = _currentValue;
    }
}
