using Engine.Content;
using Engine.Platform;

namespace Engine.Rendering;

/// <summary>Any blend of two colours, drawn anew for each particle.</summary>
public readonly record struct ColourRange(Vector4 From, Vector4 To)
{
    public static implicit operator ColourRange(Vector4 colour) => new(colour, colour);

    internal Vector4 Draw() => From == To ? From : Vector4.Lerp(From, To, Chance.Value);
}

/// <summary>A value drawn anew for each particle.</summary>
public readonly record struct FloatRange(float From, float To)
{
    public static implicit operator FloatRange(float value) => new(value, value);

    /// <summary>One number, or two with a blank between them.</summary>
    public static bool TryParse(string text, out FloatRange range)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var (from, to) = (0f, 0f);
        var isRange = parts.Length is 1 or 2 && WrittenNumber.TryRead(parts[0], out from) && WrittenNumber.TryRead(parts[^1], out to);
        range = new FloatRange(from, to);
        return isRange;
    }

    internal bool IsValid => float.IsFinite(From) && float.IsFinite(To) && From >= 0 && To >= 0;

    internal float Draw() => From == To ? From : Chance.Range(From, To);
}
