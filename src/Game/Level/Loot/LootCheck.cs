namespace Korvath;

/// <summary>What would go unnoticed: levels in which nothing drops, and finds that never come because their pool isn't there.</summary>
internal sealed class LootCheck : IContentCheck
{
    private const string HubScene = "GameScene";
    private const int Steps = 5;

    public void Check(ContentStore content)
    {
        if (content.Find($"scenes/{HubScene}.xml") is null || content.ReadScene(HubScene) is not { } hub)
            return;
        var pools = hub.FindAll<PoolManager>().SelectMany(static manager => manager.poolObjects).Select(static pool => pool.Name).ToHashSet();
        foreach (var data in content.AllAssets<UnitLootData>())
            foreach (var fault in FaultsOf(data.lootItems, pools))
                content.Report(data, fault);
        foreach (var data in content.AllAssets<SecretLootData>())
            foreach (var fault in FaultsOf(data.lootItems, pools))
                content.Report(data, fault);
        foreach (var level in content.AllAssets<LocationDataContainer>().Where(static level => level.serialNumber > 0))
            if (content.Find($"scenes/{level.sceneName}.xml") is not null && content.ReadScene(level.sceneName) is { } scene)
                foreach (var fault in scene.FindAll<SpawnLootZone>().SelectMany(zone => FaultsOf(zone.lootPrefabs, pools)).Distinct())
                    content.Report(level, fault);
        foreach (var data in content.AllAssets<AbstractLocationData>())
            foreach (var fault in BossesWithoutGifts(data).Concat(GiftsWithoutWave(data)))
                content.Report(data, fault);
        foreach (var data in content.AllAssets<AbstractLocationData>())
            foreach (var loot in data.lootList.Select(static entry => entry.lootData).OfType<UnitLootData>().Distinct())
                if (!loot.lootItems.Exists(static entry => entry.lootPrefabName == "TicketLootMagnet"))
                    content.Report(loot, "a boss must be able to drop a ticket, or who has none never gets his first ones: give it the weight 0");
        foreach (var manager in hub.FindAll<LootManager>())
            foreach (var group in content.AllAssets<LocationGroupData>().Where(static group => group.locationGroupType is not (LocationGroupType.Base or LocationGroupType.Roguelike)))
                foreach (var fault in FaultsOf(group, manager.lootDropParamsList, "gears").Concat(FaultsOf(group, manager.ammoDropParamsList, "ammunition")))
                    content.Report(group, fault);
    }

    private static IEnumerable<string> BossesWithoutGifts(AbstractLocationData data) =>
        from wave in LevelCheck.Waves(data)
        from category in UnitCategory.All
        where category.Type == UnitType.ZombieBoss && category.CountIn(wave) > 0 && data.GetLootWaves(wave.wave, category.Type, category.IsSpecial).Count == 0
        select $"the boss of wave {wave.wave} leaves nothing: lootList has no entry with this waveId, ZombieBoss and isSpecialZombie=\"{(category.IsSpecial ? "true" : "false")}\"";

    private static IEnumerable<string> GiftsWithoutWave(AbstractLocationData data) =>
        from loot in data.lootList
        where !LevelCheck.Waves(data).Any(wave => wave.wave == loot.waveId)
        select $"lootList: nobody leaves it, for there is no wave {loot.waveId}";

    private static IEnumerable<string> FaultsOf(List<LootPrefabsAndChance> entries, HashSet<string> pools) =>
        from entry in entries
        where !pools.Contains(entry.lootPrefabName)
        select $"there is no pool '{entry.lootPrefabName}' in {HubScene}: it is called like its template, not like its file";

    private static IEnumerable<string> FaultsOf(LocationGroupData group, IEnumerable<LootLevelWavesData> plans, string kind)
    {
        var plan = plans.FirstOrDefault(plan => plan.locationGroupType == group.locationGroupType);
        if (plan is not null && plan.lootRarityRanges.Count != Steps)
            yield return $"{plan}: {kind} need {Steps} lootRarityRanges";
        foreach (var level in group.locationsList)
            if (level.serialNumber > 0 && plan?.GetLootDropRange(level.serialNumber) is null)
                yield return $"'{level}' drops no {kind}: LootManager has no plan with a lootDropRangeList for it";
    }
}
