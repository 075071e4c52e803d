using Engine.Content;
using Engine.Platform;

namespace Engine.Scenes;

/// <summary>The authored layers: their names, which of them touch, and what volumes notice.</summary>
public sealed class LayerSet : DataAsset
{
    public List<LayerData> layer = [];
}

/// <summary>One layer. Other layers are given by their names.</summary>
[Record]
public sealed class LayerData
{
    public int number;
    public string name = "";

    /// <summary>Solid colliders on these layers touch those on this one.</summary>
    public string[] touches = [];

    /// <summary>Volumes on this layer notice colliders on these.</summary>
    public string[] notices = [];

    /// <summary>Rays and sweeps pass it unless they ask for it.</summary>
    public bool isUnseen;

    /// <summary>Movers pass it, though it touches them.</summary>
    public bool letsMoversPass;
}

/// <summary>The layers of the running game by name and number.</summary>
public static class Layers
{
    private const int Count = 32;

    private static readonly LayerMask[] Touches = new LayerMask[Count];
    private static readonly LayerMask[] Notices = new LayerMask[Count];
    private static Dictionary<string, int> _numbers = [];

    /// <summary>What rays and sweeps meet unless told otherwise.</summary>
    public static LayerMask Seen { get; private set; } = LayerMask.All;

    /// <summary>What stops a mover if it touches the mover's layer.</summary>
    internal static LayerMask StopsMovers { get; private set; } = LayerMask.All;

    /// <summary>The number of a layer; a name that doesn't exist is logged and gives none.</summary>
    public static int? Find(string name)
    {
        var number = Number(name);
        if (number is null)
            Log.Once(LogLevel.Error, $"There is no layer '{name}'.");
        return number;
    }

    /// <summary>The number of a layer, or none.</summary>
    public static int? Number(string name) => _numbers.TryGetValue(name, out var number) ? number : null;

    /// <summary>The name of a layer, or its number where it has none.</summary>
    public static string Name(int layer)
    {
        foreach (var (name, number) in _numbers)
            if (number == layer)
                return name;
        return layer.ToString();
    }

    /// <summary>The layers that solid colliders on this one touch.</summary>
    public static LayerMask Touched(int layer) => Touches[layer];

    /// <summary>The layers that volumes on this one notice.</summary>
    public static LayerMask Noticed(int layer) => Notices[layer];

    /// <summary>Takes over the authored layers. Without any, all layers are nameless and meet each other.</summary>
    internal static void Use(LayerSet? set)
    {
        Array.Fill(Touches, LayerMask.All);
        Array.Fill(Notices, LayerMask.All);
        Seen = StopsMovers = LayerMask.All;
        _numbers = [];
        if (set is null)
            return;

        var layers = set.layer.Where(static layer => layer.number is >= 0 and < Count).DistinctBy(static layer => layer.name).ToList();
        _numbers = layers.ToDictionary(layer => layer.name, layer => layer.number);
        Array.Fill(Touches, LayerMask.None);
        Array.Fill(Notices, LayerMask.None);
        foreach (var layer in layers)
        {
            Notices[layer.number] = LayerMask.Of(layer.notices);
            if (layer.isUnseen)
                Seen = Seen.Without(layer.number);
            if (layer.letsMoversPass)
                StopsMovers = StopsMovers.Without(layer.number);
            foreach (var name in layer.touches)
                if (Find(name) is { } other)
                {
                    Touches[layer.number] = Touches[layer.number].With(other);
                    Touches[other] = Touches[other].With(layer.number);
                }
        }
    }
}
