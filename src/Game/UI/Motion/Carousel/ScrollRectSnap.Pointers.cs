namespace Korvath;

// A drag moves the row, a click brings a card to the centre, a notch of the wheel moves one card.
public partial class ScrollRectSnap : IBeginDragReceiver, IEndDragReceiver, IClickReceiver, IWheelReceiver
{
    private int _dragEndFrame = -1;
    private float _wheelWay;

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

    /// <summary>Fine wheels and touchpads turn by parts of a notch.</summary>
    void IWheelReceiver.OnWheel(float steps)
    {
        _wheelWay -= steps;
        var cards = (int)_wheelWay;
        _wheelWay -= cards;
        if (cards != 0)
            Step(cards);
    }
}
