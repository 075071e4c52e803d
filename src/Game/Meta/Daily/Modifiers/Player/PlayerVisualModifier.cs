namespace Korvath;

/// <summary>One way in which a level of the day changes what the player sees or can do.</summary>
public abstract class PlayerVisualModifier : AbstractVisualModifier
{
    public PlayerVisualModifierType type;

    /// <summary>The values of the played level; none if it doesn't concern this one.</summary>
    protected PlayerVisualModifierData? Concerned =>
        Daily is { isDailyMissionNow: true } daily && daily.currentDailyMission.playerVisualModifierData is { } data && data.type == type ? data : null;

    protected override bool CanApplyModifier() => Concerned is not null;
}
