namespace Korvath;

/// <summary>The rules by which a level is played.</summary>
public abstract partial class AbstractMission : Component
{
    /// <summary>A wave is under way.</summary>
    [RunTime] public bool isWaveActive;
}
