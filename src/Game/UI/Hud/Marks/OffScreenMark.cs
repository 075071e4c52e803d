namespace Korvath;

/// <summary>One mark: a picture over the thing, or the same with an arrow at the edge.</summary>
public class OffScreenMark : Component
{
    public Image icon;
    public Image plate;

    /// <summary>Turns about the mark's middle, and points up by itself.</summary>
    public RectTransform arrow;

    private IndicatorStyle? _style;

    /// <summary>The arrow points along the way; without one there is none.</summary>
    public void Show(IndicatorStyle style, Vector2 at, Vector2 way)
    {
        if (style != _style)
        {
            _style = style;
            icon.Sprite = style.sprite;
            plate.Colour = style.colour;
        }
        this.Rect.AnchoredPosition = at;
        arrow.GameObject.SetActive(way != Vector2.Zero);
        if (way != Vector2.Zero)
            arrow.LocalAngles = new Vector3(0, 0, MathF.Atan2(-way.X, way.Y) * 180 / MathF.PI);
    }
}
