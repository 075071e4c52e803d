namespace Korvath;

/// <summary>A place in a level where units of one type appear.</summary>
public class UnitSpawnPoint : Component
{
    /// <summary>Marks the points of the tutorial mission.</summary>
    public const string tutorialTag = "TutorialSpawnPoint";

    /// <summary>Those that are enabled, in the order in which they were.</summary>
    public static readonly List<UnitSpawnPoint> all = [];

    public UnitType spawnUnitType;

    /// <summary>Waves don't use it: units are called there by its tag.</summary>
    public bool isAdditionalUnitPoint;
    public string pointTag = "";

    public static List<UnitSpawnPoint> GetSpawnPointList(UnitType type) =>
        all.FindAll(point => point.spawnUnitType == type && !point.isAdditionalUnitPoint);

    public static List<UnitSpawnPoint> GetTutorialSpawnPointList(UnitType type) =>
        GetSpawnPointList(type).FindAll(static point => point.GameObject.Tag == tutorialTag);

    public static List<UnitSpawnPoint> GetAdditionalSpawnPointList(UnitType type, string tag) =>
        all.FindAll(point => point.spawnUnitType == type && point.isAdditionalUnitPoint && point.pointTag == tag);

    public Vector3 GetPosition() => Transform.Position;

    public Quaternion GetRotation() => Transform.Rotation;

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);
}
