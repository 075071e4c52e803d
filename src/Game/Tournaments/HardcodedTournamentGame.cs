namespace Korvath;

/// <summary>How a scripted tournament game changes the run.</summary>
[Record]
public partial class HardcodedTournamentGame
{
    public int sign = 1;

    /// <summary>In percent.</summary>
    public int changeHealthZombie;

    /// <summary>In percent.</summary>
    public int changeDamageZombie = 30;
}
