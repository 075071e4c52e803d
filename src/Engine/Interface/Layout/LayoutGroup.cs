using Engine.Content;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Places its visible children in order, before each drawing or when asked.</summary>
public abstract class LayoutGroup : Component, ISizedContent
{
    [Authored] private float _gap;
    [Authored] private Vector4 _pad;
    [Authored] private Vector2 _align;

    protected LayoutGroup(Vector2 align) => _align = align;

    /// <summary>Room between two children.</summary>
    public float Gap
    {
        get => _gap;
        set => _gap = value;
    }

    /// <summary>Room around them: left, top, right, bottom.</summary>
    public Vector4 Pad
    {
        get => _pad;
        set => _pad = value;
    }

    /// <summary>Where the children stand in the room that they leave free, as a share from the lower left.</summary>
    public Vector2 Align
    {
        get => _align;
        set => _align = value;
    }

    float ISizedContent.NaturalWidth => NaturalWidth + _pad.X + _pad.Z;

    protected abstract float NaturalWidth { get; }

    float ISizedContent.NaturalHeight(float width) => NaturalHeight(width - _pad.X - _pad.Z) + _pad.Y + _pad.W;

    protected abstract float NaturalHeight(float width);

    /// <summary>Places the children now, for code that reads their places in the same frame.</summary>
    public void Arrange()
    {
        this.Rect.FitContent();
        var area = this.Rect.Area;
        Place(new Vector2(area.Low.X + _pad.X, area.Low.Y + _pad.W), new Vector2(area.Size.X - _pad.X - _pad.Z, area.Size.Y - _pad.Y - _pad.W));
        foreach (var child in Transform.Children)
            if (IsPlaced(child) && child.GameObject.GetComponent<LayoutGroup>() is { } group)
                group.Arrange();
    }

    /// <summary>Places the children in the room that the pad leaves.</summary>
    protected abstract void Place(Vector2 lowerLeft, Vector2 room);

    /// <summary>Hidden children take no room.</summary>
    protected static bool IsPlaced(Transform child) => child.GameObject is { ActiveSelf: true, IsDoomed: false } && child is RectTransform;

    /// <summary>Texts and groups without a size of their own take the whole breadth, pictures and controls don't.</summary>
    protected static bool Spreads(RectTransform child) => child.GameObject.GetComponent<ISizedContent>() is null or Text or LayoutGroup;

    /// <summary>The room between all children together.</summary>
    protected float Gaps
    {
        get
        {
            var count = 0;
            foreach (var child in Transform.Children)
                if (IsPlaced(child))
                    count++;
            return Math.Max(0, count - 1) * Gap;
        }
    }

    /// <summary>The room that a child takes in the group's direction unless it grows.</summary>
    protected abstract float LengthOf(RectTransform child, float groupWidth);

    /// <summary>The length for a growth of 1: what the others leave; 0 if none grows.</summary>
    protected float FreeForEach(float length, float groupWidth)
    {
        var growth = 0f;
        var free = length - Gaps;
        foreach (var child in Transform.Children)
        {
            if (!IsPlaced(child) || child is not RectTransform rect)
                continue;
            growth += rect.Grow;
            if (rect.Grow <= 0)
                free -= LengthOf(rect, groupWidth);
        }
        return growth > 0 ? Math.Max(0, free / growth) : 0;
    }
}

/// <summary>From left to right.</summary>
public class Row() : LayoutGroup(new Vector2(0, 0.5f))
{
    protected override float NaturalWidth
    {
        get
        {
            var width = Gaps;
            foreach (var child in Transform.Children)
                if (IsPlaced(child))
                    width += ((RectTransform)child).NaturalWidth;
            return width;
        }
    }

    protected override float NaturalHeight(float width)
    {
        var share = FreeForEach(width, width);
        var height = 0f;
        foreach (var child in Transform.Children)
            if (IsPlaced(child) && child is RectTransform rect)
                height = Math.Max(height, rect.NaturalHeight(WidthOf(rect, share)));
        return height;
    }

    protected override void Place(Vector2 lowerLeft, Vector2 room)
    {
        var share = FreeForEach(room.X, room.X);
        var x = lowerLeft.X + (share > 0 ? 0 : (room.X - NaturalWidth) * Align.X);
        foreach (var child in Transform.Children)
        {
            if (!IsPlaced(child) || child is not RectTransform rect)
                continue;
            var width = WidthOf(rect, share);
            var height = rect.FitsHeight && Spreads(rect) ? room.Y : rect.NaturalHeight(width);
            rect.Give(new Vector2(x, lowerLeft.Y + (room.Y - height) * Align.Y), new Vector2(width, height));
            x += width + Gap;
        }
    }

    protected override float LengthOf(RectTransform child, float groupWidth) => child.NaturalWidth;

    private static float WidthOf(RectTransform child, float share) => child.Grow > 0 ? child.Grow * share : child.NaturalWidth;
}

/// <summary>From top to bottom.</summary>
public class Column() : LayoutGroup(new Vector2(0.5f, 1))
{
    protected override float NaturalWidth
    {
        get
        {
            var width = 0f;
            foreach (var child in Transform.Children)
                if (IsPlaced(child))
                    width = Math.Max(width, ((RectTransform)child).NaturalWidth);
            return width;
        }
    }

    protected override float NaturalHeight(float width)
    {
        var height = Gaps;
        foreach (var child in Transform.Children)
            if (IsPlaced(child) && child is RectTransform rect)
                height += rect.NaturalHeight(WidthOf(rect, width));
        return height;
    }

    protected override void Place(Vector2 lowerLeft, Vector2 room)
    {
        var share = FreeForEach(room.Y, room.X);
        var y = lowerLeft.Y + room.Y - (share > 0 ? 0 : (room.Y - NaturalHeight(room.X)) * (1 - Align.Y));
        foreach (var child in Transform.Children)
        {
            if (!IsPlaced(child) || child is not RectTransform rect)
                continue;
            var width = WidthOf(rect, room.X);
            var height = rect.Grow > 0 ? rect.Grow * share : rect.NaturalHeight(width);
            y -= height;
            rect.Give(new Vector2(lowerLeft.X + (room.X - width) * Align.X, y), new Vector2(width, height));
            y -= Gap;
        }
    }

    protected override float LengthOf(RectTransform child, float groupWidth) => child.NaturalHeight(WidthOf(child, groupWidth));

    /// <summary>A written width of 0, as in <c>size="0x72"</c>, stands for the column's own.</summary>
    private static float WidthOf(RectTransform child, float width) =>
        (child.FitsWidth ? Spreads(child) : child.NaturalWidth == 0) ? width : child.NaturalWidth;
}
