namespace Korvath;

/// <summary>A perk that the player picks between two locations of a run.</summary>
public abstract class RunPerk : AbstractBonus
{
    public override bool HasIDItem => false;
    public override bool HasRegularity => true;

    /// <summary>How far the run has come.</summary>
    protected static int Location => RoguelikeManager.Mission?.Number ?? 0;
}
