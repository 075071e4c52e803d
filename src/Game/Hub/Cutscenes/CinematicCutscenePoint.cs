namespace Korvath;

/// <summary>Where a scripted scene plays.</summary>
public class CinematicCutscenePoint : Component
{
    /// <summary>Every point that exists, the oldest first.</summary>
    public static readonly List<CinematicCutscenePoint> all = [];

    /// <summary>With the place in its group, it matters only to scenes that belong to a level.</summary>
    public LocationGroupType locationGroupType = LocationGroupType.Base;
    public int locationIndex;

    public CinematicCutsceneType cutsceneType;
    public string cutsceneTag = "TimeCar";

    protected override void OnCreated() => all.Add(this);

    protected override void OnDestroyed() => all.Remove(this);
}
