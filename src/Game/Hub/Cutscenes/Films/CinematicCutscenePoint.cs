namespace Korvath;

/// <summary>Where a film plays: its prefab is laid here, so that its places are those of this point.</summary>
public class CinematicCutscenePoint : Component
{
    /// <summary>Every point that exists, in the order of creation.</summary>
    public static readonly List<CinematicCutscenePoint> all = [];

    /// <summary>Films on the way between levels are shown only at a point of the present group and level.</summary>
    public LocationGroupType locationGroupType = LocationGroupType.Base;

    /// <summary>The level's spawnPointId.</summary>
    public int locationIndex;
    public CinematicCutsceneType cutsceneType;
    public string cutsceneTag = "TimeCar";

    protected override void OnCreated() => all.Add(this);

    protected override void OnDestroyed() => all.Remove(this);
}
