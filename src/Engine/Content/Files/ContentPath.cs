namespace Engine.Content;

/// <summary>Cuts the paths of content files, such as "sprites/menu/coin.svg". They have "/" between their parts on every system,
/// while <see cref="Path"/> answers in the way of the one that it runs on: it is for files of the disk.</summary>
public static class ContentPath
{
    /// <summary>"sprites/menu"; empty for what lies in no folder.</summary>
    public static string Folder(string path) => path[..Math.Max(0, path.LastIndexOf('/'))];

    /// <summary>"coin.svg": the last part, of paths without an ending, too.</summary>
    public static string Last(string path) => path[(path.LastIndexOf('/') + 1)..];

    /// <summary>"coin".</summary>
    public static string Name(string path) => WithoutEnding(Last(path));

    /// <summary>"sprites/menu/coin".</summary>
    public static string WithoutEnding(string path) => path[..^Ending(path).Length];

    /// <summary>".svg"; empty if it has none.</summary>
    public static string Ending(string path) => Last(path) is var last && last.LastIndexOf('.') is >= 0 and var point ? last[point..] : "";

    /// <summary>"sprites", which tells what kind of content it is; empty for what lies in no folder.</summary>
    public static string Kind(string path) => path[..Math.Max(0, path.IndexOf('/'))];

    /// <summary>"menu/coin.svg": the path inside the folder of its kind.</summary>
    public static string InsideKind(string path) => path[(path.IndexOf('/') + 1)..];

    /// <summary>The path that a file of the disk has inside a content root.</summary>
    public static string Of(string file, string root) => Path.GetRelativePath(root, file).Replace(Path.DirectorySeparatorChar, '/');
}
