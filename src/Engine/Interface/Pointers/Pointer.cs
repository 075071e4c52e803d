using Engine.Scenes;

namespace Engine.Interface;

/// <summary>One pointer's way through press, drag, release and click. Code can drive pointers of its own, as keys and gamepads do that press buttons of the HUD.</summary>
public sealed class Pointer
{
    private readonly PointerSystem _system;
    private readonly PointerEvent _event;
    private GameObject? _pressed;
    private GameObject? _released;
    private GameObject? _clicked;
    private GameObject? _dragged;
    private float _dragFrom;
    private bool _isDragging;

    internal Pointer(PointerSystem system, int id)
    {
        _system = system;
        _event = new PointerEvent(id);
    }

    public int Id => _event.Id;

    public bool IsDown { get; private set; }

    /// <summary>The element under the last press; none once released.</summary>
    public GameObject? Pressed => _pressed;

    /// <summary>What it pressed has gone or faded, or nothing was there.</summary>
    internal bool IsIdle => !_pressed.Exists() || !TouchSearch.IsReachable(_pressed.Transform, _event.PressPosition);

    /// <summary>Where it has lain since it became idle, or since it last found nothing to hold.</summary>
    internal Vector2? Rest { get; set; }

    /// <summary>A pointer of your own; it is there until you don't use it any more.</summary>
    public static Pointer Create() => Platform.Host.Current.System<InterfaceSystem>().Pointers.Create();

    /// <summary>A press on an element's middle would meet it or something on it, and nothing that covers it.</summary>
    public static bool Reaches(RectTransform element) =>
        Platform.Host.Current.System<InterfaceSystem>().Pointers.Find(MiddleOf(element), out _) is { } found && element.IsAboveOrSame(found.Transform);

    /// <summary>Presses what lies at a point of the screen.</summary>
    public void Press(Vector2 at) => Press(at, at, isLate: false);

    /// <summary>Presses an element in its middle; what covers it there is pressed instead.</summary>
    public void Press(RectTransform element) => Press(MiddleOf(element));

    /// <summary>A finger that lay still has pushed as far as here: it takes hold of what it rested on, without a click.</summary>
    internal void TakeHold(Vector2 at) => Press(at, Rest ?? at, isLate: true);

    private void Press(Vector2 at, Vector2 from, bool isLate)
    {
        if (IsDown)
            Cancel();
        IsDown = true;
        Rest = null;
        (_event.Position, _event.PressPosition, _event.Delta) = (at, from, default);
        (_event.IsLate, _event.IsCancelled) = (isLate, false);
        _pressed = _system.Find(from, out var canvas);
        _event.Camera = canvas?.EventCamera ?? Canvas.Flat;
        _released = PointerRouting.FindReceiver(_pressed, PointerKind.Release);
        _clicked = PointerRouting.FindReceiver(_pressed, PointerKind.Click);
        if (isLate || _clicked.OrNone()?.GetComponent<Control>() is { IsUsable: false })
            _clicked = null; // it may become usable under the finger, which didn't mean that
        _dragged = PointerRouting.FindDragged(_pressed);
        _dragFrom = _dragged is { Transform: RectTransform rect } ? rect.DragFrom * (canvas?.ScaleFactor ?? 1) : 0;
        _isDragging = false;
        _system.OnPress(_pressed);
        PointerRouting.Send(PointerRouting.FindReceiver(_pressed, PointerKind.Press), PointerKind.Press, _event);
    }

    public void Move(Vector2 to)
    {
        _event.Delta = to - _event.Position;
        _event.Position = to;
        if (!IsDown || _event.Delta == default)
            return;
        if (!_isDragging && _dragged.Exists() && (to - _event.PressPosition).Length() >= _dragFrom)
        {
            _isDragging = true;
            PointerRouting.Send(_dragged, PointerKind.BeginDrag, _event);
        }
        if (_isDragging)
            PointerRouting.Send(_dragged, PointerKind.Drag, _event);
    }

    /// <summary>Lights up the control under a point in this frame, as the mouse does, and tells which it is.</summary>
    public Control? Hover(Vector2 at) => _system.Hover(at);

    public void Release() => End(isCancelled: false);

    /// <summary>Takes the pointer away: what it pressed hears a release but no click.</summary>
    public void Cancel() => End(isCancelled: true);

    /// <summary>Whether it pressed this element or one below it, and the press may still become a click.</summary>
    internal bool Holds(GameObject item) =>
        IsDown && _pressed.Exists() && !(_isDragging && !ReferenceEquals(_dragged, _clicked)) && item.Transform.IsAboveOrSame(_pressed.Transform);

    /// <summary>What it pressed has gone: it won't hear of a release otherwise.</summary>
    internal void Check()
    {
        if (IsDown && _pressed is not null && !(_pressed.Exists() && _pressed is { IsActive: true, IsDoomed: false }))
            Cancel();
    }

    private static Vector2 MiddleOf(RectTransform element)
    {
        var middle = element.Point(new Vector3((element.LowerLeft + element.UpperRight) / 2, 0));
        return new Vector2(middle.X, middle.Y);
    }

    private void End(bool isCancelled)
    {
        if (!IsDown)
            return;
        IsDown = false;
        _event.IsCancelled = isCancelled;
        var (released, dragged, clicked) = (_released, _dragged, _clicked);
        var wasDragging = _isDragging;
        _pressed = _released = _dragged = _clicked = null;
        _isDragging = false;

        var isClick = !isCancelled && clicked.Exists() && !(wasDragging && !ReferenceEquals(dragged, clicked))
            && ReferenceEquals(PointerRouting.FindReceiver(_system.Find(_event.Position, out _), PointerKind.Click), clicked);
        PointerRouting.Send(released, PointerKind.Release, _event);
        if (wasDragging)
            PointerRouting.Send(dragged, PointerKind.EndDrag, _event);
        if (isClick && clicked is { IsActive: true, IsDoomed: false } && PointerRouting.IsInteractable(clicked.Transform))
            PointerRouting.Send(clicked, PointerKind.Click, _event);
    }
}
