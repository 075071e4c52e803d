namespace Korvath;

/// <summary>The portal to the levels of the day, once they are open.</summary>
public class GameModeTutorialZone : AbstractTutorialZone
{
    public static GameModeTutorialZone? Instance => SceneInstance<GameModeTutorialZone>.Get();

    /// <summary>A task tells of the place as soon as it is open.</summary>
    public override bool IsAnnounced => true;

    /// <summary>He has been told what it is for.</summary>
    public bool IsKnown => GetSaveValue() || Saved.GameModePortalTutorialCompleted;

    public override bool IsZoneTriggered() => IsKnown || !GameplayManager.IsDailyMissionUnlocked;

    protected override bool GetSaveValue() => Saved.GameModeTutorialZoneTriggered;

    protected override void SetSaveValue(bool val) => Saved.GameModeTutorialZoneTriggered = val;
}
