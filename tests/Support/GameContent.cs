using System.Reflection;
using Tests.Content;

namespace Tests;

/// <summary>The game's own content, for tests of what is authored.</summary>
public static class GameContent
{
    public static string Folder { get; } = typeof(GameContent).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>()
        .Single(entry => entry.Key == "ContentFolder").Value!;

    /// <summary>Scenes for tests alone, such as the course.</summary>
    public static string TestFolder { get; } = Path.Combine(Path.GetDirectoryName(Folder)!, "tests");
}
