namespace Engine.Audio;

/// <summary>A group of sounds with a volume of its own; pausing it holds the clocks of all below.</summary>
public sealed class SoundBus
{
    internal SoundBus(string path, SoundBus? parent)
    {
        Path = path;
        Parent = parent;
    }

    public string Path { get; }

    public SoundBus? Parent { get; }

    /// <summary>1 as authored; multiplies down to the buses below.</summary>
    public float Volume
    {
        get;
        set
        {
            if (float.IsFinite(value))
                field = Math.Max(0, value);
        }
    } = 1;

    public bool IsPaused { get; set; }

    internal float TotalVolume => Parent is null ? Volume : Volume * Parent.TotalVolume;

    internal bool IsHeld => IsPaused || Parent is { IsHeld: true };
}

internal sealed class BusTree
{
    private const string Top = "bus:/";

    private readonly Dictionary<string, SoundBus> _buses = new() { [Top] = new SoundBus(Top, null) };

    /// <summary>"SFX/Traders" is short for "bus:/SFX/Traders".</summary>
    public static string FullPath(string path) =>
        path.StartsWith(Top, StringComparison.Ordinal) ? path : Top + path.Trim('/');

    public SoundBus Find(string path)
    {
        if (_buses.TryGetValue(path, out var known))
            return known;
        var full = FullPath(path);
        if (full != path)
            return Find(full);
        var parent = Find(full[..Math.Max(Top.Length, full.LastIndexOf('/'))]);
        return _buses[full] = new SoundBus(full, parent);
    }
}
