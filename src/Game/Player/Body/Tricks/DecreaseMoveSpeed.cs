namespace Korvath;

/// <summary>Slows the player by percent for a while.</summary>
public class DecreaseMoveSpeed
{
    public float slowerTime;
    public float slowerPercent;
}
