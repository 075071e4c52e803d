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

    /// <summary>Of the level's films the one that plays here alone; 0 leaves the others.</summary>
    public int ownCutsceneId;

    /// <summary>A film of the level may play here, and not at its other way out.</summary>
    public bool Takes(int cutsceneId) =>
        ownCutsceneId == cutsceneId || ownCutsceneId == 0 && !all.Exists(other => other.cutsceneType == cutsceneType && other.ownCutsceneId == cutsceneId);

    protected override void OnCreated() => all.Add(this);

    protected override void OnDestroyed() => all.Remove(this);
}
