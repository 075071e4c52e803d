namespace Korvath;

/// <summary>Places the small bubble and the arrow beside the element that a hint speaks of, always towards the screen's middle.</summary>
public class UITutorialWindowController : Component
{
    private const float Gap = 50;

    /// <summary>So far from the screen's middle an element still counts as standing there: then the bubble is below it, since a window's title and words stand above.</summary>
    private const float Middle = 60;

    public UIMaskSystem uiMaskSystem;

    /// <summary>What bubble and arrow stand beside: the opening in the shade.</summary>
    public RectTransform targetRect;

    public AlphaGroup smallBubbleWindowCG;
    public RectTransform bubbleWindowRect;
    public Image assistantImage;
    public Text text;
    public RectTransform arrowRect;

    /// <summary>What stays free at the screen's edges.</summary>
    public WindowPadding bubbleWindowPadding = new();
    public WindowPadding arrowPadding = new();

    public BindableEvent<bool> onFlipWindow = new();
    public BindableEvent<bool> onFlipArrow = new();
    public BindableEvent<bool> onShowBubbleWindow = new();

    private bool _hasTarget;
    private bool _useArrow;

    private float TopOfReading => Reading.OrNone()?.AreaIn(mainRect).High.Y ?? float.MinValue;

    /// <summary>What the player reads while somebody speaks of it: a bubble above its element stands above that, too.</summary>
    public RectTransform? Reading { get; set; }

    private RectTransform mainRect => this.Rect;

    /// <summary>With the large bubble or none.</summary>
    public void ShowTutorialWindow(RectTransform? target, UIMaskSystem.MaskType maskType, bool shade, int shadeLevel, ScreenTouchArea screenTouchArea, bool useArrow)
    {
        uiMaskSystem.SetFocus(target, maskType, shade, shadeLevel);
        uiMaskSystem.SetTouchArea(screenTouchArea);
        onShowBubbleWindow.Raise(false);
        UpdateWindow(target is not null, useArrow);
    }

    /// <summary>With the small bubble, which shows when its text has been laid out.</summary>
    public void ShowTutorialWindow_OLD(RectTransform? target, bool showBubbleWindow, string message, UIMaskSystem.MaskType maskType, bool shade,
        ScreenTouchArea screenTouchArea, bool useArrow, Sprite? assistantSprite)
    {
        SetSmallBubbleWindowVisible(false);
        uiMaskSystem.SetFocus(target, maskType, shade, 0);
        uiMaskSystem.SetTouchArea(screenTouchArea);
        text.Content = message;
        onShowBubbleWindow.Raise(showBubbleWindow);
        assistantImage.Sprite = assistantSprite ?? assistantImage.Sprite;
        assistantImage.GameObject.SetActive(assistantImage.Sprite is not null);
        UpdateWindow(target is not null, useArrow);
        StartRoutine(ShowBubbleInPlace());
    }

    public void SetSmallBubbleWindowVisible(bool visible)
    {
        smallBubbleWindowCG.Alpha = visible ? 1 : 0;
        smallBubbleWindowCG.Interactable = smallBubbleWindowCG.BlocksTouches = visible;
    }

    public void UpdateWindow(bool hasTarget, bool useArrow)
    {
        (_hasTarget, _useArrow) = (hasTarget, useArrow);
        arrowRect.LocalScale = hasTarget && useArrow ? Vector3.One : Vector3.Zero;
        if (!hasTarget)
        {
            bubbleWindowRect.AnchoredPosition = Vector2.Zero;
            return;
        }
        bubbleWindowRect.Position = GetWindowPos();
        if (useArrow)
            arrowRect.Position = GetArrowPos();
    }

    /// <summary>Where the bubble's middle belongs, in the world.</summary>
    public Vector3 GetWindowPos()
    {
        var (target, half) = (targetRect.AreaIn(mainRect), bubbleWindowRect.AreaIn(mainRect).Size / 2);
        var isLeft = IsLeft(target);
        onFlipWindow.Raise(isLeft);
        onFlipArrow.Raise(isLeft);
        var place = new Vector2(
            isLeft ? target.High.X + half.X : target.Low.X - half.X,
            target.At(new Vector2(0.5f)).Y < -Middle ? Math.Max(target.High.Y + Gap, TopOfReading) + half.Y : target.Low.Y - half.Y - Gap);
        return KeepInView(place, half, bubbleWindowPadding);
    }

    /// <summary>At the element's edge that faces the middle.</summary>
    public Vector3 GetArrowPos()
    {
        var (target, half) = (targetRect.AreaIn(mainRect), arrowRect.Size / 2);
        return KeepInView(target.At(new Vector2(IsLeft(target) ? 1 : 0, 0.5f)), half, arrowPadding);
    }

    /// <summary>A bubble at the lower edge rises above an element that stands there.</summary>
    public void KeepClearOfTarget(RectTransform bubble)
    {
        if (_hasTarget && targetRect.AreaIn(bubble) is { IsEmpty: false } target && !target.Within(new Area(bubble.LowerLeft, bubble.UpperRight)).IsEmpty)
            bubble.AnchoredPosition += new Vector2(0, target.High.Y - bubble.LowerLeft.Y + Gap);
    }

    protected override void OnLateUpdate()
    {
        if (uiMaskSystem.Follow())
            UpdateWindow(_hasTarget, _useArrow);
    }

    /// <summary>Clearly left: by a hair, the bubble of an element in the middle would jump from side to side.</summary>
    private static bool IsLeft(Area target) => target.At(new Vector2(0.5f)).X < -1;

    private Vector3 KeepInView(Vector2 place, Vector2 half, WindowPadding padding)
    {
        var (low, high) = (mainRect.LowerLeft + half + new Vector2(padding.left, padding.bottom), mainRect.UpperRight - half - new Vector2(padding.right, padding.top));
        return mainRect.Point(new Vector3(Vector2.Max(low, Vector2.Min(place, high)), 0));
    }

    private IEnumerator<Wait> ShowBubbleInPlace()
    {
        yield return Wait.EndOfFrame;
        UpdateWindow(_hasTarget, _useArrow);
        SetSmallBubbleWindowVisible(true);
    }

    public class WindowPadding
    {
        public float right;
        public float left;
        public float top;
        public float bottom;
    }
}
