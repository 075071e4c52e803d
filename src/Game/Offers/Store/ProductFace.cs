namespace Korvath;

/// <summary>How a product is shown where nobody holds its pack.</summary>
public readonly record struct ProductFace(string Icon, string Name)
{
    /// <summary>Sold from the pass itself. "Level 2" alone would read like one of the map.</summary>
    private static ProductFace OfPass =>
        new("pass/pass", Localization.Labelled(MultiLanguages.BATTLE_PASS, $"{MultiLanguages.LEVEL} {PlayerDataManager.Data.BattlePass.Level + 1}"));

    public static ProductFace Of(string product)
    {
        var type = Resources.Asset<StoreCatalogue>("StoreCatalogue")?.Find(product)?.type ?? IAPConstantType.NoProduct;
        if (Resources.AllAssets<InAppAbstractData>().FirstOrDefault(pack => pack.IsSoldAs(type)) is { } pack)
            return new ProductFace(pack.productIconSpriteName, pack is InAppMoneyData money ? money.GetTitle(IAPManager.Instance.OrNone()?.PromisedMoney ?? 0) : pack.Title);
        if (Resources.AllAssets<AbstractOfferData>().FirstOrDefault(offer => offer.IsSoldAs(type)) is { } offer)
            return new ProductFace(offer.offerIconSpriteName, offer.Title);
        return type == IAPConstantType.BattlePass_Level ? OfPass : new ProductFace("", product);
    }
}
