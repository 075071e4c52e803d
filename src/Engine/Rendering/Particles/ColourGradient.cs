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

/// <summary>Any blend of two colours, drawn anew for each particle.</summary>
public readonly record struct ColourRange(Vector4 From, Vector4 To)
{
    public static implicit operator ColourRange(Vector4 colour) => new(colour, colour);
}

/// <summary>A value drawn anew for each particle.</summary>
public readonly record struct FloatRange(float From, float To)
{
    public static implicit operator FloatRange(float value) => new(value, value);
}
