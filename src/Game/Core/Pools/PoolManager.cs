namespace Korvath;

/// <summary>Keeps all pools: warms them up over several frames and makes reserves slowly in the background.</summary>
public class PoolManager : Singleton<PoolManager>
{
    private static readonly List<PoolObjectData> NoQueue = [];

    public bool debug;
    public Transform activeObjects;
    public Transform inactiveObjects;

    /// <summary>The pools that are warmed up; all others join with their first instance.</summary>
    public List<PoolObjectData> poolObjects = [];

    public float timeUpdate = 0.5f;

    [RunTime] public float timer;
    [RunTime] public bool initialize;
    [RunTime] public bool initializeOnBase;
    [RunTime] public List<PoolObjectData> poolObjectsNeedUpdate = [];

    public static Transform? ActiveObjectsTransform => Instance?.activeObjects;
    public static Transform? InactiveObjectsTransform => Instance?.inactiveObjects;
    public static bool DebugView => Instance is { debug: true };
    public static List<PoolObjectData> PoolObjectsNeedUpdate => Instance?.poolObjectsNeedUpdate ?? NoQueue;

    public static AbstractPoolObject? Spawn(string name, Vector3 position, Quaternion rotation)
    {
        if (FindPool(name) is { } pool)
            return pool.Spawn(position, rotation);
        if (DebugView)
            Log.Error(name + " is not pooling object!");
        return null;
    }

    public static AbstractPoolObject? GetPrefabByName(string name) => FindPool(name)?.Prefab;

    public static void DespawnAll() => ForEachPool(static pool => pool.DespawnAll());

    public static void DestroyAllByMoveBase() => ForEachPool(static pool => pool.DestroyAllByMoveBase());

    /// <summary>From its first instance on a pool is cleared with the others.</summary>
    internal static void Join(PoolObjectData pool)
    {
        if (Instance is { } manager && !manager.poolObjects.Contains(pool))
            manager.poolObjects.Add(pool);
    }

    /// <summary>Makes what only the hub needs, when the player first comes home.</summary>
    public void WarmUpForBase()
    {
        if (!initializeOnBase)
            StartRoutine(WarmUp(forBase: true));
    }

    protected override void OnStarted() => StartRoutine(WarmUp(forBase: false));

    protected override void OnLateUpdate()
    {
        timer += Time.Delta;
        if (timer < timeUpdate || poolObjectsNeedUpdate.Count == 0)
            return;
        timer = 0;
        MakeReserve(poolObjectsNeedUpdate[0]);
    }

    private static PoolObjectData? FindPool(string name)
    {
        if (Instance is not { } manager)
            return null;
        foreach (var pool in manager.poolObjects)
            if (pool.Name == name)
                return pool;
        return null;
    }

    private static void ForEachPool(Action<PoolObjectData> act)
    {
        if (Instance is not { } manager)
            return;
        for (var place = 0; place < manager.poolObjects.Count; place++)
            act(manager.poolObjects[place]);
    }

    private IEnumerator<Wait> WarmUp(bool forBase)
    {
        yield return Wait.Seconds(2);
        for (var place = 0; place < poolObjects.Count; place++) // pools may join meanwhile
        {
            var pool = poolObjects[place];
            if (pool.initializeOnLoadBase != forBase)
                continue;
            pool.Initialize();
            for (var i = 0; i < pool.countStartSpawn; i++)
            {
                pool.AddPoolObject();
                yield return Wait.Frame;
            }
        }
        if (forBase)
            initializeOnBase = true;
        else
            initialize = true;
    }

    private void MakeReserve(PoolObjectData pool)
    {
        if (pool.countToSpawnReserveObjects > 0)
        {
            pool.AddPoolObject().SetReserv();
            pool.countToSpawnReserveObjects--;
        }
        if (pool.countToSpawnReserveObjects == 0)
            poolObjectsNeedUpdate.Remove(pool);
    }
}
