namespace Korvath;

/// <summary>One mark: a picture over the thing, or the same with an arrow at the edge.</summary>
public class OffScreenMark : Component
{
    public Image icon;
    public Image plate;

    /// <summary>Turns about the mark's middle, and points up by itself.</summary>
    public RectTransform arrow;

    private IndicatorStyle? _style;

    /// <summary>The arrow points along the way, unless the thing is seen.</summary>
    public void Show(IndicatorStyle style, Vector2 at, bool isSeen, Vector2 way)
    {
        if (style != _style)
        {
            _style = style;
            icon.Sprite = style.sprite;
            plate.Colour = style.colour;
        }
        this.Rect.AnchoredPosition = at;
        arrow.GameObject.SetActive(!isSeen);
        if (!isSeen)
            arrow.LocalAngles = new Vector3(0, 0, MathF.Atan2(-way.X, way.Y) * 180 / MathF.PI);
    }
}
