namespace Korvath;

/// <summary>What a run would meet only after many places: waves that nobody can fill, bosses who come twice in a row, rings that are missing.</summary>
internal sealed class RunCheck : IContentCheck
{
    private const int FewestNormalWaves = 6;
    private const int FewestOthers = 2;
    private const int Boxes = 6;
    private const int Chests = 4;

    /// <summary>Metres from the arrival: nobody is to be bitten out of the dark.</summary>
    private const float NearestUnit = 12;

    public void Check(ContentStore content)
    {
        foreach (var rules in content.AllAssets<RoguelikeMissionData>())
            foreach (var fault in rules.Waves.Count == 0 ? [] : FaultsOf(rules))
                content.Report(rules, fault);
        foreach (var wave in content.AllAssets<RoguelikeModeLocationData>())
            foreach (var fault in FaultsOf(wave))
                content.Report(wave, fault);
        foreach (var place in content.AllAssets<RoguelikeModeLocationData>().Where(static wave => wave.basicScenario.GetAllUnitsData().Count > 0)
            .SelectMany(static wave => wave.locationPoolData.Locations).Where(static entry => entry.location is not null).ToLookup(static entry => entry.location!, static entry => entry.useAdditionalRoom))
            foreach (var fault in content.ReadScene(place.Key.sceneName) is { } scene ? FaultsOf(scene, hasRoom: place.Contains(true)) : [])
                content.Report(place.Key, fault);
        var drawn = content.AllAssets<RoguelikeLocationPoolData>().SelectMany(static pool => pool.Locations).Select(static entry => entry.location).ToHashSet();
        foreach (var group in content.AllAssets<LocationGroupData>().Where(static group => group.locationGroupType == LocationGroupType.Roguelike))
            foreach (var place in group.locationsList.Skip(1).Where(place => !drawn.Contains(place)))
                content.Report(place, "no run comes there: name it in All.places.xml and in one other pool");
    }

    private static IEnumerable<string> FaultsOf(RoguelikeMissionData rules)
    {
        if (rules.WarpBase.locationPoolData.GetFirstLocation()?.location is null)
            yield return "WarpBase has no place to rest";
        foreach (var fault in rules.Waves.SelectMany(tier => FaultsOf(tier, rules.wavesData)))
            yield return fault;
        foreach (var place in rules.Waves.SkipLast(1).SelectMany(PlacesOf).GroupBy(static place => place).Where(static same => same.Count() > 1))
            yield return $"a run may see '{place.Key.name}' twice before the last Waves begin";
    }

    private static IEnumerable<LocationDataContainer> PlacesOf(RoguelikeWaves tier) => tier.All
        .Select(static wave => wave.locationPoolData).Distinct().SelectMany(static pool => pool.Locations).Select(static entry => entry.location!);

    private static IEnumerable<string> FaultsOf(RoguelikeWaves tier, RoguelikeWavesData all)
    {
        var name = $"the waves from {tier.wave} on";
        if (tier.NormalWaves.Distinct().Count() < FewestNormalWaves)
            yield return $"{name} need {FewestNormalWaves} NormalWaves, or the same ones come in two places in a row";
        if (tier.HardWaves.Distinct().Count() < FewestOthers)
            yield return $"{name} need {FewestOthers} HardWaves";
        if (tier.BossWaves.Select(static wave => wave.basicScenario.bossZombies.FirstOrDefault()?.skin.name).Distinct().Count() < FewestOthers)
            yield return $"{name} need BossWaves with bosses of {FewestOthers} skins";
        foreach (var wave in tier.All)
            if (all.GetIndexWave(wave) < 0)
                yield return $"the wave '{wave.name}' doesn't stand in '{all.name}', and a stored run would lose it";
    }

    private static IEnumerable<string> FaultsOf(RoguelikeModeLocationData wave)
    {
        if (wave.locationPoolData.Locations.Count == 0 && wave.basicScenario.GetAllUnitsData().Count > 0)
            yield return $"its pool '{wave.locationPoolData.name}' has no places";
        foreach (var category in UnitCategory.All)
        {
            var (count, kinds) = (category.CountIn(wave.GetWaveData(0)), category.In(wave.basicScenario));
            if (count > 0 && kinds.Count == 0)
                yield return $"it calls {category}, but basicScenario has none";
            if (count == 0 && kinds.Count > 0)
                yield return $"basicScenario has {string.Join(", ", kinds.Select(static kind => kind.name))}, but it calls no {category}";
        }
    }

    /// <summary>Any wave may come to any place.</summary>
    private static IEnumerable<string> FaultsOf(SceneContent scene, bool hasRoom)
    {
        var points = scene.FindAll<UnitSpawnPoint>();
        foreach (var type in Enum.GetValues<UnitType>())
            if (!points.Exists(point => point.spawnUnitType == type))
                yield return $"its scene has no UnitSpawnPoint for {type}";
        if (scene.FindAll<PlayerSpawnPoint>().FirstOrDefault() is { } arrival)
            foreach (var point in points)
                if (Vector3.Distance(point.Transform.Position, arrival.Transform.Position) < NearestUnit)
                    yield return $"the UnitSpawnPoint '{point.Name}' lies less than {NearestUnit} m from the arrival";
        if (scene.FindAll<RoguelikeNextDoorItem>().Count == 0 || scene.FindAll<RoguelikeBaseDoorItem>().Count == 0)
            yield return "its scene needs a ring that leads on and one that leads home";
        if (scene.FindAll<FallDefence>().Count == 0)
            yield return "its scene needs a FallDefence";
        foreach (var (kind, count) in new[] { (LootboxType.DestructibleObject, Boxes), (LootboxType.Chest, Chests) })
            if (scene.FindAll<LootboxSpawnPoint>().Count(spot => spot.spawnPointData is { additionalRoom: false } data && data.lootboxType == kind) < count)
                yield return $"its scene needs {count} spots for {kind}";
        if (hasRoom && !scene.FindAll<LootboxSpawnPoint>().Exists(static spot => spot.spawnPointData is { additionalRoom: true }))
            yield return "useAdditionalRoom opens a room, but its scene has none with a room_chest_spot";
    }
}
