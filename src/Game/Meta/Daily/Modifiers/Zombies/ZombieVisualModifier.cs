namespace Korvath;

/// <summary>One way in which a level of the day changes a unit's looks. It applies itself as soon as the unit's body stands,
/// since many are built in the middle of the wave.</summary>
public abstract class ZombieVisualModifier : AbstractVisualModifier
{
    public ZombieVisualModifierType type;

    protected Unit? _unit;

    private bool _isStanding;

    protected ZombieVisualModifierData? Concerned =>
        _isStanding && Daily is { isDailyMissionNow: true } daily && daily.currentDailyMission.zombieVisualModifierData is { } data && data.type == type ? data : null;

    protected override bool CanApplyModifier() => Concerned is not null;

    protected override void OnCreated()
    {
        base.OnCreated();
        _unit = GetComponentAbove<Unit>(withHidden: true);
        _unit.OrNone()?.onUnitLoaded.Add(Stand);
    }

    private void Stand()
    {
        _isStanding = true;
        Apply();
    }
}
