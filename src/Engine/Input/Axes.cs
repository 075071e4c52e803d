using Engine.Platform;

namespace Engine.Input;

/// <summary>Directions by name, whatever device moves them; the names stand in <c>data/axes.xml</c>.</summary>
public static class Axes
{
    private static readonly Dictionary<string, AxisBinding> Bindings = [];
    private static bool _isRead;

    /// <summary>From −1 to 1 for keys and gamepads; the mouse gives its way of this frame, which has no limit.</summary>
    public static float Value(string name)
    {
        if (!_isRead)
            ReadBindings();
        if (Bindings.TryGetValue(name, out var binding))
            return binding.Read();
        Log.Once(LogLevel.Warning, $"No axis is named '{name}'.");
        return 0;
    }

    internal static void Reset()
    {
        Bindings.Clear();
        _isRead = false;
    }

    private static void ReadBindings()
    {
        _isRead = true;
        foreach (var binding in Host.Current.Content.Asset<AxisSet>("axes")?.axis ?? [])
            Bindings[binding.name] = binding;
    }
}
