namespace Korvath;

/// <summary>One pool: its template and its rules for keeping idle instances.</summary>
public class PoolObjectData : DataAsset
{
    public AbstractPoolObject prefab;
    public int countStartSpawn;
    public bool initializeOnLoadBase;
    public bool destructionByMoveBase;
    public bool destructionByTimeOnInstantiate;
    public float timeDestoryOnInstantiate;
    public bool destructionByTime;
    public bool destructionByMaxCount;
    public int maxCountToDestory;
    public float timeDestory;
    public int maxCountReserve = 1;

    [RunTime] public List<AbstractPoolObject> spawnedObjects = [];
    [RunTime] public Dictionary<AbstractPoolObject, Routine> objectsToDestroy = [];
    [RunTime] public int countToSpawnReserveObjects;

    public string Name => prefab.Name;
    public AbstractPoolObject Prefab => prefab;
    public int CountStartPoolObjects => countStartSpawn;
    public bool IinitializeOnLoadBase => initializeOnLoadBase;
    public int CountSpawned => spawnedObjects.Count;
    public int CountActiveSpawned => spawnedObjects.Count(item => item.IsActive);
    public int CountDisactiveSpawned => spawnedObjects.Count(item => !item.IsActive);
    public int CountReserve => spawnedObjects.Count(item => item.IsReserv);
    public bool HasTimeDestory => destructionByTime;
    public bool HasMaxCountDestory => destructionByMaxCount;
    public bool HasTimeDestoryOnInstantiate => destructionByTimeOnInstantiate;

    /// <summary>Forgets what went with an earlier scene; live instances stay in the pool.</summary>
    public void Initialize()
    {
        DropDead();
        foreach (var (item, _) in objectsToDestroy.Where(pending => !pending.Key.Exists()).ToArray())
            objectsToDestroy.Remove(item);
    }

    public AbstractPoolObject Spawn(Vector3 position, Quaternion rotation)
    {
        var item = FindIdle() ?? AddPoolObject();
        item.Spawn(position, rotation);
        return item;
    }

    public AbstractPoolObject AddPoolObject()
    {
        PoolManager.Join(this);
        var item = Component.Copy(prefab, PoolManager.InactiveObjectsTransform);
        if (!item.GameObject.ActiveSelf)
            item.GameObject.SetActive(true);
        item.Despawn();
        spawnedObjects.Add(item);
        item.OnSpawn += CancelDestruction;
        item.OnDespawn += OnDespawned;
        if (destructionByTimeOnInstantiate)
            ScheduleDestruction(item, timeDestoryOnInstantiate);
        return item;
    }

    /// <summary>Spares idle instances from destruction, or has missing ones made in the background.</summary>
    public void ReservationPoolObject(int count)
    {
        DropDead();
        var available = CountReserve + countToSpawnReserveObjects;
        for (var i = 0; i < count; i++)
        {
            var free = spawnedObjects.Find(item => !item.IsReserv);
            if (free.Exists())
            {
                free.SetReserv();
                CancelDestruction(free);
            }
            else if (available < maxCountReserve)
            {
                countToSpawnReserveObjects++;
                available++;
                if (!PoolManager.PoolObjectsNeedUpdate.Contains(this))
                    PoolManager.PoolObjectsNeedUpdate.Add(this);
            }
        }
    }

    public void DespawnAll()
    {
        DropDead();
        foreach (var item in spawnedObjects.ToArray())
            if (item.Exists() && item.IsActive)
                item.Despawn();
    }

    public void DestroyAll()
    {
        foreach (var (_, routine) in objectsToDestroy)
            routine.Stop();
        foreach (var item in spawnedObjects)
            if (item.Exists())
                Component.Destroy(item.GameObject);
        spawnedObjects.Clear();
        objectsToDestroy.Clear();
        countToSpawnReserveObjects = 0;
    }

    public void DestroyAllByMoveBase()
    {
        if (destructionByMoveBase)
            DestroyAll();
    }

    private AbstractPoolObject? FindIdle()
    {
        for (var i = 0; i < spawnedObjects.Count; i++)
        {
            var item = spawnedObjects[i];
            if (!item.Exists() || item.IsDoomed)
                spawnedObjects.RemoveAt(i--);
            else if (!item.IsActive)
                return item;
        }
        return null;
    }

    private void DropDead() => spawnedObjects.RemoveAll(static item => !item.Exists() || item.IsDoomed);

    private void OnDespawned(AbstractPoolObject item)
    {
        var isTooMany = destructionByMaxCount && objectsToDestroy.Count < Math.Max(0, spawnedObjects.Count - maxCountToDestory);
        if (destructionByTime || isTooMany)
            ScheduleDestruction(item, timeDestory);
    }

    private void ScheduleDestruction(AbstractPoolObject item, float delay)
    {
        CancelDestruction(item);
        // On the manager, since the instance's own routines end when it is hidden.
        objectsToDestroy[item] = PoolManager.Instance!.StartRoutine(DestroyAfter(item, delay));
    }

    private void CancelDestruction(AbstractPoolObject item)
    {
        if (objectsToDestroy.Remove(item, out var routine))
            routine.Stop();
    }

    private IEnumerator<Wait> DestroyAfter(AbstractPoolObject item, float delay)
    {
        yield return Wait.Seconds(delay);
        objectsToDestroy.Remove(item);
        spawnedObjects.Remove(item);
        if (item.Exists())
            Component.Destroy(item.GameObject);
    }
}
