namespace Korvath;

/// <summary>The corner of the hub where the settings are.</summary>
public class SettingsTrigger : AbstractShopTrigger
{
    /// <summary>The settings that are open were opened here.</summary>
    public static bool isShoping => Instance.OrNone()?.IsShoping() == true;

    public static SettingsTrigger? Instance => SceneInstance<SettingsTrigger>.Get();

    protected override string ShopTag => "SettingsWindow";

    public override void OpenWindow()
    {
        _playerData.IsSettingsOpened.Value = true;
        base.OpenWindow();
        SettingsTutorialZone.Instance.OrNone()?.SetZoneTriggered();
        ReportUse();
    }

    protected override AbstractDialog? OpenShop() => UIManager.SettingsWindow();

    protected override GameGUIManager.SimpleButtonView ButtonOf(GameGUIManager hud) => hud.settingsButton;

    protected override void Offer(GameGUIManager hud, bool isOffered) => hud.showSettingsButton = isOffered;

    protected override Task Introduce() => Introduce(SettingsTutorialZone.Instance, MultiLanguages.FREE_TUTORIAL_SETTINGS);

    protected override void OnStartCustomAction()
    {
        base.OnStartCustomAction();
        if (_playerData.IsSettingsOpened.Value)
            SettingsTutorialZone.Instance.OrNone()?.SetZoneTriggered();
    }

    protected override string GetTutorialZoneKey() => "Settings";
}
