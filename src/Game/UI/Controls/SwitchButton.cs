namespace Korvath;

/// <summary>On or off.</summary>
public class SwitchButton : Component
{
    /// <summary>Raised when the player switches it.</summary>
    public BindableEvent<bool> onStateChanged = new();

    [OnSameElement] public Image switchImage;
    [SpriteKey] public string onSpriteName = "switch_on";
    [SpriteKey] public string offSpriteName = "switch_off";
    public bool onOffInverted;
    [OnSameElement] public Button button;

    private bool _state;

    /// <summary>Sets the state without telling anybody.</summary>
    public void Init(bool state)
    {
        _state = state;
        switchImage.SpriteName = state != onOffInverted ? onSpriteName : offSpriteName;
    }

    protected override void OnStarted() => button.Clicked.Add(Toggle);

    private void Toggle()
    {
        Init(!_state);
        onStateChanged.Raise(_state);
    }
}
