using Engine.Audio;

namespace Korvath;

/// <summary>Owns the units of the running level: builds them ahead, places those of a wave one by one, and takes the dead back.</summary>
public partial class SpawnManager : Component
{
    private const float BuildInterval = 0.25f;

    /// <summary>Seconds between two units built behind a load's cover. A run's first wave comes while it lifts.</summary>
    private const float HurriedInterval = 0.06f;
    private const int SmallWave = 6;
    private const int Stragglers = 3;
    private const float LongestLull = 9;

    /// <summary>Thirty can be drawn in time; the rest is for what they bring forth.</summary>
    private const int MostAtOnce = 24;

    /// <summary>The one template of all units.</summary>
    [Optional] public Unit unitPrefab;

    /// <summary>Those that are in no wave.</summary>
    [Optional] public UnitPool globalPool;

    /// <summary>The units of the wave that wait for their place.</summary>
    [Optional] public UnitPool wavePooled;

    /// <summary>The units of the wave that are placed and alive.</summary>
    [Optional] public UnitPool waveActive;

    /// <summary>Killed, and still seen.</summary>
    [Optional] public UnitPool waveDead;

    private SpawnHoles _holes = new([], 0);
    private bool _isPlacing;
    private float _spawnDelay = 1;
    private Pace _placing;
    private int _pushSize;
    private int _leftOfPush;
    private double _lastPlaced;
    private Routine? _building;

    /// <summary>The last placed unit has been killed; more may wait.</summary>
    public static event Action? onWaveEnded;

    public static event Action<Unit>? onUnitKilled;

    public static SpawnManager? Instance => SceneInstance<SpawnManager>.Get();

    /// <summary>The units of the wave that are left to kill.</summary>
    public int UnitsCount => (wavePooled.OrNone()?.Count ?? 0) + (waveActive.OrNone()?.Count ?? 0);

    /// <summary>Only the last few are left, for whom the player would wait.</summary>
    public bool IsWaveEnding => UnitsCount is > 0 and <= Stragglers;

    /// <summary>One push has come and the next waits.</summary>
    private bool IsLull => _leftOfPush == 0 && waveActive.Count > Stragglers && Time.Now - _lastPlaced < LongestLull;

    private static AbstractMission? Mission => GameplayManager.Instance.OrNone()?.mission.OrNone();

    /// <summary>Begins to build what the level will need.</summary>
    public void CreatePoolRuntime(string levelName)
    {
        if (LocationManager.Instance.OrNone()?.locationList.Find(data => data.name == levelName) is not { } level)
            return;
        CreatePoolRuntime(UnitPlan.For(level, Mission is StoryMission story ? story.GetStartIndexWaveStoreMode() : 1));
    }

    /// <summary>As above for a place of a run.</summary>
    public void CreatePoolRuntime(RoguelikeMissionLocation place) => CreatePoolRuntime(UnitPlan.For(place));

    /// <summary>As above for a single wave.</summary>
    public void CreatePoolRuntime(AbstractLocationData level, AbstractLocationData.SingleWaveData wave) => CreatePoolRuntime(UnitPlan.For(level, [wave]));

    /// <summary>Builds units that will be called to their places.</summary>
    public void Prepare(IEnumerable<AbstractUnitData> units) => CreatePoolRuntime([.. units]);

    public void StartWave(AbstractLocationData locationData, AbstractLocationData.SingleWaveData waveData)
    {
        foreach (var category in UnitCategory.All)
            Call(category, category.CountIn(waveData), category.In(locationData.basicScenario));
        _spawnDelay = waveData.spawnDelay;
        _leftOfPush = _pushSize = wavePooled.Count < SmallWave ? SmallWave : (wavePooled.Count - 1) / Math.Max(1, waveData.pushes) + 1;
        _holes = new SpawnHoles(FindSpawnPoints(), wavePooled.Count);
        if (PlayerDataManager.Data.Tutorial.PrologueTutorialCompleted)
            GiveAdditionalSkills(locationData);
        _isPlacing = true;
    }

    public int GetTotalSpawnPointsCount() => FindSpawnPoints().Count;

    /// <summary>Takes the unit back, from wherever it is.</summary>
    public void OnUnitDead(Unit unit)
    {
        unit.onUnitKilled.Remove(OnUnitKilled);
        unit.onUnitDead.Remove(OnUnitDead);
        foreach (var pool in (ReadOnlySpan<UnitPool>)[waveActive, wavePooled, waveDead, globalPool])
            pool.RemoveFromPool(unit);
        unit.Deactivate();
        if (Mission is RoguelikeMission)
            Destroy(unit.GameObject);
        else
            globalPool.Push(unit);
    }

    /// <summary>Every unit of the wave goes back, unkilled.</summary>
    public void EndWaveImmediately()
    {
        TakeBack(waveActive);
        TakeBack(wavePooled);
    }

    /// <summary>The placed units die as if shot; the waiting ones go back.</summary>
    public void KillAll()
    {
        foreach (var unit in waveActive.GetUniList().ToArray())
            unit.damageable.OrNone()?.ApplyDamage(new DamageImpact
            {
                damageValue = 100000,
                hitPointPosition = unit.Transform.Position,
                damageType = DamageType.Shot,
                attacker = GameObject,
            });
        TakeBack(wavePooled);
    }

    /// <summary>The level is over, also for those who still waited for their place: they'd join the next wave, wherever that is.</summary>
    public void ClearGlobalPool()
    {
        StopRoutine(_building);
        _isPlacing = false;
        ClearAdditionalSkills();
        globalPool.OrNone()?.ClearPool();
        wavePooled.OrNone()?.ClearPool();
        waveActive.OrNone()?.ClearPool();
        waveDead.OrNone()?.ClearPool();
    }

    /// <summary>One unit more, at a place that waves don't use.</summary>
    public Unit? SpawnUnitAtPointWithTag(AbstractUnitData? data, string pointTag)
    {
        var points = data is null ? [] : UnitSpawnPoint.GetAdditionalSpawnPointList(data.unitType, pointTag);
        if (points.Count == 0)
        {
            Log.Error($"No unit or no place for it with the tag '{pointTag}'.", this);
            return null;
        }
        if ((TakeReady(data!) ?? CreateUnit(data!, fastSpawn: true)) is not { } unit)
            return null;
        Place(unit, points[Chance.Range(0, points.Count)]);
        return unit;
    }

    /// <summary>One who sleeps there until he is hit or roused, and who doesn't count before that.</summary>
    public Unit? SpawnSleeper(AbstractUnitData data, Vector3 position, Quaternion rotation)
    {
        if (CreateUnit(data, fastSpawn: true) is not { } unit)
            return null;
        unit.onUnitKilled.Add(OnUnitKilled);
        unit.Activate(position, rotation, awakenedByDefault: false);
        return unit;
    }

    /// <summary>The sleeper joins those of the wave. A single shot may have killed him in his sleep.</summary>
    public void Rouse(Unit sleeper)
    {
        sleeper.Awaken();
        if (sleeper.Alive)
            waveActive.Push(sleeper);
    }

    /// <summary>A wave of any level, to try it out.</summary>
    public void StartWaveDebug(int locationSN, int waveId)
    {
        var levels = LocationManager.Instance;
        var data = levels.OrNone()?.locationList.Find(waves => waves.locationContainer?.serialNumber == locationSN)
            ?? levels.OrNone()?.testLocationDataContainer?.freeModeLocationData;
        if (data is not null)
            StartWave(data, data.GetWaveData(waveId));
    }

    protected override void OnUpdate()
    {
        if (!_isPlacing || IsLull || waveActive.Count >= MostAtOnce || !_placing.IsDue(_spawnDelay))
            return;
        _leftOfPush = (_leftOfPush == 0 ? _pushSize : _leftOfPush) - 1;
        _lastPlaced = Time.Now;
        if (wavePooled.PullRandom() is { } unit)
            PlaceAnywhere(unit);
        else
            _isPlacing = false;
    }

    private void CreatePoolRuntime(List<AbstractUnitData> plan)
    {
        StopRoutine(_building);
        _building = StartRoutine(Build(plan));
    }

    private IEnumerator<Wait> Build(List<AbstractUnitData> plan)
    {
        foreach (var data in plan)
        {
            globalPool.Push(CreateUnit(data, fastSpawn: false));
            yield return Wait.Seconds(LoadingBarView.Instance.OrNone()?.IsCovering == true ? HurriedInterval : BuildInterval);
        }
    }

    /// <summary>A unit that can't load would be waited for without end.</summary>
    private Unit? CreateUnit(AbstractUnitData data, bool fastSpawn)
    {
        if (!unitPrefab.Exists() || !data.CanLoad(unitPrefab.unitCommonData))
        {
            Log.Error($"No unit can be made of '{data.name}'.", this);
            return null;
        }
        var unit = Copy(unitPrefab);
        unit.Init(data, fastSpawn);
        unit.Deactivate();
        return unit;
    }

    /// <summary>One that is built already stands there in the same frame.</summary>
    private Unit? TakeReady(AbstractUnitData data)
    {
        if (globalPool.GetUniList().Find(unit => unit.Initialized && unit.unitData == data) is not { } ready)
            return null;
        globalPool.RemoveFromPool(ready);
        return ready;
    }

    /// <summary>Calls units of one kind into the wave; those that aren't ready yet are made at once.</summary>
    private void Call(UnitCategory category, int count, List<AbstractUnitData> kinds)
    {
        var ready = globalPool.GetUniList().FindAll(unit => category.Holds(unit) && unit.Initialized && kinds.Contains(unit.unitData));
        var shuffled = kinds.Distinct().OrderBy(static _ => Chance.Value).ToArray();
        for (var i = 0; i < count; i++)
        {
            var unit = i < ready.Count ? ready[i] : shuffled.Length > 0 ? CreateUnit(shuffled[i % shuffled.Length], fastSpawn: true) : null;
            if (unit is null)
                continue;
            globalPool.RemoveFromPool(unit);
            wavePooled.Push(unit);
        }
    }

    private static List<UnitSpawnPoint> FindSpawnPoints() => [.. Enum.GetValues<UnitType>().SelectMany(UnitSpawnPoint.GetSpawnPointList)];

    private void PlaceAnywhere(Unit unit)
    {
        if (_holes.Next(unit.unitData.unitType) is { } point)
        {
            Place(unit, point);
            return;
        }
        Log.Error($"NO SPAWN POINTS OF TYPE: {unit.unitData.unitType}", this);
        globalPool.Push(unit);
    }

    private void Place(Unit unit, UnitSpawnPoint point)
    {
        unit.onUnitKilled.Add(OnUnitKilled);
        point.GetComponent<SoundEmitter>()?.Play();
        var place = unit.unitType == UnitType.ZombieBoss ? BossEntrance.Find(unit, point.GetPosition()) : point.GetPosition();
        unit.Activate(place, point.GetRotation(), awakenedByDefault: true);
        waveActive.Push(unit);
    }

    /// <summary>Whoever hears of the kill may send the unit back at once: all must be in place by then.</summary>
    private void OnUnitKilled(Unit unit)
    {
        unit.onUnitKilled.Remove(OnUnitKilled);
        waveActive.RemoveFromPool(unit);
        waveDead.Push(unit);
        unit.onUnitDead.Add(OnUnitDead);
        if (!waveActive.HasUnits)
            onWaveEnded?.Invoke();
        onUnitKilled?.Invoke(unit);
    }

    private void TakeBack(UnitPool? pool)
    {
        while (pool.OrNone()?.PullRandom() is { } unit)
            OnUnitDead(unit);
    }
}
