namespace Korvath;

/// <summary>Weapons, gears and money for somebody who wants to skip some evenings. Sold once.</summary>
public class SuperPackOfferData : AbstractOfferData
{
    public override string Title => MultiLanguages.SUPER_PACK;

    public bool IsPurchased => PlayerLocalDataController.Instance.IsSuperPackOfferPurchased.Value;

    /// <summary>Gives all of it the first time, later only what lasts and was lost. The caller saves.</summary>
    public void CompletePurchase(bool firstPurchase)
    {
        GiveContents(firstPurchase);
        PlayerLocalDataController.Instance.IsSuperPackOfferPurchased.Value = true;
        GameGUIManager.Instance.OrNone()?.UpdateShops();
        ReportPurchase("ItemPacks", "SuperPack");
    }
}
