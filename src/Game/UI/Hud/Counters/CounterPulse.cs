namespace Korvath;

/// <summary>A counter swells once to say that there is nothing left.</summary>
internal static class CounterPulse
{
    /// <summary>A pulse under way runs to its end.</summary>
    public static void Start(GameObject root, float minScale, float maxScale, float animationTime)
    {
        if (!root.Exists() || Tween.HasAny(root))
            return;
        var half = animationTime / 2;
        AppUtilities.AnimateScale(root, maxScale, minScale, half, half, EasingType.easeInOutSine, true);
        AppUtilities.AnimateScale(root, minScale, maxScale, half, 0, EasingType.easeInOutSine, true);
    }
}
