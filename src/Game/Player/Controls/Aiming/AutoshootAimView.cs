namespace Korvath;

/// <summary>Marks that close around the crosshair until the weapon fires by itself.</summary>
public class AutoshootAimView : CanvasGroupView
{
    public List<AimItem> crosshairParts = [];
    /// <summary>Shows that the target is too far away.</summary>
    [Optional] public CanvasGroupView? disabledAimView;
    /// <summary>Tells the trigger of a weapon that waits for it.</summary>
    [Optional] public CanvasGroupView? triggerView;

    public static AutoshootAimView? Instance => SceneInstance<AutoshootAimView>.Get();

    public void Reset()
    {
        foreach (var part in crosshairParts)
        {
            if (!part.image.Exists())
                continue;
            Tween.CancelAll(part.image.GameObject);
            part.image.Colour = part.startColor;
            part.image.Rect.AnchoredPosition = part.startPos;
        }
        Hide();
    }

    /// <summary>Closes the marks within this time.</summary>
    public void Animate(float delay)
    {
        Reset();
        if (delay > 0)
            foreach (var part in crosshairParts)
                if (part.image.Exists())
                    Close(part, part.image, delay);
        Show();
    }

    public void SetDisabledAimView(bool show) => Switch(disabledAimView, show);

    public void SetTriggerView(bool show) => Switch(triggerView, show);

    protected override void OnStarted() => Reset();

    private static void Switch(CanvasGroupView? view, bool show)
    {
        if (view.Exists() && view.isShowingNow != show)
            view.SetShown(show);
    }

    private void Close(AimItem part, Image image, float delay)
    {
        Tween.Value(image.GameObject, part.startColor, part.endColor, delay, colour => image.Colour = colour).Ease(EasingType.easeInQuad);
        Tween.Value(image.GameObject, part.startPos, part.endPos, delay, (Vector2 place) => image.Rect.AnchoredPosition = place)
            .Ease(EasingType.easeOutQuad).OnEnd(Reset);
    }

    public class AimItem
    {
        public Image? image;
        public Vector2 startPos;
        public Vector2 endPos;
        public Vector4 startColor = new(1, 1, 1, 0);
        public Vector4 endColor = Vector4.One;
    }
}
