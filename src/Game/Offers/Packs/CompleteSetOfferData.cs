namespace Korvath;

/// <summary>A set of weapons, looks and supplies that is sold once.</summary>
public class CompleteSetOfferData : AbstractOfferData
{
    /// <summary>Under it the set's marks and its discount are kept.</summary>
    public int id;

    [TextKey] public string localizationKey = "";

    /// <summary>Money beside the contents.</summary>
    public bool hasBonusMoney;
    public int bonusMoneyCount;

    public IAPConstantType bigSaleProductConstant;

    public override string Title => Localization.Instance.GetTextByKey(localizationKey) ?? "";

    public int BonusMoney => hasBonusMoney ? bonusMoneyCount : 0;

    public bool IsPurchased => PlayerLocalDataController.Instance.IsCompleteSetPurchased(id);

    /// <summary>The big sale makes it cheaper now.</summary>
    public bool IsInBigSale => AppConfigManager.Instance.OrNone() is { } sales && sales.IsBigSaleNow()
        && sales.IsItemInSale(AppConfigDiscountArrayType.CompletePacks, id) && bigSaleProductConstant != IAPConstantType.NoProduct;

    public override bool IsSoldAs(IAPConstantType product) =>
        base.IsSoldAs(product) || product != IAPConstantType.NoProduct && product == bigSaleProductConstant;

    public void MakePurchase() => IAPManager.Instance.OrNone()?.Buy(IsInBigSale ? bigSaleProductConstant : productConstant);

    /// <summary>Gives all of it the first time, later only what lasts and was lost. The caller saves.</summary>
    public void CompletePurchase(bool firstPurchase)
    {
        GiveContents(firstPurchase);
        if (firstPurchase && BonusMoney > 0)
        {
            PlayerDataManager.Data.Money += BonusMoney;
            IAPManager.Instance.OrNone()?.Note([OfferInfoLine.OfMoney(BonusMoney)]);
        }
        PlayerLocalDataController.Instance.SetCompleteSetPurchased(id, true);
        GameGUIManager.Instance.OrNone()?.UpdateShops();
        ReportPurchase(BankWindow.Instance.OrNone()?.IsHotItemActive() == true ? "Hot" : "ItemPacks", GetPackNameForStatistics());
    }

    public string GetPackNameForStatistics() => id switch
    {
        1 => "StarterPack",
        2 => "MasterPack",
        3 => "ProPack",
        _ => "",
    };
}
