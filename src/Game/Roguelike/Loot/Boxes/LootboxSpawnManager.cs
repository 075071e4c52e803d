namespace Korvath;

/// <summary>Puts boxes and chests into each place of a run, once for each visit.</summary>
public class LootboxSpawnManager : Component
{
    private bool _isLootSpawned;

    public bool CanDoSpawn => !_isLootSpawned && RoguelikeManager.IsRoguelikeNow;

    public void SpawnAllLootboxes()
    {
        if (!CanDoSpawn || RoguelikeManager.Mission is not { } place)
            return;
        _isLootSpawned = true;
        foreach (var item in place.LocationData.lootboxSpawnSettings)
            SpawnLootbox(item);
    }

    /// <summary>The chest of the additional room is always among them, since somebody guards it. All others are drawn.</summary>
    public static void SpawnLootbox(LootboxSpawnItem item)
    {
        var free = LootboxSpawnPoint.all.FindAll(point => point.spawnPointData.lootboxType == item.lootboxType && CanSpawnLootbox(point));
        if (item.spawnCount < 1)
            return;
        for (var i = 0; i < item.spawnCount && free.Count > 0; i++)
        {
            var room = free.FindIndex(static point => point.spawnPointData.additionalRoom);
            var place = room >= 0 ? room : Chance.Range(0, free.Count);
            free[place].SpawnObject();
            free.RemoveAt(place);
        }
        if (TutorialManager.IsRoguelikeTutorialCompleted)
            return;
        foreach (var point in free)
            if (point.spawnPointData.hardcodedTutorialPoint)
                point.SpawnObject();
    }

    public static bool CanSpawnLootbox(LootboxSpawnPoint point) => point.spawnPointData is var data && data.GetPrefab() is not null
        && (!data.additionalRoom || data.hardcodedTutorialPoint || RoguelikeManager.IsRoguelikeNow && RoguelikeManager.Mission?.LocationData.useAdditionalRoom == true);

    protected override void OnCreated()
    {
        LocationLoadManager.onLevelLoadStarted += OnLoadStarted;
        LocationLoadManager.onLevelLoaded += OnLoaded;
    }

    /// <summary>The events outlive the scene: after a return from the menu each place would get a second set.</summary>
    protected override void OnDestroyed()
    {
        LocationLoadManager.onLevelLoadStarted -= OnLoadStarted;
        LocationLoadManager.onLevelLoaded -= OnLoaded;
    }

    private void OnLoadStarted(int level) => _isLootSpawned = false;

    private void OnLoaded(int level) => SpawnAllLootboxes();
}
