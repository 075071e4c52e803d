namespace Engine.Rendering;

/// <summary>A scene's sky, ambient light and fog.</summary>
public sealed class Look
{
    /// <summary>The look that cameras draw now; code may change it while running.</summary>
    public static Look Current { get; private set; } = new();

    internal static void Apply(Look look) => Current = look;
}
