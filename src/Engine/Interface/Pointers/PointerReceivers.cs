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

public interface IBeginDragReceiver
{
    void OnBeginDrag(PointerEvent pointer);
}

public interface IDragReceiver
{
    void OnDrag(PointerEvent pointer);
}

public interface IEndDragReceiver
{
    void OnEndDrag(PointerEvent pointer);
}
