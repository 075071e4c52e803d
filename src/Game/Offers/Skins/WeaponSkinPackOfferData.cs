namespace Korvath;

/// <summary>Exclusive looks that are sold together, once.</summary>
public class WeaponSkinPackOfferData : AbstractOfferData
{
    /// <summary>From 1 on. Under it the pack's mark and its discount are kept.</summary>
    public int id;

    [TextKey] public string localizationKey = "";

    public override string Title => $"{MultiLanguages.SKIN_PACK} {Localization.Quoted(Name)}";

    /// <summary>Without the word for what it is.</summary>
    public string Name => Localization.Instance.GetTextByKey(localizationKey) ?? "";

    public bool IsPurchased => PlayerLocalDataController.Instance.IsWeaponSkinPackPurchased(id);

    /// <summary>The big sale makes it cheaper now.</summary>
    public bool IsInBigSale => hasSale && AppConfigManager.Instance.OrNone() is { } sales && sales.IsBigSaleNow()
        && sales.IsItemInSale(AppConfigDiscountArrayType.WeaponSkinPacks, id);

    public void MakePurchase(bool isSale) => IAPManager.Instance.OrNone()?.Buy(isSale ? saleProductConstant : productConstant);

    /// <summary>Gives all looks the first time, later those that were lost. The caller saves.</summary>
    public void CompletePurchase(bool firstPurchase)
    {
        GiveContents(firstPurchase);
        PlayerLocalDataController.Instance.SetWeaponSkinPackPurchased(id, true);
        GameGUIManager.Instance.OrNone()?.UpdateShops();
        ReportPurchase("ItemPacks", $"SkinPack{id}");
    }
}
