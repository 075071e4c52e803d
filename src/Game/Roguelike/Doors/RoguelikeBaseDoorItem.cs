namespace Korvath;

/// <summary>The ring that leads home out of a run. It is dark until the fight is over.</summary>
public class RoguelikeBaseDoorItem : AbstractDoorItem
{
    [Optional] public GameObject indicatorPoint;

    /// <summary>The place's fight is over: only then rings answer.</summary>
    protected static bool CanChange => GameplayManager.Instance.OrNone()?.mission.OrNone() is RoguelikeMission { IsWaveEnded: true };

    public override void UpdateState(bool isOpened)
    {
        if (CanChange)
            base.UpdateState(isOpened);
    }

    public override GameObject? GetDoorBlock() => indicatorPoint.OrNone();

    protected override void OnCreated()
    {
        base.OnCreated();
        base.UpdateState(false);
    }
}
