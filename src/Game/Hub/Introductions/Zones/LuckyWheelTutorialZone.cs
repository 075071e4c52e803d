namespace Korvath;

/// <summary>The lucky wheel.</summary>
public class LuckyWheelTutorialZone : AbstractTutorialZone
{
    public static LuckyWheelTutorialZone? Instance => SceneInstance<LuckyWheelTutorialZone>.Get();

    protected override bool GetSaveValue() => Saved.LuckyWheelTutorialZoneTriggered;

    protected override void SetSaveValue(bool val) => Saved.LuckyWheelTutorialZoneTriggered = val;
}
