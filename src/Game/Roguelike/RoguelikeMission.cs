namespace Korvath;

/// <summary>A location of a run.</summary>
public partial class RoguelikeMission : AbstractMission
{
    /// <summary>The wave of this location is over.</summary>
    [RunTime] public bool isWaveEnded;
}
