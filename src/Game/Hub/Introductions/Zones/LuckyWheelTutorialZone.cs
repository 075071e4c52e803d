namespace Korvath;

/// <summary>The lucky wheel.</summary>
public class LuckyWheelTutorialZone : AbstractTutorialZone
{
    public static LuckyWheelTutorialZone? Instance => SceneInstance<LuckyWheelTutorialZone>.Get();

    /// <summary>By a task that is there as soon as the place is.</summary>
    public override bool IsAnnounced => true;

    protected override bool GetSaveValue() => Saved.LuckyWheelTutorialZoneTriggered;

    protected override void SetSaveValue(bool val) => Saved.LuckyWheelTutorialZoneTriggered = val;
}
