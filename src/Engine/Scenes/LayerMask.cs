namespace Engine.Scenes;

/// <summary>A set of layers. Content files write names ("Default Player"); numbers are bits, as in 1 &lt;&lt; layer.</summary>
public readonly record struct LayerMask(int Bits)
{
    public static readonly LayerMask None = new(0);

    public static readonly LayerMask All = new(~0);

    public static implicit operator LayerMask(int bits) => new(bits);

    public static implicit operator int(LayerMask mask) => mask.Bits;

    public static LayerMask operator |(LayerMask a, LayerMask b) => new(a.Bits | b.Bits);

    public static LayerMask operator ~(LayerMask mask) => new(~mask.Bits);

    public bool Contains(int layer) => (Bits & 1 << layer) != 0;

    public LayerMask With(int layer) => new(Bits | 1 << layer);

    public LayerMask Without(int layer) => new(Bits & ~(1 << layer));

    public static LayerMask Of(params ReadOnlySpan<int> layers)
    {
        var bits = 0;
        foreach (var layer in layers)
            bits |= 1 << layer;
        return new LayerMask(bits);
    }

    /// <summary>The layers of these names; unknown names are logged and left out.</summary>
    public static LayerMask Of(params ReadOnlySpan<string> names)
    {
        var bits = 0;
        foreach (var name in names)
            if (Layers.Find(name) is { } layer)
                bits |= 1 << layer;
        return new LayerMask(bits);
    }

    /// <summary>Reads layer names with blanks between, "All", or a number. False if a name is unknown.</summary>
    public static bool TryParse(string text, out LayerMask mask)
    {
        mask = None;
        if (int.TryParse(text, out var number))
        {
            mask = new LayerMask(number);
            return true;
        }
        foreach (var name in text.Split((char[])[' ', ','], StringSplitOptions.RemoveEmptyEntries))
        {
            if (name == "All")
                mask = All;
            else if (Layers.Number(name) is { } layer)
                mask = mask.With(layer);
            else
                return false;
        }
        return true;
    }
}
