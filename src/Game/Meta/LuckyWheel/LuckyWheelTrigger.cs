using Korvath.Storage;

namespace Korvath;

/// <summary>The place before the gift machine.</summary>
public class LuckyWheelTrigger : IntroducedShopTrigger
{
    public static LuckyWheelTrigger? Instance => SceneInstance<LuckyWheelTrigger>.Get();

    protected override string ShopTag => nameof(LuckyWheelWindow);

    protected override AbstractTutorialZone? QuestionMark => LuckyWheelTutorialZone.Instance;

    protected override string Explanation => MultiLanguages.FREE_TUTORIAL_LUCKY_WHEEL;

    protected override StoredBool WasUsed => _playerData.IsLuckyWheelOpened;

    public override bool CanNotTriggerEnter() => _tutorialManager is { IsAnyTutorialNow: true } tutorials && !tutorials.IsActiveNow<MainTutorialPart2>();

    protected override AbstractDialog? OpenShop() => UIManager.LuckyWheelWindow();

    protected override GameGUIManager.SimpleButtonView ButtonOf(GameGUIManager hud) => hud.giftButton;

    protected override void Offer(GameGUIManager hud, bool isOffered) => hud.showGiftButton = isOffered;

    protected override string GetTutorialZoneKey() => "LuckyWheel";
}
