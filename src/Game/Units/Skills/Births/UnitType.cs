using Korvath;

namespace UniUnit;

/// <summary>A unit that others can call by its name: copies of its template stand up by themselves. Its rank in a wave is a <see cref="Korvath.UnitType"/>.</summary>
public class UnitType : DataAsset
{
    private static readonly Vector3 Parking = new(0, -999, 0);

    // Who queues is made one at a time, with a pause, so that no frame makes many.
    private static bool _isTaken;

    public Unit unitPrefab;
    public string configUnitName = "";
    [RunTime] public string IconName = "";

    public string UnitTypeName => configUnitName;

    public virtual bool IsBoss { get; set; }

    public bool Initialized { get; private set; }

    public virtual bool CanSpawnDisabledUnit => true;

    /// <summary>A passive one sleeps until it is hit.</summary>
    public Unit SpawnNewUnit(Vector3 position, Quaternion rotation, bool passive)
    {
        var unit = GenerateUnit(position, rotation).GetComponent<Unit>()!;
        unit.unitState.awakened = !passive;
        return unit;
    }

    public GameObject GenerateUnit(Vector3 position, Quaternion rotation)
    {
        var copy = unitPrefab.GameObject.Copy();
        copy.Transform.Place(position, rotation);
        var state = copy.GetComponent<UnitState>()!;
        state.unitName = configUnitName;
        state.unitIcon = IconName;
        state.activatePosition = position;
        state.activateRotation = rotation;
        state.active = true;
        return copy;
    }

    /// <summary>The next one has its turn in any case, also when this one can't be made.</summary>
    public async Task<Unit> QueueSpawnNewUnit(Vector3 position, Quaternion rotation, bool passive)
    {
        while (_isTaken)
            await Wait.Frame;
        _isTaken = true;
        try
        {
            return SpawnNewUnit(position, rotation, passive);
        }
        finally
        {
            await Wait.Seconds(0.1f);
            _isTaken = false;
        }
    }

    /// <summary>One that waits, ready to be activated.</summary>
    public async Task<Unit> SpawnDisabledUnit()
    {
        var unit = SpawnNewUnit(Parking, Quaternion.Identity, passive: true);
        unit.Deactivate();
        while (unit.Exists() && !unit.Initialized)
            await Wait.Frame;
        return unit;
    }

    public Task LoadCurrentConfig()
    {
        IsBoss = configUnitName.Contains("BOSS_BIG");
        Initialized = true;
        return Task.CompletedTask;
    }

    public Task SaveCurrentConfig() => Task.CompletedTask;

    public void OnConfigLoaded(string unitName)
    {
        if (unitName == configUnitName)
            IconName = GetIconNameFromConfig(unitName);
    }

    public string GetIconNameFromConfig(string unitName) => "";

    public float GetMoneyRewardFromConfig(string unitName) => 0;

    public int GetXPRewardFromConfig(string unitName) => 0;
}
