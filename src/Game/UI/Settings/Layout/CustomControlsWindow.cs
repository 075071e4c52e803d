namespace Korvath;

/// <summary>Where the player arranges his control buttons. Every change is stored at once; there is nothing to cancel.</summary>
public class CustomControlsWindow : AbstractDialog
{
    private const float SelectorSize = 1.1f;
    private const float PaleHand = 0.3f;

    /// <summary>A new layout was confirmed: whatever follows it reads it anew.</summary>
    public static readonly BindableEvent onUpdateView = new();

    public List<CustomizableButton> customizableButtons = [];

    /// <summary>Selected first.</summary>
    public CustomizableButton defaultButton;

    /// <summary>Selected first while the weapon in hand fires by itself: then there are no fire buttons.</summary>
    public CustomizableButton defaultButtonIfAutoshoot;

    public RectTransform selector;
    public Button resetButton;
    public Button doneButton;
    public Slider sizeSlider;
    public Slider opacitySlider;
    public AlphaGroup leftHandCG;
    public AlphaGroup rightHandCG;
    public SwitchButton leftRightHandSwitch;

    /// <summary>The halves for stick and look pad, mirrored for the left hand. The buttons have places of their own for it.</summary>
    public Transform leftRightHandArea;

    public SwitchButton additionalShootButtonSwitch;
    public GameObject additionalShootButton;
    public GameObject shotButtonsRoot;
    public GameSettingsData gameSettingsData;

    private CustomizableButton _selectedButton;
    private bool _canUpdateButton;

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    private CustomizableButton FirstButton => GameGUIManager.IsFireAutomatic ? defaultButtonIfAutoshoot : defaultButton;

    /// <summary>Makes the present defaults of all buttons those of the game.</summary>
    public void SaveButtonsDefaultsToGameSettingsData() => customizableButtons.ForEach(gameSettingsData.SaveButtonDefaults);

    // The player's controls stay as they are: the settings, which are open before and after this window, hold him.

    protected override void OnEnabled() => CustomizableButton.onButtonSelect.Add(OnButtonSelected);

    protected override void OnDisabled() => CustomizableButton.onButtonSelect.Remove(OnButtonSelected);

    protected override void OnStarted()
    {
        UIManager.CloseWindow("SettingsWindow");
        shotButtonsRoot.SetActive(!GameGUIManager.IsFireAutomatic);
        OnButtonSelected(FirstButton);
        sizeSlider.Changed.Add(OnSizeChanged);
        opacitySlider.Changed.Add(OnOpacityChanged);
        resetButton.Clicked.Add(OnReset);
        InitLeftRightHand();
        InitAdditionalShootButton();
        SendEvent("Open");
    }

    private static void SendEvent(string name)
    {
        UniversalEventManager.Instance.OrNone()?.AddEvent($"Settings: SetupInterface.{name}");
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent("Settings_SetupInterface", "Event", name);
    }

    private void OnButtonSelected(CustomizableButton button)
    {
        _selectedButton = button;
        UpdateView();
    }

    private void UpdateView()
    {
        _selectedButton.Init();
        UpdateSliders();
        UpdateSelector();
    }

    /// <summary>A slider reports what code sets too, and cuts it to its range: none of that may reach the button.</summary>
    private void UpdateSliders()
    {
        _canUpdateButton = false;
        Fill(sizeSlider, _selectedButton.minMaxSize, _selectedButton.GetSize());
        Fill(opacitySlider, _selectedButton.minMaxOpacity, _selectedButton.GetOpacity());
        _canUpdateButton = true;
    }

    private static void Fill(Slider slider, Vector2 range, float value) => (slider.From, slider.To, slider.Value) = (range.X, range.Y, value);

    private static void Fill(SwitchButton button, bool isOn, Action<bool> onSwitched)
    {
        button.onStateChanged.RemoveAll();
        button.onStateChanged.Add(onSwitched);
        button.Init(isOn);
    }

    private void UpdateSelector()
    {
        selector.SetParent(_selectedButton.Transform, keepWorld: false);
        selector.LocalPosition = Vector3.Zero;
        selector.Size = _selectedButton.rectTransform.Size * SelectorSize;
    }

    private void OnSizeChanged(float size)
    {
        if (!_canUpdateButton)
            return;
        _selectedButton.UpdateSize(size);
        UpdateSliders();
        UpdateSelector();
    }

    private void OnOpacityChanged(float opacity)
    {
        if (_canUpdateButton)
            _selectedButton.UpdateOpacity(opacity);
    }

    private void InitLeftRightHand()
    {
        var isLeft = Store.IsLeftHandControls.Value;
        Fill(leftRightHandSwitch, isLeft, OnLeftRightHandSwitched);
        UpdateLeftRightView(isLeft);
    }

    private void UpdateLeftRightView(bool isLeft)
    {
        leftRightHandArea.LocalScale = new Vector3(isLeft ? -1 : 1, 1, 1);
        leftHandCG.Alpha = isLeft ? 1 : PaleHand;
        rightHandCG.Alpha = isLeft ? PaleHand : 1;
    }

    private void OnLeftRightHandSwitched(bool isLeft)
    {
        UpdateLeftRightView(isLeft);
        ResetButtons(rightHandDefaults: !isLeft);
        Store.IsLeftHandControls.Value = isLeft;
    }

    private void ResetButtons(bool rightHandDefaults)
    {
        _selectedButton = FirstButton;
        customizableButtons.ForEach(button => button.Reset(rightHandDefaults));
        UpdateSliders();
        UpdateSelector();
    }

    private void InitAdditionalShootButton()
    {
        var isEnabled = Store.HasAdditionalShootButton.Value;
        Fill(additionalShootButtonSwitch, isEnabled, OnAdditionalShootButtonSwitched);
        UpdateAdditionalShootButtonView(isEnabled);
    }

    private void UpdateAdditionalShootButtonView(bool isEnabled)
    {
        additionalShootButton.SetActive(isEnabled);
        if (!isEnabled && _selectedButton.GameObject == additionalShootButton)
            OnButtonSelected(FirstButton);
    }

    private void OnAdditionalShootButtonSwitched(bool isEnabled)
    {
        UpdateAdditionalShootButtonView(isEnabled);
        if (isEnabled && additionalShootButton.GetComponent<CustomizableButton>() is { } button)
            button.UpdateSize(button.GetSize()); // gives way: another may have been put there meanwhile
        Store.HasAdditionalShootButton.Value = isEnabled;
    }

    private void OnReset()
    {
        Store.IsLeftHandControls.Value = false;
        Store.HasAdditionalShootButton.Value = false;
        InitLeftRightHand();
        InitAdditionalShootButton();
        ResetButtons(rightHandDefaults: true);
        SendEvent("Reset");
    }

    public override void Close()
    {
        SendEvent("Done");
        onUpdateView.Raise();
        UIManager.SettingsWindow();
        base.Close();
    }
}
