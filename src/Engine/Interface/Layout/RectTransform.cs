using Engine.Scenes;

namespace Engine.Interface;

/// <summary>A rectangle of the interface. Its anchors are shares of the parent's rectangle, from the lower left; writing one member moves the others, and reading is always current.</summary>
public class RectTransform : Transform
{
    private Vector2 _lowerAnchor = new(0.5f);
    private Vector2 _upperAnchor = new(0.5f);
    private Vector2 _pivot = new(0.5f);
    private Vector2 _anchoredPosition;
    private Vector2 _sizeDelta = new(100);
    private float _depth;
    private Vector2 _size;

    public Vector2 LowerAnchor
    {
        get => _lowerAnchor;
        set => Write(ref _lowerAnchor, value);
    }

    public Vector2 UpperAnchor
    {
        get => _upperAnchor;
        set => Write(ref _upperAnchor, value);
    }

    /// <summary>The point that position, turn and scale refer to, as a share of the own size.</summary>
    public Vector2 Pivot
    {
        get => _pivot;
        set => Write(ref _pivot, value);
    }

    /// <summary>The pivot's place, seen from the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get => _anchoredPosition;
        set => Write(ref _anchoredPosition, value);
    }

    /// <summary>The size beyond the room between the anchors; with both anchors in one point, the size itself.</summary>
    public Vector2 SizeDelta
    {
        get => _sizeDelta;
        set => Write(ref _sizeDelta, value);
    }

    /// <summary>From the lower anchor to the own lower left corner.</summary>
    public Vector2 LowerLeftOffset
    {
        get => _anchoredPosition - _sizeDelta * _pivot;
        set => SetOffsets(value, UpperRightOffset);
    }

    /// <summary>From the upper anchor to the own upper right corner.</summary>
    public Vector2 UpperRightOffset
    {
        get => _anchoredPosition + _sizeDelta * (Vector2.One - _pivot);
        set => SetOffsets(LowerLeftOffset, value);
    }

    /// <summary>Width and height before scaling. Writing keeps the anchors.</summary>
    public Vector2 Size
    {
        get
        {
            _ = World;
            return _size;
        }
        set => SizeDelta += value - Size;
    }

    public float Width
    {
        get => Size.X;
        set => Size = new Vector2(value, Size.Y);
    }

    public float Height
    {
        get => Size.Y;
        set => Size = new Vector2(Size.X, value);
    }

    /// <summary>The lower left corner in the own space, whose origin is the pivot.</summary>
    public Vector2 LowerLeft => -_pivot * Size;

    public Vector2 UpperRight => (Vector2.One - _pivot) * Size;

    public override Vector3 LocalPosition
    {
        get => new(AnchorPoint + _anchoredPosition, _depth);
        set
        {
            if (_depth != value.Z && float.IsFinite(value.Z))
            {
                _depth = value.Z;
                MarkMoved();
            }
            AnchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint;
        }
    }

    protected override Matrix4x4 LocalMatrix
    {
        get
        {
            _size = ParentSize * (_upperAnchor - _lowerAnchor) + _sizeDelta;
            return base.LocalMatrix;
        }
    }

    private Vector2 ParentSize => Parent is RectTransform parent ? parent.Size : Vector2.Zero;

    /// <summary>Where the pivot would stand without an anchored position, in the parent's space.</summary>
    private Vector2 AnchorPoint => Parent is RectTransform parent
        ? parent.LowerLeft + parent.Size * (_lowerAnchor + (_upperAnchor - _lowerAnchor) * _pivot)
        : Vector2.Zero;

    /// <summary>The corners in the world: lower left, upper left, upper right, lower right.</summary>
    public Vector3[] GetWorldCorners()
    {
        var corners = new Vector3[4];
        GetWorldCorners(corners);
        return corners;
    }

    /// <summary>As above, without garbage.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var (low, high) = (LowerLeft, UpperRight);
        corners[0] = Point(new Vector3(low, 0));
        corners[1] = Point(new Vector3(low.X, high.Y, 0));
        corners[2] = Point(new Vector3(high, 0));
        corners[3] = Point(new Vector3(high.X, low.Y, 0));
    }

    /// <summary>Whether a point of the world, dropped onto the rectangle's plane, lies inside.</summary>
    public bool Contains(Vector3 worldPoint)
    {
        if (!Matrix4x4.Invert(World, out var inverse))
            return false;
        var point = Vector3.Transform(worldPoint, inverse);
        var (low, high) = (LowerLeft, UpperRight);
        return point.X >= low.X && point.X <= high.X && point.Y >= low.Y && point.Y <= high.Y;
    }

    protected internal override void CopyPlace(Transform original)
    {
        base.CopyPlace(original);
        if (original is not RectTransform rect)
            return;
        _lowerAnchor = rect._lowerAnchor;
        _upperAnchor = rect._upperAnchor;
        _pivot = rect._pivot;
        _anchoredPosition = rect._anchoredPosition;
        _sizeDelta = rect._sizeDelta;
        _depth = rect._depth;
    }

    private void SetOffsets(Vector2 lowerLeft, Vector2 upperRight)
    {
        SizeDelta = upperRight - lowerLeft;
        AnchoredPosition = lowerLeft + _sizeDelta * _pivot;
    }

    private void Write(ref Vector2 member, Vector2 value)
    {
        if (member == value || !float.IsFinite(value.X + value.Y))
            return;
        member = value;
        MarkMoved();
    }
}

public static class RectAccess
{
    extension(GameObject item)
    {
        /// <summary>The object's rectangle; only elements of the interface have one.</summary>
        public RectTransform Rect => (RectTransform)item.Transform;
    }

    extension(Component component)
    {
        /// <summary>The rectangle of the component's object; only elements of the interface have one.</summary>
        public RectTransform Rect => (RectTransform)component.Transform;
    }
}
