namespace Korvath;

/// <summary>A pack of money.</summary>
public class BankMoneyViewItem : AbstractBankViewItem
{
    /// <summary>What is in it besides, the first time, by an offer or during the big sale.</summary>
    public GameObject bonusTextRoot;
    public Text bonusCountText;

    /// <summary>How much more one gets for each dollar.</summary>
    public GameObject profitTextRoot;
    public Text profitText;

    private InAppMoneyData? currentData;

    public override InAppAbstractData? FreePack => currentData is { isAdvertisementPurchase: true } ? currentData : null;

    protected override bool IsItemForSale => currentData?.IsCheaper == true;

    protected override bool HasSaleBorder => base.HasSaleBorder || currentData?.IsMultiplied == true;

    public void Init(InAppMoneyData pack)
    {
        currentData = pack;
        UpdateView();
    }

    public override void UpdateView()
    {
        if (currentData is not { } pack)
            return;
        Show(pack.productIconSpriteName, AppUtilities.FormatMoneyToString(pack.GetMoneyCountForTitle()));
        var bonus = pack.Bonus + pack.HotBonus;
        bonusTextRoot.SetActive(bonus > 0);
        bonusCountText.Content = $"+ {AppUtilities.FormatMoneyToString(bonus)} {MultiLanguages.BONUS}";
        profitTextRoot.SetActive(pack.hasProfit);
        profitText.Content = pack.GetProfitText();
    }

    public override PackDeal GetDeal() => currentData?.GetDeal() ?? default;

    public override void Buy() => currentData?.MakePurchase();
}
