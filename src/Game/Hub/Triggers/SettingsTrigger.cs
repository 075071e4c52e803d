using Korvath.Storage;

namespace Korvath;

/// <summary>The corner of the hub where the settings are.</summary>
public class SettingsTrigger : IntroducedShopTrigger
{
    /// <summary>The settings that are open were opened here.</summary>
    public static bool isShoping => Instance.OrNone()?.IsShoping() == true;

    public static SettingsTrigger? Instance => SceneInstance<SettingsTrigger>.Get();

    protected override string ShopTag => "SettingsWindow";

    protected override AbstractTutorialZone? QuestionMark => SettingsTutorialZone.Instance;

    protected override string Explanation => MultiLanguages.FREE_TUTORIAL_SETTINGS;

    protected override StoredBool WasUsed => _playerData.IsSettingsOpened;

    protected override AbstractDialog? OpenShop() => UIManager.SettingsWindow();

    protected override GameGUIManager.SimpleButtonView ButtonOf(GameGUIManager hud) => hud.settingsButton;

    protected override void Offer(GameGUIManager hud, bool isOffered) => hud.showSettingsButton = isOffered;

    protected override string GetTutorialZoneKey() => "Settings";
}
