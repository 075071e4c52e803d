namespace Korvath;

/// <summary>Coins for money of the run.</summary>
public class BankRCoinViewItem : AbstractBankViewItem
{
    private BankRCoinData? currentData;

    public void Init(BankRCoinData pack)
    {
        currentData = pack;
        UpdateView();
    }

    public override void UpdateView()
    {
        if (currentData is { } pack)
            Show(pack.productIconSpriteName, $"× {AppUtilities.FormatMoneyToString(pack.coinsCount)}");
    }

    public override PackDeal GetDeal() => currentData is { } pack
        ? new PackDeal(AppUtilities.FormatMoneyToString(pack.priceMoney)) { IsExchange = true, IsAffordable = pack.IsAffordable }
        : default;

    public override void Buy() => currentData?.OnCoinPurchase();
}
