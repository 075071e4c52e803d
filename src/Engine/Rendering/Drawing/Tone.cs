namespace Engine.Rendering;

/// <summary>Colours are written as the screen shows them; light is reckoned with their squares.</summary>
internal static class Tone
{
    /// <summary>Up to here the screen shows a colour as it is.</summary>
    private const float Bright = 0.65f;

    public static readonly Vector3 Brightness = new(0.299f, 0.587f, 0.114f);

    public static Vector4 ToLight(Vector4 colour) => (colour * colour) with { W = colour.W };

    /// <summary>As in scene.block: what is nearly white keeps its shape.</summary>
    public static Vector3 ToScreen(Vector3 graded)
    {
        var bright = (Math.Max(graded.X, Math.Max(graded.Y, graded.Z)) + Vector3.Dot(graded, Brightness)) / 2;
        var above = Math.Clamp(bright - Bright, 0, 2 * (1 - Bright));
        var shown = Math.Min(bright, Bright) + above - above * above / (4 * (1 - Bright));
        return Vector3.Clamp(graded * (1 - (bright - shown) / Math.Max(bright, Bright)), Vector3.Zero, Vector3.One);
    }
}
