using Engine.Physics;

namespace Korvath;

/// <summary>Stages what a boss leaves: lights fly out of the body onto rings around it and become things, which nobody can take before the last has landed.</summary>
public class LootDropController : Component
{
    private const float FlightHeight = 2;
    private const float FlightSpeed = 2;
    private const float TimeToGo = 1;

    public List<LootDropItem> lootGroups = [];

    private readonly List<AbstractPoolObject> _spawnedLootObjs = [];
    private int _activatedGroupsCount;
    private PoolObjectData? _fireflyFxPrefab;
    private PoolObjectData? _fireflyEndFxPrefab;
    private Transform? _unitCenterTransform;

    /// <summary>Where the lights come from. A body that is gone stands for nothing any more.</summary>
    private Vector3 Start => _unitCenterTransform.OrNone() is { GameObject.IsActive: true } body ? body.Position : Transform.Position;

    public void SetFireFlyFX(PoolObjectData? flight, PoolObjectData? landing) => (_fireflyFxPrefab, _fireflyEndFxPrefab) = (flight, landing);

    public void AddLoot(LootParamsItem item) => lootGroups.Find(group => group.type == item.type)?.Things.Add(item);

    public void ActivateLootDrop(Transform? unitCenter)
    {
        _unitCenterTransform = unitCenter;
        _activatedGroupsCount = lootGroups.Count;
        foreach (var group in lootGroups)
            StartRoutine(DropGroup(group));
    }

    protected override void OnEnabled() => LocationLoadManager.onLevelLoaded += OnLevelLoaded;

    protected override void OnDisabled() => LocationLoadManager.onLevelLoaded -= OnLevelLoaded;

    /// <summary>The player has left: what still flies goes, and nothing lands any more.</summary>
    private void OnLevelLoaded(int serialNumber)
    {
        GameObject.SetActive(false);
        Destroy(GameObject);
    }

    private IEnumerator<Wait> DropGroup(LootDropItem group)
    {
        yield return Wait.Seconds(group.spawnStartDelay);
        for (var i = 0; i < group.Things.Count; i++)
        {
            StartRoutine(Fly(group.Things[i], GetSpawnPoint(i, group), isLast: i == group.Things.Count - 1));
            yield return Wait.Seconds(group.spawnItemDelay);
        }
        if (group.Things.Count > 0)
            yield break;
        yield return Wait.Frame;
        OnSpawnCompleted();
    }

    private Vector3 GetSpawnPoint(int i, LootDropItem group)
    {
        if (group.Things.Count < 2)
            return Ground.Below(Transform.Position);
        var (sin, cos) = MathF.SinCos(i * 360 / group.Things.Count * Turn.ToRadians);
        return Ground.Below(Transform.Position + new Vector3(cos, 0, sin) * group.lootSpawnRadius);
    }

    private IEnumerator<Wait> Fly(LootParamsItem item, Vector3 place, bool isLast)
    {
        if (_fireflyFxPrefab is not null)
        {
            var light = _fireflyFxPrefab.Spawn(Start, Quaternion.Identity);
            yield return StartRoutine(AppUtilities.IEParabolicFlight(light.Transform, Start, place, FlightHeight, FlightSpeed));
            light.Despawn();
        }
        _fireflyEndFxPrefab?.Spawn(place, Quaternion.Identity);
        if (PoolManager.Spawn(item.lootPrefab.Name, place, Transform.Rotation) is { } thing)
        {
            SetLootState(thing, false);
            _spawnedLootObjs.Add(thing);
            if (item.lootPropertyCount > 0)
                thing.GetComponentBelow<MoneyLoot>()?.SetMoneyCount(item.lootPropertyCount);
        }
        yield return Wait.Frame;
        if (isLast)
            OnSpawnCompleted();
    }

    private void OnSpawnCompleted()
    {
        if (--_activatedGroupsCount > 0)
            return;
        foreach (var thing in _spawnedLootObjs)
            SetLootState(thing, true);
        Destroy(GameObject, TimeToGo);
    }

    private static void SetLootState(AbstractPoolObject thing, bool state)
    {
        if (!thing.Exists())
            return;
        foreach (var magnet in thing.GetComponentsBelow<MagnetLoot>(withHidden: true))
        {
            magnet.SetTriggerSize(GameplayManager.gameSettings.zombieLootMagnetDistance);
            magnet.Enabled = state;
        }
        foreach (var collider in thing.GetComponentsBelow<Collider>(withHidden: true))
            collider.Enabled = state;
    }

    /// <summary>One ring of things.</summary>
    public class LootDropItem
    {
        public LootZoneGroupType type;
        public float lootSpawnRadius;
        public float spawnStartDelay;

        /// <summary>Between one thing and the next.</summary>
        public float spawnItemDelay;

        public List<LootParamsItem> Things { get; } = [];
    }

    /// <summary>A thing to drop; the last number is what a bundle of money is worth.</summary>
    public sealed record LootParamsItem(LootZoneGroupType type, AbstractPoolObject lootPrefab, int lootPropertyCount = 0);
}

public enum LootZoneGroupType
{
    /// <summary>What was drawn.</summary>
    Core = 0,

    /// <summary>The money around it.</summary>
    Extra = 1,
}
