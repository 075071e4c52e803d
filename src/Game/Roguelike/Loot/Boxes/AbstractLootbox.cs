namespace Korvath;

/// <summary>Something in a place of a run that holds a gift. A light carries it out.</summary>
public abstract class AbstractLootbox : Component
{
    protected LootboxSpawnPoint? _spawnPoint;

    /// <summary>It stands where it belongs; before that it answers nobody.</summary>
    protected bool _isInitialized;

    public virtual void Init(LootboxSpawnPoint point) => (_spawnPoint, _isInitialized) = (point, true);

    /// <summary>Draws a gift and lays it before the box. The group makes it better.</summary>
    protected IEnumerator<Wait> Give(RoguelikeLootData? table, AbstractGroupPumping? pumping, int path)
    {
        var (start, end) = (_spawnPoint!.GetFireflyStartPosition(path), _spawnPoint.PlaceGift(path));
        if (PoolManager.Spawn("Firefly", start, Quaternion.Identity) is { } light)
        {
            var (arc, speed) = (_spawnPoint.spawnPointData.GetPath(path).fireflyArcHeight, _spawnPoint.spawnPointData.fireflySpeed);
            yield return StartRoutine(AppUtilities.IEParabolicFlight(light.Transform, start, end, arc, speed));
            light.Despawn();
        }
        PoolManager.Spawn("Landing", end, Quaternion.Identity);
        yield return Wait.Frame;
        if (!RoguelikeManager.IsRoguelikeNow)
            Log.Error("ITS NOT ROGUELIKE MISSION NOW");
        else if (table?.GetRandomLoot() is { } kind && kind.Spawn(end) is { } loot)
        {
            loot.isMagnet = false;
            loot.Init(kind, pumping);
        }
    }
}
