namespace Engine.Interface;

// Each kind of event goes to the element hit or the nearest one above it with a receiver for that kind.
// All components there hear it.

public interface IPressReceiver
{
    void OnPointerPress(PointerEvent pointer);
}

/// <summary>Hears the release of what was pressed here, wherever the pointer is by then.</summary>
public interface IReleaseReceiver
{
    void OnPointerRelease(PointerEvent pointer);
}

/// <summary>Press and release over the same receiver.</summary>
public interface IClickReceiver
{
    void OnPointerClick(PointerEvent pointer);
}

/// <summary>A drag begins after 10 canvas units, or after <see cref="RectTransform.DragFrom"/> of the element that hears it.</summary>
public interface IBeginDragReceiver
{
    void OnBeginDrag(PointerEvent pointer);
}

/// <summary>Hears every movement while dragged.</summary>
public interface IDragReceiver
{
    void OnDrag(PointerEvent pointer);
}

public interface IEndDragReceiver
{
    void OnEndDrag(PointerEvent pointer);
}

/// <summary>Turned by the wheel over it.</summary>
public interface IWheelReceiver
{
    void OnWheel(float steps);
}

/// <summary>Lets pointers through where it answers false.</summary>
public interface ITouchFilter
{
    bool TakesTouch(Vector2 screenPoint);
}
