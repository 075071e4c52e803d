namespace Engine.Rendering;

/// <summary>Colours are written as the screen shows them; light is reckoned with their squares.</summary>
internal static class Tone
{
    public static Vector4 ToLight(Vector4 colour) => (colour * colour) with { W = colour.W };
}
