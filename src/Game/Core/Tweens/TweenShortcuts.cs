namespace Korvath;

/// <summary>One call writes the start value and drives the property to its end. A tween belongs to the object of its target;
/// cancelling all tweens of that object is the only way to stop it.</summary>
public static partial class AppUtilities
{
    public static void AnimateRectSizeX(RectTransform target, float from, float to, float time, float startDelay, EasingType easingType, bool ignoreTimeScale) =>
        Drive(target.GameObject, from, to, time, startDelay, easingType, ignoreTimeScale, width => target.Width = width);

    public static void AnimateRectSizeY(RectTransform target, float from, float to, float time, float startDelay, EasingType easingType, bool ignoreTimeScale) =>
        Drive(target.GameObject, from, to, time, startDelay, easingType, ignoreTimeScale, height => target.Height = height);

    public static void AnimateRectSize(RectTransform target, Vector2 from, Vector2 to, float time, float startDelay, EasingType easingType, bool ignoreTimeScale)
    {
        target.Size = from;
        Set(Tween.Value(target.GameObject, from, to, time, size => target.Size = size), startDelay, easingType, ignoreTimeScale, null);
    }

    public static void AnimateAnchoredPositionX(RectTransform target, float from, float to, float time, float startDelay, EasingType easingType, bool ignoreTimeScale) =>
        Drive(target.GameObject, from, to, time, startDelay, easingType, ignoreTimeScale, x => target.AnchoredPosition = target.AnchoredPosition with { X = x });

    public static void AnimateAnchoredPositionY(RectTransform target, float from, float to, float time, float startDelay, EasingType easingType, bool ignoreTimeScale) =>
        Drive(target.GameObject, from, to, time, startDelay, easingType, ignoreTimeScale, y => target.AnchoredPosition = target.AnchoredPosition with { Y = y });

    public static void AnimateAnchoredPosition(RectTransform target, Vector2 from, Vector2 to, float time, float startDelay, EasingType easingType, bool ignoreTimeScale)
    {
        target.AnchoredPosition = from;
        Set(Tween.Value(target.GameObject, from, to, time, place => target.AnchoredPosition = place), startDelay, easingType, ignoreTimeScale, null);
    }

    public static void AnimateLocalPosition(GameObject target, Vector3 from, Vector3 to, float time, float startDelay, EasingType easingType, bool ignoreTimeScale, Action? onComplete = null)
    {
        target.Transform.LocalPosition = from;
        Set(Tween.LocalMove(target, to, time), startDelay, easingType, ignoreTimeScale, onComplete);
    }

    public static void AnimateLocalPosition(GameObject target, Vector3 from, Vector3 to, float time, float startDelay, EasingType easingType, bool ignoreTimeScale, BindableEvent onComplete) =>
        AnimateLocalPosition(target, from, to, time, startDelay, easingType, ignoreTimeScale, onComplete.Raise);

    public static void AnimateLocalRotationX(GameObject target, float from, float to, float time, float startDelay, EasingType easingType, bool ignoreTimeScale) =>
        Drive(target, from, to, time, startDelay, easingType, ignoreTimeScale, x => target.Transform.LocalAngles = target.Transform.LocalAngles with { X = x });

    public static void AnimateLocalRotationY(Transform target, float from, float to, float time, float startDelay, EasingType easingType, bool ignoreTimeScale) =>
        Drive(target.GameObject, from, to, time, startDelay, easingType, ignoreTimeScale, y => target.LocalAngles = target.LocalAngles with { Y = y });

    public static void AnimateLocalRotationZ(Transform target, float from, float to, float time, float startDelay, EasingType easingType, bool ignoreTimeScale) =>
        Drive(target.GameObject, from, to, time, startDelay, easingType, ignoreTimeScale, z => target.LocalAngles = target.LocalAngles with { Z = z });

    public static void AnimateLocalRotationZ(GameObject target, float from, float to, float time, float startDelay, EasingType easingType, bool ignoreTimeScale) =>
        AnimateLocalRotationZ(target.Transform, from, to, time, startDelay, easingType, ignoreTimeScale);

    /// <summary>Keeps the red, green and blue that the graphic has now.</summary>
    public static void AnimateAlpha(Graphic target, float from, float to, float time, float startDelay, EasingType easingType, bool ignoreTimeScale, Action? onComplete = null)
    {
        var colour = target.Colour;
        Drive(target.GameObject, from, to, time, startDelay, easingType, ignoreTimeScale, alpha => target.Colour = colour with { W = alpha }, onComplete);
    }

    public static void AnimateAlpha(AlphaGroup target, float from, float to, float time, float startDelay, EasingType easingType, bool ignoreTimeScale, Action? onComplete = null) =>
        Drive(target.GameObject, from, to, time, startDelay, easingType, ignoreTimeScale, alpha => target.Alpha = alpha, onComplete);

    public static void AnimateAlpha(Outline target, float from, float to, float time, float startDelay, EasingType easingType, bool ignoreTimeScale)
    {
        var colour = target.Colour;
        Drive(target.GameObject, from, to, time, startDelay, easingType, ignoreTimeScale, alpha => target.Colour = colour with { W = alpha });
    }

    public static void AnimateColor(Graphic target, Vector4 from, Vector4 to, float time, float startDelay, EasingType easingType, bool ignoreTimeScale)
    {
        target.Colour = from;
        Set(Tween.Value(target.GameObject, from, to, time, colour => target.Colour = colour), startDelay, easingType, ignoreTimeScale, null);
    }

    public static void AnimateScale(GameObject target, float from, float to, float time, float startDelay, EasingType easingType, bool ignoreTimeScale, Action? onComplete = null) =>
        Drive(target, from, to, time, startDelay, easingType, ignoreTimeScale, scale => target.Transform.LocalScale = new Vector3(scale), onComplete);

    // One axis keeps its old scale until the first step, and runs in real time.

    public static void AnimateScaleX(GameObject target, float from, float to, float time, float startDelay, EasingType easingType, Action? onComplete = null) =>
        Set(Tween.Value(target, from, to, time, x => target.Transform.LocalScale = target.Transform.LocalScale with { X = x }), startDelay, easingType, true, onComplete);

    public static void AnimateScaleY(GameObject target, float from, float to, float time, float startDelay, EasingType easingType, Action? onComplete = null) =>
        Set(Tween.Value(target, from, to, time, y => target.Transform.LocalScale = target.Transform.LocalScale with { Y = y }), startDelay, easingType, true, onComplete);

    public static void AnimateScaleZ(GameObject target, float from, float to, float time, float startDelay, EasingType easingType, Action? onComplete = null) =>
        Set(Tween.Value(target, from, to, time, z => target.Transform.LocalScale = target.Transform.LocalScale with { Z = z }), startDelay, easingType, true, onComplete);

    /// <summary>Five jolts around the present place within a tenth of a second.</summary>
    public static void AnimateShake(GameObject target, float powerX, float powerY, float powerZ, Component component) =>
        component.StartRoutine(Shake(target, new Vector3(powerX, powerY, powerZ)));

    public static void StopCoroutine(Routine? routine, Component component) => component.StopRoutine(routine);

    private static IEnumerator<Wait> Shake(GameObject target, Vector3 power)
    {
        var start = target.Transform.LocalPosition;
        for (var jolt = 0; jolt < 5 && target.Exists(); jolt++)
        {
            target.Transform.LocalPosition = start + power * new Vector3(Chance.Range(-1f, 1f), Chance.Range(-1f, 1f), Chance.Range(-1f, 1f));
            yield return Wait.RealSeconds(0.02f);
        }
        if (target.Exists())
            target.Transform.LocalPosition = start;
    }

    private static void Drive(GameObject owner, float from, float to, float time, float startDelay, EasingType easingType, bool ignoreTimeScale, Action<float> write, Action? onComplete = null)
    {
        write(from);
        Set(Tween.Value(owner, from, to, time, write), startDelay, easingType, ignoreTimeScale, onComplete);
    }

    private static void Set(Tween tween, float startDelay, EasingType easingType, bool ignoreTimeScale, Action? onComplete)
    {
        tween.Delay(startDelay).Ease(easingType).InRealTime(ignoreTimeScale);
        if (onComplete is not null)
            tween.OnEnd(onComplete);
    }
}
