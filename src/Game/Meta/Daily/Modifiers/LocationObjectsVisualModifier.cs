namespace Korvath;

/// <summary>Opens and closes parts of a place for levels of the day and for runs that ask for it.</summary>
public class LocationObjectsVisualModifier : AbstractVisualModifier
{
    // What is shown and what is hidden while the additional room is open; otherwise it is the other way round.
    public List<GameObject> enableObjects = [];
    public List<GameObject> disableObjects = [];

    /// <summary>Only there in the usual game.</summary>
    public List<GameObject> objects = [];

    private static bool IsDaily => Daily is { isDailyMissionNow: true };

    public override void Apply() => SetActive(CanApplyModifier());

    public override void Reset() => SetActive(false);

    /// <summary>Before the level counts as loaded: whatever is put into it then needs the spots of its open room.</summary>
    protected override void OnEnabled() => Apply();

    protected override bool CanApplyModifier() => IsDaily || RoguelikeManager.IsRoguelikeNow && RoguelikeManager.Mission is { LocationData.useAdditionalRoom: true };

    private static bool CanApplyModifierSecrets() => IsDaily || RoguelikeManager.IsRoguelikeNow;

    private void SetActive(bool state)
    {
        enableObjects.ForEach(item => item.SetActive(state));
        disableObjects.ForEach(item => item.SetActive(!state));
        objects.ForEach(static item => item.SetActive(!CanApplyModifierSecrets()));
    }
}
