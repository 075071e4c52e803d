using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Holds listeners to an element's pointer events that code adds and takes away.</summary>
public class PointerEntries : Component
{
    public BindableEvent<PointerEvent> Press { get; } = new();

    public BindableEvent<PointerEvent> Release { get; } = new();

    public BindableEvent<PointerEvent> Click { get; } = new();

    public BindableEvent<PointerEvent> BeginDrag { get; } = new();

    public BindableEvent<PointerEvent> Drag { get; } = new();

    public BindableEvent<PointerEvent> EndDrag { get; } = new();

    public void RemoveAll()
    {
        Press.RemoveAll();
        Release.RemoveAll();
        Click.RemoveAll();
        BeginDrag.RemoveAll();
        Drag.RemoveAll();
        EndDrag.RemoveAll();
    }
}
