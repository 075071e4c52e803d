using Engine.Scenes;

namespace Engine.Interface;

public class Button : Control, IClickReceiver
{
    public BindableEvent Clicked { get; } = new();

    /// <summary>A click raised by code; an unusable or hidden button ignores it.</summary>
    public void Click()
    {
        if (Interactable && IsActiveAndEnabled && !IsDoomed)
            Clicked.Raise();
    }

    void IClickReceiver.OnPointerClick(PointerEvent pointer) => Click();
}
