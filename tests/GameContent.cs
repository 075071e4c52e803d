using System.Reflection;

namespace Tests;

/// <summary>The game's own content, for tests of what is authored.</summary>
public static class GameContent
{
    public static string Folder { get; } = typeof(GameContent).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>()
        .Single(entry => entry.Key == "ContentFolder").Value!;
}
