namespace Korvath;

/// <summary>Spare: windows report themselves what matters, by <see cref="UniversalEventManager"/>. Reports clicks on an element by its name.</summary>
public class ClickEventSender : Component, IClickReceiver
{
    public static readonly BindableEvent<string> onClick = new();

    /// <summary>The enabled ones.</summary>
    public static readonly List<ClickEventSender> all = [];

    public string objectNameId = "";

    /// <summary>Only clicks that the button accepts count, instead of any on the element.</summary>
    public bool buttonClick;

    [Optional, OnSameElement] public Button button;

    void IClickReceiver.OnPointerClick(PointerEvent pointer)
    {
        if (!buttonClick)
            Send();
    }

    protected override void OnEnabled()
    {
        all.Add(this);
        if (buttonClick)
            button.OrNone()?.Clicked.Add(Send);
    }

    protected override void OnDisabled()
    {
        button.OrNone()?.Clicked.Remove(Send);
        all.Remove(this);
    }

    private void Send() => onClick.Raise(objectNameId);
}
