using Engine.Physics;
using Engine.Rendering;

namespace Korvath;

/// <summary>A place in a level where units of one type appear.</summary>
public class UnitSpawnPoint : Component
{
    /// <summary>Marks the points of the tutorial mission.</summary>
    public const string tutorialTag = "TutorialSpawnPoint";

    // Metres from the player: nearer than the first no place is hidden, nearer than the second somebody stands beside him at once,
    // behind his back one must be beyond the third, and beyond the last the way takes long.
    private const float Beside = 7;
    private const float Near = 12;
    private const float Far = 14;
    private const float Late = 17;

    /// <summary>Those that are enabled, in the order in which they were.</summary>
    public static readonly List<UnitSpawnPoint> all = [];

    public UnitType spawnUnitType;

    /// <summary>Waves don't use it: units are called there by its tag.</summary>
    public bool isAdditionalUnitPoint;
    public string pointTag = "";

    /// <summary>0 to 4: nobody is to appear before the player's eyes or at his elbow, and who comes from afar comes late.</summary>
    public int Suitability
    {
        get
        {
            if (Camera.Main is not { } eye)
                return 0;
            var head = Transform.Position + Vector3.UnitY * 1.7f;
            var distance = Vector3.Distance(eye.Transform.Position, head);
            var isHidden = distance > Beside && (Physics.IsBlocked(eye.Transform.Position, head, GameLayers.Solid)
                || distance > Far && eye.WorldToViewport(head) is not { Z: > 0, X: > -0.2f and < 1.2f });
            return (isHidden, distance) switch
            {
                (true, < Near) => 2,
                (true, < Late) => 4,
                (true, _) => 3,
                (false, > Far) => 1,
                _ => 0,
            };
        }
    }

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
