namespace Engine.Rendering;

/// <summary>Colours that follow each other at even distances.</summary>
public sealed class ColourGradient
{
    public List<Vector4> colours = [Vector4.One];

    public ColourGradient() { }

    public ColourGradient(params IEnumerable<Vector4> colours) => this.colours = [.. colours];

    /// <summary>The colour at a share of the way, 0 to 1.</summary>
    public Vector4 At(float share)
    {
        if (colours.Count == 0)
            return Vector4.One;
        var place = Math.Clamp(share, 0, 1) * (colours.Count - 1);
        var from = Math.Min((int)place, colours.Count - 1);
        return Vector4.Lerp(colours[from], colours[Math.Min(from + 1, colours.Count - 1)], place - from);
    }
}
