using Engine.Content;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Lets code listen to an element's pointer events. Kinds of events without a listener go to the elements around it.</summary>
public class PointerEntries : Component
{
    [Authored] private BindableEvent<PointerEvent> _press = new();
    [Authored] private BindableEvent<PointerEvent> _release = new();
    [Authored] private BindableEvent<PointerEvent> _click = new();
    [Authored] private BindableEvent<PointerEvent> _beginDrag = new();
    [Authored] private BindableEvent<PointerEvent> _drag = new();
    [Authored] private BindableEvent<PointerEvent> _endDrag = new();

    /// <summary>For what a thumb rests on: a finger that lay here before takes hold of it as soon as it pushes.</summary>
    public bool TakesIdleFingers { get; set; }

    public BindableEvent<PointerEvent> Press => _press;

    public BindableEvent<PointerEvent> Release => _release;

    public BindableEvent<PointerEvent> Click => _click;

    public BindableEvent<PointerEvent> BeginDrag => _beginDrag;

    public BindableEvent<PointerEvent> Drag => _drag;

    public BindableEvent<PointerEvent> EndDrag => _endDrag;

    public void RemoveAll()
    {
        for (var kind = PointerKind.Press; kind <= PointerKind.EndDrag; kind++)
            Of(kind).RemoveAll();
    }

    internal BindableEvent<PointerEvent> Of(PointerKind kind) => kind switch
    {
        PointerKind.Press => _press,
        PointerKind.Release => _release,
        PointerKind.Click => _click,
        PointerKind.BeginDrag => _beginDrag,
        PointerKind.Drag => _drag,
        _ => _endDrag,
    };
}
