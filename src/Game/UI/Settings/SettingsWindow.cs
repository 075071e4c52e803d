namespace Korvath;

/// <summary>The player's settings. Every control acts and is stored while it is moved; nothing is confirmed or taken back.</summary>
public partial class SettingsWindow : AbstractDialog
{
    public GameObject sensitivityRoot;
    public Slider sensitivitySlider;
    public Slider musicSlider;
    public Slider sfxSlider;
    public GameObject languageRoot;
    public Dropdown languageDropdown;
    public GameObject vibrationRoot;
    public SwitchButton vibrationButton;
    public SwitchButton aimAssistanceButton;
    public SwitchButton autoshootButton;
    public ButtonItem setupInterfaceButton = new();
    public Button keysButton;
    public ButtonItem writeDeveloperButton = new();
    public ButtonItem termsOfUseButton = new();
    public ButtonItem privatePolicyButton = new();
    public ButtonItem mainMenuButton = new();
    public Button closeButton;

    public static bool IsActive { get; private set; }

    public static bool IsMenuScene => Host.Current.Scenes.Active.Name == PlayerDataManager.MenuScene;

    private static bool IsInCamp => GameplayManager.Instance.OrNone()?.mission.OrNone() is RoguelikeBaseMission;

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    protected override void OnStarted()
    {
        IsActive = true;
        UIManager.MainMenu?.SetActive(false);
        UpdateAuthSettings();
        InitLanguageSettings();
        InitQualitySettings();
        InitTargetFPSSettings();
        InitFullScreen();
        InitSensitivitySlider();
        InitVolumes();
        InitSwitch(vibrationButton, Store.vibration);
        InitSwitch(aimAssistanceButton, Store.aimAssistance);
        InitSwitch(autoshootButton, Store.autoshoot);
        setupInterfaceButton.AddClickListener(static () => UIManager.CustomControlsWindow());
        keysButton.Clicked.Add(static () => UIManager.KeysWindow());
        writeDeveloperButton.AddClickListener(OnClickWriteDeveloper);
        termsOfUseButton.AddClickListener(AppUtilities.OpenTermsOfUseLink);
        privatePolicyButton.AddClickListener(AppUtilities.OpenPrivacyPolicyLink);
        mainMenuButton.SetActive(!IsMenuScene);
        mainMenuButton.AddClickListener(OnClickMainMenu);
        Tell("Settings: OpenWindow");
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent("Settings_Open");
        Localization.Instance.OnLanguageChanged.Add(InitQualitySettings);
        PlayerDataManager.OnLoaded += UpdateAuthSettings;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        IsActive = false;
        PlayerDataManager.OnLoaded -= UpdateAuthSettings;
        Localization.Instance.OnLanguageChanged.Remove(InitQualitySettings);
    }

    private static void Tell(string name) => UniversalEventManager.Instance.OrNone()?.AddEvent(name);

    /// <summary>Back to where the window was opened from.</summary>
    public override void Close()
    {
        if (SettingsTrigger.isShoping && SettingsTrigger.Instance is { } corner)
            corner.CloseWindow();
        else if (GameGUIManager.Instance is { } hud)
            hud.CloseSettingsWindow();
        else
            base.Close();
        UIManager.MainMenu?.SetActive(true);
    }

    private void InitLanguageSettings() => Offer(languageDropdown, MultiLanguages.GetLanguages(), MultiLanguages.GetLanguage(), MultiLanguages.SetLanguage);

    private void InitSensitivitySlider()
    {
        sensitivitySlider.Value = Store.touchInpuSensitivity.Value;
        sensitivitySlider.Changed.Add(static value => Store.touchInpuSensitivity.Value = value);
    }

    private void InitVolumes()
    {
        InitVolumeSlider(sfxSlider, Store.sfxVolume, static sound => sound.sfxBus);
        InitVolumeSlider(musicSlider, Store.musicVolume, static sound => sound.musicBus);
    }

    private static void InitVolumeSlider(Slider slider, Storage.EventStoredFloat volume, Func<MediaManager, SoundBus?> bus)
    {
        slider.Value = volume.Value;
        slider.Changed.Add(value =>
        {
            if (MediaManager.Instance is { } sound)
                sound.SetVolume(bus(sound), value);
            volume.Value = value;
        });
    }

    private static void InitSwitch(SwitchButton button, Storage.StoredBool setting)
    {
        button.Init(setting.Value);
        button.onStateChanged.Add(state => setting.Value = state);
    }

    private static void OnClickWriteDeveloper()
    {
        AppUtilities.OpenEmailUsLink();
        Tell("Feedback: Menu.ButtonClick");
    }

    /// <summary>Leaving a level is like closing the program: what was found there since the last checkpoint is lost.
    /// A run waits, but at the entrance of its place; who isn't told believes it lost with all that he has won in it. In a camp nothing is lost:
    /// whatever he does there is kept at once. Nor is it in a won place. A wave that goes on is always lost, and a finger slips easily in a fight.</summary>
    private static void OnClickMainMenu()
    {
        GameplayManager.Instance.OrNone()?.mission.OrNone()?.KeepLaterFinds();
        if (RoguelikeManager.IsRoguelikeNow)
            UIManager.PopupWindow("ARE_YOU_SURE", GetWordOfRun(), GoToMainMenu, null);
        else if (!GameplayManager.IsPlayerOnBase() && GameplayManager.Instance.OrNone() is { HasUnkeptLoot: true })
            UIManager.PopupWindow("ARE_YOU_SURE", MultiLanguages.UNSAVED_ITEMS_WILL_BE_LOST, GoToMainMenu, null);
        else if (GameplayManager.Instance.OrNone()?.mission.OrNone()?.isWaveActive == true)
            UIManager.PopupWindow("MAIN_MENU", MultiLanguages.ARE_YOU_SURE, "YES", "NO", GoToMainMenu, null);
        else
            GoToMainMenu();
    }

    private static string GetWordOfRun() =>
        IsInCamp ? MultiLanguages.ROGUELIKE_LEAVE_CAMP : RoguelikeManager.IsPlaceWon ? MultiLanguages.ROGUELIKE_LEAVE_WON : MultiLanguages.ROGUELIKE_LEAVE;

    /// <summary>A medkit that he has used is gone, and one that he has taken stays his, as after a death.</summary>
    private static void GoToMainMenu()
    {
        RoguelikeManager.KeepWonPlace();
        DailyLoan.End(); // what he was lent would go from the menu to the cloud
        PlayerDataManager.SaveAtOnce();
        LoadingScene.Instance.OrNone()?.LoadScene(PlayerDataManager.MenuScene, needAd: true);
    }
}
