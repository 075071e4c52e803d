using Engine.Input;

namespace Korvath;

// A drag moves the row, a click brings a card to the centre, a notch of the wheel moves one card.
public partial class ScrollRectSnap : IBeginDragReceiver, IEndDragReceiver, IClickReceiver, IWheelReceiver
{
    private int _dragEndFrame = -1;

    void IBeginDragReceiver.OnBeginDrag(PointerEvent pointer)
    {
        _dragging = true;
        _swing = 0;
        _needSearchNearestElement = true;
    }

    void IEndDragReceiver.OnEndDrag(PointerEvent pointer)
    {
        _dragging = false;
        _dragEndFrame = Time.Frame;
    }

    /// <summary>The end of a drag over the row counts as a click too.</summary>
    void IClickReceiver.OnPointerClick(PointerEvent pointer)
    {
        if (_dragEndFrame != Time.Frame && scrollingElements.Find(card => card.Contains(pointer.Position)) is { } pressed)
            GoToElement(pressed, false);
    }

    void IWheelReceiver.OnWheel(float steps)
    {
        if (Mouse.Notches != 0)
            Step(-Mouse.Notches);
    }
}
