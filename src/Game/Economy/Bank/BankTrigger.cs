namespace Korvath;

/// <summary>The place before the bank's counter. Its window also opens from the counters of the HUD, over other shops too.</summary>
public class BankTrigger : AbstractShopTrigger
{
    public static BankTrigger? Instance => SceneInstance<BankTrigger>.Get();

    protected override string ShopTag => nameof(BankWindow);

    /// <summary>The shop below keeps the screen.</summary>
    protected override bool KeepsHudAway => AbstractDialog.all.Exists(static window => window is AbstractShopWindow and not BankWindow);

    public override void OpenWindow()
    {
        base.OpenWindow();
        _playerData.IsMoneyShopOpened.Value = true;
        BankTutorialZone.Instance.OrNone()?.SetZoneTriggered();
        ReportUse();
    }

    protected override AbstractDialog? OpenShop() => UIManager.BankWindow();

    protected override Task Introduce() => Introduce(BankTutorialZone.Instance, MultiLanguages.FREE_TUTORIAL_BANK);

    protected override void OnStartCustomAction()
    {
        base.OnStartCustomAction();
        if (_playerData.IsMoneyShopOpened.Value)
            BankTutorialZone.Instance.OrNone()?.SetZoneTriggered();
    }

    protected override string GetTutorialZoneKey() => "Bank";
}
