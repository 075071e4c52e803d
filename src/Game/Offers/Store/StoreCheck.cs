namespace Korvath;

/// <summary>Packs that nobody could buy, that bring nothing or what another one holds, and discounts that say something else than the prices.</summary>
internal sealed class StoreCheck : IContentCheck
{
    private const string Config = "server/files.korvath.invalid/configs/1/app_config.json";

    /// <summary>Percent by which a discount may differ from the one that the prices give, since all prices end in 9.</summary>
    private const double Tolerance = 1;

    public void Check(ContentStore content)
    {
        if (content.Asset<StoreCatalogue>("StoreCatalogue") is not { } catalogue)
            return;
        var packs = content.AllAssets<InAppAbstractData>();
        var sets = content.AllAssets<CompleteSetOfferData>();
        var looks = content.AllAssets<WeaponSkinPackOfferData>();
        foreach (var pack in packs)
            if (!pack.isAdvertisementPurchase && FaultOf(catalogue, pack.productConstant, pack.hasSale ? pack.saleProductConstant : null, pack.saleDiscountPercent) is { } fault)
                content.Report(pack, fault);
        foreach (var set in sets)
            if (FaultOf(catalogue, set.productConstant, set.hasSale ? set.bigSaleProductConstant : null, set.saleDiscountPercent) is { } fault)
                content.Report(set, fault);
        foreach (var offer in looks.Concat<AbstractOfferData>(content.AllAssets<WeaponKitOfferData>()))
            if (FaultOf(catalogue, offer.productConstant, offer.hasSale ? offer.saleProductConstant : null, offer.saleDiscountPercent) is { } fault)
                content.Report(offer, fault);
        foreach (var pack in packs.Where(static pack => IsEmpty(pack)))
            content.Report(pack, "whoever buys it gets nothing: say how much it holds");
        foreach (var offer in content.AllAssets<AbstractOfferData>().Where(static offer => offer.productConstant != IAPConstantType.NoProduct && offer.contents.Count == 0))
            content.Report(offer, "contents: whoever buys it gets nothing");
        foreach (var item in content.AllAssets<OfferItemAsset>().Where(static item => item.IsCounted && item.count <= 0))
            content.Report(item, "count: a pack with it brings nothing");
        foreach (var item in content.AllAssets<OfferItemAsset>().Where(static item => item.IsAmmoClip()))
            content.Report(item, "ammunition is endless outside runs: a pack with it brings nothing");
        foreach (var product in catalogue.products)
            foreach (var fault in FaultsOf(product, catalogue, SellersOf(product.type, content)))
                content.Report(fault.Where, fault.Text);

        if (content.Find(Config) is not { } file || Json.Read<AppConfig>(File.ReadAllText(file)).androidConfig is not { } served)
            return;
        foreach (var item in served.arsenalDiscountArray)
            if (!content.AllAssets<WeaponItemData>().Any(weapon => weapon.itemID == item.id))
                content.Report(new ContentFault(Config, 1, $"arsenalDiscountArray: there is no weapon {item.id}"));
        Compare(content, nameof(ConfigItem.bankDiscountArray), served.bankDiscountArray, id => packs.FirstOrDefault(pack => pack.hasSale && pack.id == id)?.saleDiscountPercent);
        Compare(content, nameof(ConfigItem.completeSetDiscountArray), served.completeSetDiscountArray, id => sets.FirstOrDefault(set => set.hasSale && set.id == id)?.saleDiscountPercent);
        Compare(content, nameof(ConfigItem.weaponSkinPackDiscountArray), served.weaponSkinPackDiscountArray, id => looks.FirstOrDefault(pack => pack.hasSale && pack.id == id)?.saleDiscountPercent);
    }

    private static bool IsEmpty(InAppAbstractData pack) => pack switch
    {
        InAppMoneyData money => money is { moneyCount: <= 0, isAdvertisementPurchase: false },
        InAppPortalData portals => portals.Count <= 0,
        InAppTicketData tickets => tickets.ticketCount <= 0,
        _ => false,
    };

    private static DataAsset[] SellersOf(IAPConstantType product, ContentStore content) =>
        [.. content.AllAssets<InAppAbstractData>().Where(pack => pack.IsSoldAs(product)), .. content.AllAssets<AbstractOfferData>().Where(offer => offer.IsSoldAs(product))];

    private static IEnumerable<(DataAsset Where, string Text)> FaultsOf(StoreCatalogue.StoreItem product, StoreCatalogue catalogue, DataAsset[] sellers)
    {
        if (sellers.Length > 1)
            yield return (sellers[^1], $"'{sellers[0].name}' is sold as {product.type}, too, and whoever pays gets only one of them: each needs a product of its own");
        if (catalogue.Find(product.id) != product || catalogue.Find(product.type) != product)
            yield return (catalogue, $"products: two are called {product.type} or '{product.id}', and only the first is ever delivered");
    }

    private static void Compare(ContentStore content, string table, List<DiscountItem> served, Func<int, int?> discountOf)
    {
        foreach (var item in served)
            if (discountOf(item.id) != item.discount)
                content.Report(new ContentFault(Config, 1, $"{table}: nothing with the number {item.id} is sold for {item.discount} % less"));
    }

    private static string? FaultOf(StoreCatalogue catalogue, IAPConstantType product, IAPConstantType? sale, int discount)
    {
        if (catalogue.Find(product) is not { Price: > 0 } full)
            return $"productConstant: the store has no price for '{product}'";
        if (sale is null)
            return null;
        if (catalogue.Find(sale.Value) is not { Price: > 0 } cheaper)
            return $"the store has no price for '{sale}'";
        var real = 100 - (double)(100 * cheaper.Price / full.Price);
        return Math.Abs(real - discount) <= Tolerance ? null : FormattableString.Invariant($"saleDiscountPercent: it says {discount} %, the prices say {real:0.#} %");
    }
}
