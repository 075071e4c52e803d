namespace Korvath;

/// <summary>Spare: the fight in the storage brings them itself, so that nobody is struck during a film. Lets the guests of the storage come when a film calls it.</summary>
public class CutsceneZombieSpawnHelper : Component
{
    public void Spawn() => TutorialManager.Instance.OrNone()?.GetTutorialObject<PrologueTutorial>()?.SpawnAdditionalZombies();
}
