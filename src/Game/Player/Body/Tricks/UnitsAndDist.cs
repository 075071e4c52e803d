namespace Korvath;

/// <summary>One unit near the player, as the tricks director sees it.</summary>
public class UnitsAndDist
{
    public Unit m_Unit;
    public float m_Distance;
    public bool seePlayer;
    /// <summary>Degrees off the middle of the player's view.</summary>
    public float angle;
}
