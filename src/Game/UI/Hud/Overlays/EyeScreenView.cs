namespace Korvath;

/// <summary>Tired eyes that close now and then, for daily levels.</summary>
public class EyeScreenView : CanvasGroupView
{
    /// <summary>Its height is the opening of the eyes: 1 open, 0 closed.</summary>
    public Transform eyeMask;

    /// <summary>Darkens the view while they close.</summary>
    [Optional] public AlphaGroup eyeTintCG;

    public EasingType easingType = EasingType.linear;
    public MinMax animationTime = new() { min = 0.5f, max = 1 };
    public MinMax delayTime = new() { min = 3, max = 8 };

    private Routine? _cor;

    public static EyeScreenView? Instance => SceneInstance<EyeScreenView>.Get();

    /// <summary>They are open at first, also if they were just closing when it last ended.</summary>
    public void StartAnimation()
    {
        StopAnimation();
        Tween.CancelAll(eyeMask.GameObject);
        eyeMask.LocalScale = Vector3.One;
        _cor = StartRoutine(Blink());
    }

    public void StopAnimation() => StopRoutine(_cor);

    protected override void OnShow()
    {
        base.OnShow();
        StartAnimation();
    }

    protected override void OnHide()
    {
        base.OnHide();
        StopAnimation();
    }

    protected override void OnUpdate()
    {
        if (eyeTintCG.Exists())
            eyeTintCG.Alpha = 1 - eyeMask.LocalScale.Y;
    }

    private IEnumerator<Wait> Blink()
    {
        while (true)
        {
            yield return Wait.Seconds(delayTime.Draw());
            var half = animationTime.Draw() / 2;
            AppUtilities.AnimateScaleY(eyeMask.GameObject, 1, 0, half, 0, easingType);
            yield return Wait.Seconds(half);
            AppUtilities.AnimateScaleY(eyeMask.GameObject, 0, 1, half, 0, easingType);
            yield return Wait.Seconds(half);
        }
    }

    public class MinMax
    {
        public float min;
        public float max;

        public float Draw() => Chance.Range(min, max);
    }
}
