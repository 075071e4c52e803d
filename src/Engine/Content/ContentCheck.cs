namespace Engine.Content;

/// <summary>A subsystem's own check of its files: any class that implements this is found and run with all others.
/// Report faults through <see cref="ContentNode.Report"/> or <see cref="ContentStore.Report"/>.</summary>
public interface IContentCheck
{
    void Check(ContentStore content);
}

/// <summary>Loads every content file and lists every fault, so that a wrong name never waits for the player.</summary>
public static class ContentCheck
{
    /// <summary>All faults under these roots and in the bundles that they serve, by file and line.</summary>
    public static IReadOnlyList<ContentFault> Run(IReadOnlyList<string> roots)
    {
        var faults = new HashSet<ContentFault>();
        var content = new ContentStore([.. roots, .. roots.SelectMany(BundleFiles.ServedBy)]) { Faults = fault => faults.Add(fault) };
        _ = (content.Palette, content.Styles, content.Words);
        foreach (var file in content.Files.Where(file => file.EndsWith(".xml", StringComparison.Ordinal) && file.Contains('/')))
            Guard(() => Load(file, content), file, content);
        content.Styles.ReportUnknown(content);
        foreach (var check in ContentClasses.Checks)
            Guard(() => check.Check(content), check.GetType().Name, content);
        return faults.OrderBy(fault => fault.File, StringComparer.Ordinal).ThenBy(fault => fault.Line).ToArray();
    }

    /// <summary>What breaks over one fault must not keep the others from being told.</summary>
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
            case "data" or "animations" when char.IsUpper(root[0]) || ContentClasses.Find(root) is not null:
                content.AssetIn(file);
                break;
        }
    }
}
