namespace Korvath;

/// <summary>How much a player pays; the numbers are stored.</summary>
public enum PlayerLoyalityType
{
    NotLoyal = 0,
    Loyal = 1,
    Paying = 2,
    GoodPaying = 3,
}
