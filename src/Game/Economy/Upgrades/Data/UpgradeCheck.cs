namespace Korvath;

/// <summary>Levels and styles that nobody could buy, or that would be given away.</summary>
internal sealed class UpgradeCheck : IContentCheck
{
    public void Check(ContentStore content)
    {
        foreach (var shop in content.AllAssets<ShopUpgradeData>())
            foreach (var fault in FaultsOf(shop))
                content.Report(shop, fault);
        foreach (var zone in content.AllAssets<ZoneBaseUpgradeData>())
            foreach (var fault in FaultsOf(zone))
                content.Report(zone, fault);
    }

    private static IEnumerable<string> FaultsOf(ShopUpgradeData shop)
    {
        if (shop.id != (int)shop.type)
            yield return $"id: saves keep {shop.type} as {(int)shop.type}";
        for (var i = 0; i < shop.levelsData.Count; i++)
        {
            if (shop.levelsData[i].level != i + 1)
                yield return $"levelsData: entry {i + 1} must be level {i + 1}";
            if (shop.levelsData[i].cost <= 0)
                yield return $"levelsData: level {i + 1} needs a price";
        }
    }

    private static IEnumerable<string> FaultsOf(ZoneBaseUpgradeData zone)
    {
        if (zone.id != (int)zone.type)
            yield return $"id: saves keep {zone.type} as {(int)zone.type}";
        foreach (var style in Enum.GetValues<ZoneStyleCategoryType>())
            if (zone.GetUpgradeData(style) is null)
                yield return $"levelsData: {style} is missing";
        if (zone.GetUpgradeData(ZoneStyleCategoryType.Default) is { cost: > 0 })
            yield return "levelsData: every player has the Default style, so it has no price";
    }
}
