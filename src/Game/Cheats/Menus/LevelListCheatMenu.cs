namespace Korvath;

/// <summary>A page with a row for each level of the map.</summary>
public abstract class LevelListCheatMenu : AbstractCheatMenu
{
    public Transform classicsRoot;
    public Transform hardcoreRoot;
    public Transform timeShiftingRoot;

    /// <summary>The hidden pattern of a row.</summary>
    public LocationCheatView locationCheatViewPrefab;

    protected readonly List<LocationCheatView> _locations = [];

    public override void UpdateView() => _locations.ForEach(static row => row.UpdateView());

    protected override void OnStarted()
    {
        AddRows(LocationGroupType.Classic, classicsRoot);
        AddRows(LocationGroupType.Hardcore, hardcoreRoot);
        AddRows(LocationGroupType.TimeShifting, timeShiftingRoot);
        locationCheatViewPrefab.GameObject.SetActive(false);
    }

    /// <summary>Leaves out the first entry of the group, which is the hub.</summary>
    private void AddRows(LocationGroupType type, Transform parent)
    {
        foreach (var level in LocationManager.Instance.OrNone()?.GetLocationGroupData(type)?.locationsList.Skip(1) ?? [])
        {
            var row = Copy(locationCheatViewPrefab, parent);
            row.GameObject.SetActive(true);
            row.Init(level, type);
            _locations.Add(row);
        }
    }
}
