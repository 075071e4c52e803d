namespace Korvath;

/// <summary>Darkens the screen but for one element, and decides what can still be touched.</summary>
public class UIMaskSystem : Component
{
    public enum MaskType
    {
        Quad = 0,
        Circle = 1,
    }

    [OnSameElement] public Shade tint;

    /// <summary>The opening in the shade.</summary>
    public Hole mask;

    public GameObject targetCornersRoot;

    /// <summary>How dark the shade is, by level.</summary>
    public List<float> tintLevels = [];

    /// <summary>One for each shape.</summary>
    public List<MaskItem> masks = [];

    private RectTransform? _target;

    /// <summary>The element's key, which hangs over its lower edge and would lie half in the shade.</summary>
    private KeyHint? _key;

    private bool _showsKey;

    /// <summary>Opens the shade over an element, and follows it from then on.</summary>
    public void SetFocus(RectTransform? rect, MaskType maskType, bool shade, int shadeLevel)
    {
        _target = rect;
        tint.Colour = tint.Colour with { W = shade ? tintLevels[Math.Min(shadeLevel, tintLevels.Count - 1)] : 0 };
        var shape = masks.Find(item => item.type == maskType)!;
        _showsKey = shade && maskType == MaskType.Quad;
        mask.Sprite = shape.sprite;
        mask.GameObject.SetActive(rect is not null);
        targetCornersRoot.SetActive(shape.showTargetCorners);
        Follow();
    }

    public void SetTouchArea(ScreenTouchArea area)
    {
        tint.TakesTouches = area != ScreenTouchArea.None;
        mask.TakesTouches = area == ScreenTouchArea.All;
    }

    /// <summary>True if the element has moved since the last call.</summary>
    public bool Follow()
    {
        if (!_target.Exists())
            return false;
        var place = _target.AreaIn(tint.Rect);
        if (_showsKey && FindKey() is { } key && key.AreaIn(tint.Rect) is { IsEmpty: false } sign)
            place = new Area(Vector2.Min(place.Low, sign.Low), Vector2.Max(place.High, sign.High));
        var corner = place.Low - tint.Rect.LowerLeft;
        if (mask.Rect.AnchoredPosition == corner && mask.Rect.SizeDelta == place.Size)
            return false;
        (mask.Rect.AnchoredPosition, mask.Rect.SizeDelta) = (corner, place.Size);
        return true;
    }

    /// <summary>Buttons of windows write their keys on themselves when they first show.</summary>
    private RectTransform? FindKey()
    {
        if (!_key.Exists() || !_target!.IsAboveOrSame(_key.Transform))
            _key = _target!.GameObject.GetComponentBelow<KeyHint>();
        return _key is { GameObject.IsActive: true } ? _key.Rect : null;
    }

    public class MaskItem
    {
        public MaskType type;

        /// <summary>The shape of the opening; none for a rectangle.</summary>
        [Optional] public Sprite? sprite;

        public bool showTargetCorners;
    }
}
