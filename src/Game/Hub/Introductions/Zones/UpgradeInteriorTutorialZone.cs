namespace Korvath;

/// <summary>The plans by which the base grows.</summary>
public class UpgradeInteriorTutorialZone : AbstractTutorialZone
{
    public static UpgradeInteriorTutorialZone? Instance => SceneInstance<UpgradeInteriorTutorialZone>.Get();

    protected override bool GetSaveValue() => Saved.UpgradeInteriorTutorialZoneTriggered;

    protected override void SetSaveValue(bool val) => Saved.UpgradeInteriorTutorialZoneTriggered = val;
}
