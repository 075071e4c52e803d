namespace Korvath;

/// <summary>A pause that the tricks director puts between a unit's attacks. Despite its name it lengthens them.</summary>
public partial class DecreaseCoolDown
{
    public TricksManager.TricksUnit m_TricksUnit;
    public float m_DecreaseCoolDownValue;
}
