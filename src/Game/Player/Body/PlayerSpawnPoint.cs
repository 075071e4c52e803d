namespace Korvath;

/// <summary>A place where the player stands when a level begins.</summary>
public class PlayerSpawnPoint : Component
{
    private static readonly List<PlayerSpawnPoint> all = [];

    public int levelIndex;
    public List<GameModeType> gameModeTypeList = [GameModeType.StoryMode, GameModeType.FreeMode];
    /// <summary>It serves one stage of a tutorial and nothing else.</summary>
    public bool forTutorial;
    public int tutorialStage = -1;

    /// <summary>The place for a level, a mode and the tutorial that runs; none if the level has no marker.</summary>
    public static Transform? GetActualSpawnPoint(int level, GameModeType mode)
    {
        var candidates = all.FindAll(point => point.levelIndex == level && point.gameModeTypeList.Contains(mode));
        if (candidates.Count == 0)
            candidates = all.FindAll(point => point.levelIndex == level);
        if (candidates.Count == 0)
        {
            Log.Error("ERROR! No player spawnpoints");
            return null;
        }
        return (PickForTutorial(candidates) ?? Pick(candidates, static point => !point.forTutorial) ?? Pick(candidates, static _ => true))!.Transform;
    }

    protected override void OnCreated() => all.Add(this);

    protected override void OnDestroyed() => all.Remove(this);

    private static PlayerSpawnPoint? PickForTutorial(List<PlayerSpawnPoint> candidates)
    {
        if (TutorialManager.Instance.OrNone() is not { } tutorials)
            return null;
        int? stage = tutorials.IsActiveNow<MainTutorial>() ? tutorials.GetCurrentStage<MainTutorial>()
            : tutorials.IsActiveNow<PrologueTutorial>() ? tutorials.GetCurrentStage<PrologueTutorial>()
            : null;
        return Pick(candidates, point => point.forTutorial && point.tutorialStage == stage);
    }

    private static PlayerSpawnPoint? Pick(List<PlayerSpawnPoint> candidates, Predicate<PlayerSpawnPoint> suits)
    {
        var fitting = candidates.FindAll(suits);
        return fitting.Count == 0 ? null : fitting[Chance.Range(0, fitting.Count)];
    }
}
