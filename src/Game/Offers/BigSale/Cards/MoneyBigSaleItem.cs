namespace Korvath;

/// <summary>A pack of money, or the free one.</summary>
public class MoneyBigSaleItem : AbstractBigSaleItem
{
    /// <summary>What is in it besides.</summary>
    public GameObject moneyBonusRoot;
    public Text moneyBonusText;

    private InAppMoneyData _pack = null!; // each card gets one at once

    protected override string SpriteName => _pack.productIconSpriteName;

    protected override string Title => AppUtilities.FormatMoneyToString(_pack.GetMoneyCountForTitle());

    protected override int SecondsLeft => _pack.isAdvertisementPurchase ? Math.Max(0, (int)_pack.SecondsLeft) : 0;

    public void Init(InAppMoneyData pack)
    {
        _pack = pack;
        UpdateView();
    }

    public override void UpdateView()
    {
        base.UpdateView();
        moneyBonusRoot.SetActive(_pack.Bonus > 0);
        moneyBonusText.Content = $"+ {AppUtilities.FormatMoneyToString(_pack.Bonus)} {MultiLanguages.BONUS}";
    }

    /// <summary>The free pack needs no store.</summary>
    protected override PackDeal GetDeal() => !_pack.isAdvertisementPurchase
        ? PackDeal.Of(_pack.saleProductConstant, _pack.productConstant, AppConfigManager.Instance.OrNone()?.GetDiscount(AppConfigDiscountArrayType.Bank, _pack.id) ?? 0)
        : new PackDeal(SecondsLeft > 0 ? AppUtilities.GetTimeLeft(SecondsLeft) : Localization.Capitals(MultiLanguages.FREE_AD)) { IsExchange = true, IsAffordable = SecondsLeft < 1 };

    protected override void BuyItem()
    {
        _pack.MakePurchase(isSale: true);
        if (_pack.isAdvertisementPurchase || UniversalEventManager.Instance is not { } events)
            return;
        Report("MoneyPacks", $"MoneyPack{_pack.id}");
        events.LogCloudEvent("MoneyPacks_Button_Click", "ID", $"{_pack.id}");
        events.LogCloudEvent("MoneyPacks_Button_Click");
    }
}
