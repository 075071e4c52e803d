namespace Engine.Content;

/// <summary>A subsystem's own check of its files: any class that implements this is found and run with all others.
/// Report faults through <see cref="ContentNode.Report"/> or <see cref="ContentStore.Report"/>.</summary>
public interface IContentCheck
{
    void Check(ContentStore content);
}

/// <summary>A check whether files can be read at all. It runs before all others, since one unreadable file makes hundreds of others look wrong.</summary>
public interface IFileCheck : IContentCheck;

/// <summary>Loads every content file and lists every fault, so that a wrong name never waits for the player.</summary>
public static class ContentCheck
{
    /// <summary>All faults under these roots and in the bundles that they serve, by file and line.</summary>
    public static IReadOnlyList<ContentFault> Run(IReadOnlyList<string> roots)
    {
        var faults = new HashSet<ContentFault>();
        var content = new ContentStore([.. roots, .. roots.SelectMany(BundleFiles.ServedBy)]) { Faults = fault => faults.Add(fault) };
        var files = content.Files.Where(static file => file.EndsWith(".xml", StringComparison.Ordinal) && file.Contains('/')).ToArray();
        FindDamage(files, content);
        if (faults.Count > 0)
            return InOrder(faults.Select(static fault => fault with { Text = $"the file can't be read, so nothing else was checked: {fault.Text}" }));

        _ = (content.Palette, content.Styles, content.Words);
        foreach (var file in files)
            Guard(() => Load(file, content), file, content);
        content.Styles.ReportUnknown(content);
        Ask(ContentClasses.Checks.Where(static check => check is not IFileCheck), content);
        return InOrder(faults);
    }

    /// <summary>Finds unreadable files, and data files whose class doesn't exist.</summary>
    private static void FindDamage(string[] files, ContentStore content)
    {
        foreach (var file in files)
            if (content.OpenXml(file)?.Name.LocalName is { } root && IsAsset(file, root) && ContentClasses.Find(root) is null)
                content.AssetIn(file); // tells which class is meant
        Ask(ContentClasses.Checks.OfType<IFileCheck>(), content);
    }

    private static ContentFault[] InOrder(IEnumerable<ContentFault> faults) =>
        [.. faults.OrderBy(static fault => fault.File, StringComparer.Ordinal).ThenBy(static fault => fault.Line)];

    private static void Ask(IEnumerable<IContentCheck> checks, ContentStore content)
    {
        foreach (var check in checks)
            Guard(() => check.Check(content), check.GetType().Name, content);
    }

    /// <summary>Runs one step: if it throws, that is reported and the others still run.</summary>
    private static void Guard(Action step, string place, ContentStore content)
    {
        try
        {
            step();
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            content.Report(new ContentFault(place, 0, $"the check breaks off: {error}"));
        }
    }

    private static void Load(string file, ContentStore content)
    {
        if (content.OpenXml(file)?.Name.LocalName is not { } root)
            return;
        var path = ContentPath.WithoutEnding(ContentPath.InsideKind(file));
        switch (ContentPath.Kind(file))
        {
            case "scenes" when root == "scene":
                content.ReadScene(path);
                break;
            case "prefabs" when root != "part":
                content.Prefab(path);
                break;
            case "windows" when root == "window":
                content.Prefab($"UI/{path}");
                break;
            default:
                if (IsAsset(file, root))
                    content.AssetIn(file);
                break;
        }
    }

    /// <summary>Parts and the engine's own files begin with a small letter.</summary>
    private static bool IsAsset(string file, string root) =>
        ContentPath.Kind(file) is "data" or "animations" && (char.IsUpper(root[0]) || ContentClasses.Find(root) is not null);
}
