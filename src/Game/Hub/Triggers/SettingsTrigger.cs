namespace Korvath;

/// <summary>The corner of the hub where the settings are. Inside it the HUD has a button for them.</summary>
public class SettingsTrigger : AbstractZoneTrigger
{
    /// <summary>The settings that are open were opened here.</summary>
    public static bool isShoping { get; private set; }

    public static SettingsTrigger? Instance => SceneInstance<SettingsTrigger>.Get();

    public override void OpenWindow()
    {
        base.OpenWindow();
        isShoping = true;
        _playerData.IsSettingsOpened.Value = true;
        if (!UIManager.SettingsWindow().Exists())
            CloseWindow();
        SettingsTutorialZone.Instance.OrNone()?.SetZoneTriggered();
        ReportUse();
    }

    public override void CloseWindow()
    {
        UIManager.CloseWindow("SettingsWindow");
        base.CloseWindow();
        isShoping = false;
    }

    protected override void OnStartCustomAction()
    {
        if (_guiManager is { } hud)
            hud.showSettingsButton = false;
        if (_playerData.IsSettingsOpened.Value)
            SettingsTutorialZone.Instance.OrNone()?.SetZoneTriggered();
    }

    protected override async void OnTriggerEnterCustomAction()
    {
        await Introduce(SettingsTutorialZone.Instance, MultiLanguages.FREE_TUTORIAL_SETTINGS);
        if (!inTrigger || _guiManager is not { } hud)
            return;
        hud.showSettingsButton = true;
        hud.settingsButton.button.OrNone()?.onClick.RemoveAll();
        hud.settingsButton.button.OrNone()?.onClick.Add(OpenWindow);
        if (!IsShoping())
            hud.ShowGUI();
    }

    protected override void OnTriggerExitCustomAction()
    {
        base.OnTriggerExitCustomAction();
        if (_guiManager is { } hud)
            hud.showSettingsButton = false;
    }

    protected override bool IsShoping() => isShoping;

    protected override void ShopDestroyAction() => isShoping = false;

    protected override string GetTutorialZoneKey() => "Settings";
}
