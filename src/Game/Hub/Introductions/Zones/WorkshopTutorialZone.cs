namespace Korvath;

/// <summary>The workshop, unless its planks have introduced it.</summary>
public class WorkshopTutorialZone : AbstractTutorialZone
{
    public static WorkshopTutorialZone? Instance => SceneInstance<WorkshopTutorialZone>.Get();

    public override bool IsZoneTriggered() => base.IsZoneTriggered() || Saved.PlankTutorialCompleted;

    protected override bool GetSaveValue() => Saved.WorkshopTutorialZoneTriggered;

    protected override void SetSaveValue(bool val) => Saved.WorkshopTutorialZoneTriggered = val;
}
