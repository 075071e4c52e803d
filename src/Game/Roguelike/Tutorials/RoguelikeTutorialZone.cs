namespace Korvath;

/// <summary>The room of runs, as soon as the player has a ticket. Its ring stays dark until he has seen what it is.</summary>
public class RoguelikeTutorialZone : AbstractTutorialZoneInMemory
{
    public static RoguelikeTutorialZone? Instance => SceneInstance<RoguelikeTutorialZone>.Get();

    public bool Triggered => GetSaveValue();

    public static bool CanActivateFreeTutorial => RoguelikeManager.IsUnlocked;

    public static bool IsRoguelikeTutorialCompleted => TutorialManager.isRoguelikePart1TutorialCompleted;

    public bool IsRoguelikeTutorialReady => !Triggered && CanActivateFreeTutorial && !IsRoguelikeTutorialCompleted
        || TutorialManager.Instance.OrNone()?.IsRoguelikeTutorialNow == true;

    public override bool IsAnnounced => _playerData.IsNewGameModeRoguelikeWindowShowed.Value;

    public override bool IsZoneTriggered() => Triggered || !IsRoguelikeTutorialReady || IsRoguelikeTutorialCompleted;

    /// <summary>Lets the tutorial begin again for a player who has left before he knew the way.</summary>
    public void ResetTrigger() => SetSaveValue(false);
}
