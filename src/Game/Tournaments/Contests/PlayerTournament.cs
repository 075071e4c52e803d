namespace Korvath;

/// <summary>Somebody who takes part in a contest.</summary>
[Record]
public class PlayerTournament
{
    public string Name = "";

    /// <summary>Points of a tournament, or the places that he has passed in a race.</summary>
    public int Score;
    public bool IsPlayer;

    /// <summary>The player's runs, or how often a rival has gained.</summary>
    public int GameNumber;
    public bool HasBadge;
}
