namespace Korvath;

/// <summary>Spare: buttons answer with their sound. Gives under a click and springs back.</summary>
public class ClickBounce : Component
{
    public float animationTime = 0.7f;

    public void Animate() => AppUtilities.AnimateScale(GameObject, 0.95f, 1, animationTime, 0, EasingType.easeOutElastic, true);
}
