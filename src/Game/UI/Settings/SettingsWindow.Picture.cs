namespace Korvath;

/// <summary>Picture quality, frame rate and full screen.</summary>
public partial class SettingsWindow
{
    private static readonly string[] QualityNames = ["LOW", "MID", "HIGH"];
    private static readonly string[] FrameRateNames = ["30", "60"];

    public GameObject qualityRoot;
    public Dropdown qualityDropdown;
    public GameObject targetFpsRoot;
    public Dropdown targetFpsDropdown;
    public GameObject fullScreenRoot;
    public SwitchButton fullScreenButton;

    private static GameSettingsData? Choices => CustomQualityManager.Instance.OrNone()?.gameSettings;

    /// <summary>Again after each change of the language: the levels have names.</summary>
    private void InitQualitySettings()
    {
        qualityRoot.SetActive(Choices is not null);
        if (Choices is not { } choices)
            return;
        var names = choices.customQualitySettings.ConvertAll(static level => Localization.Instance.GetTextByKey(level.localizationKey) ?? level.localizationKey);
        Offer(qualityDropdown, names, Store.GraphicQualityLevel.Value, static level =>
        {
            CustomQualityManager.Instance!.SetQualityLevel(level);
            TellChoice("Settings: Quality.", "Settings_Quality", QualityNames.ElementAtOrDefault(level) ?? "");
        });
    }

    private void InitTargetFPSSettings()
    {
        targetFpsRoot.SetActive(Choices is not null);
        if (Choices is not { } choices)
            return;
        var names = choices.targetFpsSettings.ConvertAll(static rate => rate.fameRateString);
        Offer(targetFpsDropdown, names, Store.TargetFpsLevel.Value, static level =>
        {
            CustomQualityManager.Instance!.SetTargetFPSLevel(level);
            TellChoice("Target FPS: ", "Settings_FPS", FrameRateNames.ElementAtOrDefault(level) ?? "");
        });
    }

    private void InitFullScreen()
    {
        fullScreenRoot.SetActive(Screen.CanBeFilled);
        fullScreenButton.onStateChanged.Add(fills =>
        {
            PadCursor.StayOn(fullScreenButton.button); // the window grows, and it would point at another setting
            Screen.IsFilled = fills;
        });
    }

    /// <summary>Shows whether the screen is really filled: a key switches it, too, and some screens refuse.</summary>
    protected override void OnUpdate() => fullScreenButton.Init(Screen.IsFilled);

    /// <summary>A stored choice beyond the table shows as the last one.</summary>
    private static void Offer(Dropdown dropdown, IEnumerable<string> names, int chosen, Action<int> choose)
    {
        dropdown.SetOptions(names);
        dropdown.SetValueSilently(chosen);
        dropdown.Changed.RemoveAll();
        dropdown.Changed.Add(choose);
        dropdown.Changed.Add(_ => PadCursor.StayOn(dropdown)); // the list lay over other settings, and it would point at one of them
    }

    private static void TellChoice(string trackerEvent, string cloudEvent, string name)
    {
        Tell(trackerEvent + name);
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent(cloudEvent, "Value", name);
    }
}
