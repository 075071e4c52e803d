using Engine.Content;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>How far a scrolled content may leave its frame.</summary>
public enum ScrollMove
{
    Free,
    Clamped,
    Elastic,
}

/// <summary>Moves its first child under the finger. Switched off, it stands still.</summary>
public class Scroll : Component, IBeginDragReceiver, IDragReceiver, IEndDragReceiver, IWheelReceiver
{
    private const float Decay = 0.05f; // what is left of the speed after a second
    private const float SpringRate = 12;
    private const float RestSpeed = 5;
    private const float ShortestBar = 60;

    [Authored] private bool _horizontal;
    [Authored] private bool _vertical;
    [Authored] private ScrollMove _move = ScrollMove.Elastic;
    [Authored] private bool _inertia = true;
    [Authored] private Vector2 _rest = new(0, 1);
    [Authored] private Sprite? _bar;
    [Authored] private BindableEvent<Vector2> _changed = new();

    private int _pointer = -1;
    private bool _wasLetGo; // since the last frame
    private Vector2 _grip;
    private Vector2 _speed;
    private Vector2 _lastPlace;
    private RectTransform? _shownBar;

    /// <summary>Raised with the new place as a share whenever the content has moved.</summary>
    public BindableEvent<Vector2> Changed => _changed;

    public bool Horizontal
    {
        get => _horizontal;
        set => _horizontal = value;
    }

    public bool Vertical
    {
        get => _vertical;
        set => _vertical = value;
    }

    public ScrollMove Move
    {
        get => _move;
        set => _move = value;
    }

    /// <summary>The content runs on after the finger has left it.</summary>
    public bool Inertia
    {
        get => _inertia;
        set => _inertia = value;
    }

    /// <summary>Where content rests that is smaller than its frame, as a share of the free room from the lower left.</summary>
    public Vector2 Rest
    {
        get => _rest;
        set => _rest = value;
    }

    /// <summary>Tells at the right edge which part of a long column is in sight; none for no bar.</summary>
    public Sprite? Bar
    {
        get => _bar;
        set => _bar = value;
    }

    /// <summary>Canvas units for each notch of the wheel.</summary>
    public float WheelStep { get; set; } = 90;

    public bool IsDragged => _pointer >= 0;

    public RectTransform Content => (RectTransform)Transform[0];

    /// <summary>The content's anchored position. Writing stops its movement.</summary>
    public Vector2 Place
    {
        get => Content.AnchoredPosition;
        set
        {
            Content.AnchoredPosition = value;
            _speed = Vector2.Zero;
        }
    }

    /// <summary>0 shows the left and lower end of the content, 1 the right and upper one.</summary>
    public Vector2 Share
    {
        get
        {
            var hidden = Content.Size - this.Rect.Size;
            var passed = this.Rect.LowerLeft - LowerLeft;
            return new Vector2(hidden.X > 0 ? passed.X / hidden.X : 0, hidden.Y > 0 ? passed.Y / hidden.Y : 1);
        }
        set => Place += this.Rect.LowerLeft - Vector2.Max(Content.Size - this.Rect.Size, Vector2.Zero) * value - LowerLeft;
    }

    /// <summary>The content's lower left corner in the frame's space.</summary>
    private Vector2 LowerLeft => new Vector2(Content.LocalPosition.X, Content.LocalPosition.Y) + Content.LowerLeft;

    void IBeginDragReceiver.OnBeginDrag(PointerEvent pointer)
    {
        if (_pointer >= 0 || !this.Rect.TryFindPoint(pointer.Position - pointer.Delta, out var point))
            return;
        _pointer = pointer.Id;
        _grip = Content.AnchoredPosition - point;
        _speed = Vector2.Zero;
    }

    void IDragReceiver.OnDrag(PointerEvent pointer)
    {
        if (pointer.Id != _pointer || !this.Rect.TryFindPoint(pointer.Position, out var point))
            return;
        var wanted = Along(_grip + point - Content.AnchoredPosition);
        var outside = Outside(wanted);
        var give = _move == ScrollMove.Elastic ? Vector2.One / (Vector2.One + Vector2.Abs(outside) / 150) : Vector2.Zero;
        Content.AnchoredPosition += wanted - outside + outside * give;
    }

    void IEndDragReceiver.OnEndDrag(PointerEvent pointer)
    {
        if (pointer.Id != _pointer)
            return;
        _pointer = -1;
        _wasLetGo = true;
    }

    void IWheelReceiver.OnWheel(float steps)
    {
        var way = Along(_vertical ? new Vector2(0, -steps * WheelStep) : new Vector2(steps * WheelStep, 0));
        Content.AnchoredPosition += way - Outside(way);
        _speed = Vector2.Zero;
    }

    protected internal override void OnLateUpdate()
    {
        if (Transform.ChildCount == 0)
            return;
        var time = Math.Max(Time.RealDelta, 1e-4f);
        if (IsDragged || _wasLetGo)
            MeasureSpeed(time);
        _wasLetGo = false;
        if (!IsDragged)
            Coast(time);
        if (_bar is not null && _vertical)
            ShowBar(_bar);
        if (_lastPlace == Content.AnchoredPosition)
            return;
        _lastPlace = Content.AnchoredPosition;
        _changed.Raise(Share);
    }

    protected internal override void OnDisabled()
    {
        _pointer = -1;
        _wasLetGo = false;
        _speed = Vector2.Zero;
    }

    /// <summary>A quick flick has one frame. Otherwise the finger's last one is cut short, and counts only if it is faster.</summary>
    private void MeasureSpeed(float time)
    {
        var speed = (Content.AnchoredPosition - _lastPlace) / time;
        if (IsDragged || speed.LengthSquared() > _speed.LengthSquared())
            _speed = Vector2.Lerp(_speed, speed, Math.Min(1, 10 * time));
    }

    private void Coast(float time)
    {
        var way = Vector2.Zero;
        if (_inertia && _speed.Length() > RestSpeed)
        {
            way = _speed * time;
            _speed *= MathF.Pow(Decay, time);
        }
        else
        {
            _speed = Vector2.Zero;
        }

        var outside = Outside(way);
        if (outside != Vector2.Zero)
        {
            _speed = Vector2.Zero;
            way -= _move == ScrollMove.Elastic && outside.Length() > 0.5f ? outside * Math.Min(1, SpringRate * time) : outside;
        }
        if (way != Vector2.Zero)
            Content.AnchoredPosition += way;
    }

    private void ShowBar(Sprite sprite)
    {
        var (frame, whole) = (this.Rect.Height, Content.Height);
        if (_shownBar is null)
        {
            if (whole <= frame)
                return;
            var bar = new GameObject("(bar)", new RectTransform());
            bar.AddComponent<Image>().Sprite = sprite;
            _shownBar = bar.Copy(Transform).Rect;
            _shownBar.LowerAnchor = _shownBar.UpperAnchor = _shownBar.Pivot = Vector2.One;
        }
        _shownBar.GameObject.SetActive(whole > frame);
        var height = Math.Max(ShortestBar, frame * frame / Math.Max(whole, 1));
        _shownBar.SizeDelta = new Vector2(sprite.Size.X, height);
        _shownBar.AnchoredPosition = new Vector2(0, -(frame - height) * (1 - Math.Clamp(Share.Y, 0, 1)));
    }

    private Vector2 Along(Vector2 way) => new(_horizontal ? way.X : 0, _vertical ? way.Y : 0);

    /// <summary>How far the content would stand out of its frame, or away from its rest, after a movement.</summary>
    private Vector2 Outside(Vector2 way)
    {
        if (_move == ScrollMove.Free)
            return Vector2.Zero;
        var frame = this.Rect.Area;
        var low = LowerLeft + way;
        var high = low + Content.Size;
        var free = (frame.Size - Content.Size) * _rest;
        var x = Content.Width <= frame.Size.X ? low.X - frame.Low.X - free.X : Math.Max(0, low.X - frame.Low.X) + Math.Min(0, high.X - frame.High.X);
        var y = Content.Height <= frame.Size.Y ? low.Y - frame.Low.Y - free.Y : Math.Max(0, low.Y - frame.Low.Y) + Math.Min(0, high.Y - frame.High.Y);
        return Along(new Vector2(x, y));
    }
}
