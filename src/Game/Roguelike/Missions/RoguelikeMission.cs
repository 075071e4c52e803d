namespace Korvath;

/// <summary>The fight in a place of a run.</summary>
public partial class RoguelikeMission : AbstractMission
{
    protected bool isWaveEnded;

    /// <summary>The place's fight is over, and its rings are open.</summary>
    public bool IsWaveEnded => isWaveEnded;
}
