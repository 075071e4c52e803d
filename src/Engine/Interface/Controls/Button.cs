using Engine.Content;
using Engine.Scenes;

namespace Engine.Interface;

public class Button : Control, IClickReceiver
{
    [Authored] private BindableEvent _clicked = new();

    public BindableEvent Clicked => _clicked;

    /// <summary>The text on it; none on a button with a picture alone.</summary>
    public Text? Caption => GameObject.GetComponentBelow<Text>(withHidden: true);

    /// <summary>A click raised by code; an unusable or hidden button ignores it.</summary>
    public void Click()
    {
        if (IsUsable)
            _clicked.Raise();
    }

    void IClickReceiver.OnPointerClick(PointerEvent pointer) => Click();
}
