namespace Engine.Rendering;

/// <summary>What the picture costs at one level.</summary>
public sealed record QualityLevel(string Name, float Resolution, int ShadowSize, bool HasSmoothEdges, bool HasSeams, bool HasCornerShade);

/// <summary>The levels of picture quality and the present one.</summary>
public static class Quality
{
    private static int _level = 1;

    /// <summary>Lowest first.</summary>
    public static IReadOnlyList<QualityLevel> Levels { get; } =
    [
        new("LOW", Resolution: 0.75f, ShadowSize: 0, HasSmoothEdges: false, HasSeams: false, HasCornerShade: false),
        new("MID", Resolution: 1, ShadowSize: 1024, HasSmoothEdges: true, HasSeams: true, HasCornerShade: false),
        new("HIGH", Resolution: 1, ShadowSize: 2048, HasSmoothEdges: true, HasSeams: true, HasCornerShade: true),
    ];

    /// <summary>An index above the table means the last level.</summary>
    public static int Level
    {
        get => _level;
        set => _level = Math.Clamp(value, 0, Levels.Count - 1);
    }

    public static QualityLevel Current => Levels[_level];
}
