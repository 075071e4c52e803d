namespace Korvath;

/// <summary>The lucky wheel.</summary>
public class LuckyWheelTutorialZone : AbstractTutorialZone
{
    public static LuckyWheelTutorialZone? Instance => SceneInstance<LuckyWheelTutorialZone>.Get();

    /// <summary>A task tells of the place as soon as it is there.</summary>
    public override bool IsAnnounced => true;

    protected override bool GetSaveValue() => Saved.LuckyWheelTutorialZoneTriggered;

    protected override void SetSaveValue(bool val) => Saved.LuckyWheelTutorialZoneTriggered = val;
}
