namespace Korvath;

/// <summary>Percent of each hit that the player is spared.</summary>
public class DecreaseDamage
{
    public TricksManager.TricksUnit m_TricksUnit;
    public float m_DecreaseDamageValue;
}
