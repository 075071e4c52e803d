using Korvath.Storage;

namespace Korvath;

/// <summary>The place before the bank's counter. Its window also opens from the counters of the HUD, over other shops too.</summary>
public class BankTrigger : IntroducedShopTrigger
{
    public static BankTrigger? Instance => SceneInstance<BankTrigger>.Get();

    protected override string ShopTag => nameof(BankWindow);

    protected override AbstractTutorialZone? QuestionMark => BankTutorialZone.Instance;

    protected override string Explanation => MultiLanguages.FREE_TUTORIAL_BANK;

    protected override StoredBool WasUsed => _playerData.IsMoneyShopOpened;

    protected override AbstractDialog? OpenShop() => UIManager.BankWindow();

    protected override string GetTutorialZoneKey() => "Bank";
}
