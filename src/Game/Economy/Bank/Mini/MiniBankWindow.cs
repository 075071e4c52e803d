namespace Korvath;

/// <summary>The bank where a run rests: money of the store, and coins for money.</summary>
public class MiniBankWindow : AbstractPackWindow
{
    private const int SampleMoney = 5000;

    public MoneyInAppsList moneyInappsDataList;
    public List<BankRCoinData> coinDatas = [];
    public BankMoneyViewItem moneyCard;
    public BankRCoinViewItem coinCard;

    public static MiniBankWindow? Instance => SceneInstance<MiniBankWindow>.Get();

    /// <summary>Shown first. Set it before the cards are made in the next frame.</summary>
    public BankItemCategory StartCategory { get; set; } = BankItemCategory.Money;

    public override void ShowSample() => PlayerLocalDataController.Instance.SharedPlayerMoneyTemp.Value = SampleMoney;

    protected override int MakeCards()
    {
        foreach (var pack in moneyInappsDataList.inAppsList)
            Add(moneyCard, BankItemCategory.Money).Init(pack);
        foreach (var pack in coinDatas)
            Add(coinCard, BankItemCategory.RCoin).Init(pack);
        return Math.Max(0, currentItems.TakeWhile(card => ((AbstractBankViewItem)card).category != StartCategory).Count() % Math.Max(1, currentItems.Count));
    }

    protected override void Buy(AbstractBankViewItem card)
    {
        base.Buy(card);
        if (card.FreePack is null)
            UniversalEventManager.Instance.OrNone()?.AddEvent(card is BankRCoinViewItem
                ? $"RogueLike: MiniBase.Bank.CoinPack{_selectedItemID}.Success"
                : $"RogueLike: MiniBase.Bank.MoneyPack{_selectedItemID}.ButtonClick");
    }
}
