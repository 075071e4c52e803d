namespace Korvath;

/// <summary>The place before the gift machine.</summary>
public class LuckyWheelTrigger : AbstractShopTrigger
{
    public static LuckyWheelTrigger? Instance => SceneInstance<LuckyWheelTrigger>.Get();

    protected override string ShopTag => nameof(LuckyWheelWindow);

    public override bool CanNotTriggerEnter() => _tutorialManager is { IsAnyTutorialNow: true } tutorials && !tutorials.IsActiveNow<MainTutorialPart2>();

    public override void OpenWindow()
    {
        _playerData.IsLuckyWheelOpened.Value = true;
        base.OpenWindow();
        LuckyWheelTutorialZone.Instance.OrNone()?.SetZoneTriggered();
        ReportUse();
    }

    protected override AbstractDialog? OpenShop() => UIManager.LuckyWheelWindow();

    protected override GameGUIManager.SimpleButtonView ButtonOf(GameGUIManager hud) => hud.giftButton;

    protected override void Offer(GameGUIManager hud, bool isOffered) => hud.showGiftButton = isOffered;

    protected override Task Introduce() => Introduce(LuckyWheelTutorialZone.Instance, MultiLanguages.FREE_TUTORIAL_LUCKY_WHEEL);

    protected override void OnStartCustomAction()
    {
        base.OnStartCustomAction();
        if (_playerData.IsLuckyWheelOpened.Value)
            LuckyWheelTutorialZone.Instance.OrNone()?.SetZoneTriggered();
    }

    protected override string GetTutorialZoneKey() => "LuckyWheel";
}
