namespace Korvath;

/// <summary>Loot of runs that would never come: kinds without a pool, tables and spots without anything in them.</summary>
internal sealed class RunLootCheck : IContentCheck
{
    private const string HubScene = "GameScene";

    public void Check(ContentStore content)
    {
        if (content.Find($"scenes/{HubScene}.xml") is null || content.ReadScene(HubScene) is not { } hub)
            return;
        var managers = new List<PoolManager>();
        foreach (var root in hub.Roots)
            root.GetComponentsBelow(managers, withHidden: true);
        var pools = managers.SelectMany(static manager => manager.poolObjects).Select(static pool => pool.Name).ToHashSet();
        foreach (var kind in content.AllAssets<RoguelikeAbstractLootData>().Where(static kind => kind is not PrologueWeaponLootData))
            if (!pools.Contains(kind.nameLoot))
                content.Report(kind, $"there is no pool '{kind.nameLoot}' in {HubScene}: it is called like its template, not like its file");
        foreach (var kind in content.AllAssets<RoguelikeRCoinLootData>().Where(static kind => kind.settings.Count == 0))
            content.Report(kind, "it needs settings, or no coins come");
        foreach (var table in content.AllAssets<RoguelikeLootData>().Where(static table => table.loot.Count == 0))
            content.Report(table, "an empty table gives nothing");
        foreach (var spot in content.AllAssets<LootboxSpawnPointData>().Where(static spot => spot.prefabToSpawn is null && spot.places.Count == 0))
            content.Report(spot, "nothing can stand there: name a prefabToSpawn");
    }
}
