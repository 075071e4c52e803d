namespace Korvath;

/// <summary>How a kind of thing is marked on the HUD.</summary>
public class IndicatorStyle
{
    public Sprite sprite;
    public Vector4 colour = Vector4.One;
}
