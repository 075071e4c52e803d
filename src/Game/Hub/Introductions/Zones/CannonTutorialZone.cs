namespace Korvath;

/// <summary>The hall of the cannon, as soon as the player can pay its first part.</summary>
public class CannonTutorialZone : AbstractTutorialZoneInMemory
{
    public static CannonTutorialZone? Instance => SceneInstance<CannonTutorialZone>.Get();

    public static bool IsCannonTutorialReady =>
        CannonBuildManager.Instance.OrNone() is { } cannon && TutorialManager.isCarTutorialCompleted && !TutorialManager.isCannonTutorialCompleted
        && cannon.HasEnoughDetailsForTutorial();

    public override bool IsZoneTriggered() => base.IsZoneTriggered() || TutorialManager.isCannonTutorialCompleted || !IsCannonTutorialReady;
}
