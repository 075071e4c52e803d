namespace Korvath;

/// <summary>How many points something is worth; the meaning of the value is its table's.</summary>
public class Score
{
    public int value;
    public int score;
}
