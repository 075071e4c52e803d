using Engine.Platform;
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
    private bool _fitsWidth;
    private bool _fitsHeight;
    private Transform? _giver; // the row or column that has placed this rectangle last
    private Vector2 _givenSize;
    private Vector2 _givenPlace;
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
        get => HasOwnSize ? _sizeDelta : Size - AnchoredRoom;
        set
        {
            var present = SizeDelta;
            var (keepsWidth, keepsHeight) = (value.X == present.X, value.Y == present.Y);
            _fitsWidth &= keepsWidth;
            _fitsHeight &= keepsHeight;
            Write(ref _sizeDelta, new Vector2(keepsWidth ? _sizeDelta.X : value.X, keepsHeight ? _sizeDelta.Y : value.Y));
        }
    }

    /// <summary>From the lower anchor to the own lower left corner.</summary>
    public Vector2 LowerLeftOffset
    {
        get => _anchoredPosition - SizeDelta * _pivot;
        set => SetOffsets(value, UpperRightOffset);
    }

    /// <summary>From the upper anchor to the own upper right corner.</summary>
    public Vector2 UpperRightOffset
    {
        get => _anchoredPosition + SizeDelta * (Vector2.One - _pivot);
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
        set => SizeDelta = value - AnchoredRoom;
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

    /// <summary>The share of the free room that it takes in a row or column; 0 keeps its size.</summary>
    public float Grow { get; set; }

    /// <summary>A content that decides the width grows no wider; a text breaks into lines then.</summary>
    public float WidestFit { get; set; } = float.PositiveInfinity;

    /// <summary>Canvas units that a pointer moves before a drag of this element begins.</summary>
    public float DragFrom { get; set; } = 10;

    /// <summary>Text, picture or content decide the width until somebody writes it.</summary>
    internal bool FitsWidth
    {
        get => _fitsWidth;
        set
        {
            _fitsWidth = value;
            MarkMoved();
        }
    }

    internal bool FitsHeight
    {
        get => _fitsHeight;
        set
        {
            _fitsHeight = value;
            MarkMoved();
        }
    }

    internal Area Area => new(LowerLeft, UpperRight);

    /// <summary>The size delta as written. Files are read where no text can be measured yet, so they ask and write this one.</summary>
    internal Vector2 WrittenSize
    {
        get => _sizeDelta;
        set => Write(ref _sizeDelta, value);
    }

    /// <summary>Spans the room between two anchors with margins to both.</summary>
    internal void Stretch(Vector2 lowerAnchor, Vector2 upperAnchor, Vector2 lowerMargin = default, Vector2 upperMargin = default)
    {
        (_fitsWidth, _fitsHeight) = (false, false);
        (_lowerAnchor, _upperAnchor) = (lowerAnchor, upperAnchor);
        _anchoredPosition = lowerMargin * (Vector2.One - _pivot) - upperMargin * _pivot;
        _sizeDelta = -lowerMargin - upperMargin;
        MarkMoved();
    }

    protected override Matrix4x4 LocalMatrix
    {
        get
        {
            _size = IsGiven ? _givenSize : WantedSize;
            return base.LocalMatrix;
        }
    }

    /// <summary>The size outside rows and columns.</summary>
    private Vector2 WantedSize
    {
        get
        {
            var size = AnchoredRoom + _sizeDelta;
            if (HasOwnSize || GameObject.GetComponent<ISizedContent>() is not { } content)
                return size;
            if (_fitsWidth)
                size.X = Math.Min(content.NaturalWidth, WidestFit);
            if (_fitsHeight)
                size.Y = content.NaturalHeight(size.X);
            return size;
        }
    }

    /// <summary>A row or column around it decides its size.</summary>
    private bool IsGiven => _giver is not null && ReferenceEquals(_giver, Parent);

    private bool HasOwnSize => !_fitsWidth && !_fitsHeight && !IsGiven;

    private Vector2 AnchoredRoom => Parent is RectTransform parent ? parent.Size * (_upperAnchor - _lowerAnchor) : Vector2.Zero;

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

    /// <summary>What it covers in the space of another element.</summary>
    public Area AreaIn(RectTransform other)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        GetWorldCorners(corners);
        foreach (ref var corner in corners)
            corner = other.InversePoint(corner);
        return Area.Around(corners);
    }

    /// <summary>Whether a point of the screen lies inside, mirrored and turned as the rectangle is.</summary>
    public bool Contains(Vector2 screenPoint) => TryFindPoint(screenPoint, out var point) && Area.Contains(point);

    /// <summary>The width for a row or column: what was written, else what the content needs.</summary>
    internal float NaturalWidth =>
        _fitsWidth ? Math.Min(GameObject.GetComponent<ISizedContent>()?.NaturalWidth ?? 0, WidestFit) : _sizeDelta.X;

    internal float NaturalHeight(float width) => _fitsHeight ? GameObject.GetComponent<ISizedContent>()?.NaturalHeight(width) ?? 0 : _sizeDelta.Y;

    /// <summary>A point of the screen in the own space; false if the rectangle is squashed to a line.</summary>
    internal bool TryFindPoint(Vector2 screenPoint, out Vector2 point)
    {
        var world = World;
        var (a, b, c, d) = (world.M11, world.M12, world.M21, world.M22);
        var size = a * d - b * c;
        var way = screenPoint - new Vector2(world.M41, world.M42);
        point = new Vector2(way.X * d - way.Y * c, way.Y * a - way.X * b) / size;
        return MathF.Abs(size) > 1e-9f;
    }

    /// <summary>Placed by the row or column around it. What moves it afterwards is left alone until the place changes.</summary>
    internal void Give(Vector2 lowerLeft, Vector2 size)
    {
        var isNew = !IsGiven;
        if (isNew || _givenSize != size)
        {
            _giver = Parent;
            _givenSize = size;
            MarkMoved();
        }
        var place = lowerLeft + size * _pivot - AnchorPoint;
        if (!isNew && _givenPlace == place)
            return;
        _givenPlace = place;
        AnchoredPosition = place;
    }

    /// <summary>The rows and columns inside may need another size now.</summary>
    internal void FitContent()
    {
        if (!IsGiven && (_fitsWidth || _fitsHeight) && Size != WantedSize)
            MarkMoved();
    }

    /// <summary>Text or picture may need another size now.</summary>
    internal void ContentChanged()
    {
        if (_fitsWidth || _fitsHeight)
            MarkMoved();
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
        _fitsWidth = rect._fitsWidth;
        _fitsHeight = rect._fitsHeight;
        Grow = rect.Grow;
        DragFrom = rect.DragFrom;
        WidestFit = rect.WidestFit;
    }

    private void SetOffsets(Vector2 lowerLeft, Vector2 upperRight)
    {
        SizeDelta = upperRight - lowerLeft;
        AnchoredPosition = lowerLeft + (upperRight - lowerLeft) * _pivot;
    }

    private void Write(ref Vector2 member, Vector2 value)
    {
        if (member == value)
            return;
        if (!float.IsFinite(value.X + value.Y))
        {
            Log.Once(LogLevel.Error, $"'{Name}' was given a place or size that is no number.", GameObject);
            return;
        }
        member = value;
        MarkMoved();
    }
}
