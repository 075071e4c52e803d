namespace Korvath;

/// <summary>Darkens the screen but for one element.</summary>
public partial class UIMaskSystem : Component
{
    public enum MaskType
    {
        Quad = 0,
        Circle = 1,
    }
}
