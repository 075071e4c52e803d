using System.Collections.Concurrent;

namespace Engine.Content;

/// <summary>Which data files there are and of which class, without reading them whole.</summary>
internal sealed class DataIndex(ContentStore content, ContentFiles files)
{
    private static readonly string[] Folders = ["data", "animations"];

    private readonly ConcurrentDictionary<Type, object> _lists = new();
    private volatile Dictionary<string, List<Entry>>? _byName;

    public void Forget()
    {
        _byName = null;
        _lists.Clear();
    }

    /// <summary>Files that have arrived. What is known already stays as it is.</summary>
    public void Learn(IEnumerable<string> added)
    {
        var arrived = added.Where(static file => Folders.Any(folder => file.StartsWith(folder + "/", StringComparison.Ordinal))).ToArray();
        if (arrived.Length == 0)
            return;
        var byName = Entries.ToDictionary(static pair => pair.Key, static pair => pair.Value.ToList());
        Collect(arrived, byName);
        _byName = byName;
        _lists.Clear();
    }

    /// <summary>The file of a class by its name, or by a path as long as needed: "pistol", "weapons/pistol", "Data/weapons/pistol".</summary>
    public string? Find(Type type, string path)
    {
        if (path.StartsWith("Data/", StringComparison.Ordinal))
            path = path[5..];
        var name = ContentPath.Last(path);
        if (!Entries.TryGetValue(name, out var sharing))
            return null;
        var whole = $"{Folders[0]}/{path}.xml";
        var end = $"/{path}.xml";
        return sharing.Where(entry => entry.Class.IsAssignableTo(type) && entry.File.EndsWith(end, StringComparison.Ordinal))
            .OrderBy(entry => entry.File != whole).FirstOrDefault()?.File;
    }

    public IReadOnlyList<T> All<T>(SharedFiles shared) where T : DataAsset => (IReadOnlyList<T>)_lists.GetOrAdd(typeof(T), _ =>
        Entries.Values.SelectMany(sharing => sharing).Where(entry => entry.Class.IsAssignableTo(typeof(T)))
            .OrderBy(entry => entry.File, StringComparer.Ordinal).Select(entry => shared.Asset(entry.File)).OfType<T>().ToArray());

    private Dictionary<string, List<Entry>> Entries => _byName ??= Collect(Folders.SelectMany(content.FilesIn), []);

    private Dictionary<string, List<Entry>> Collect(IEnumerable<string> from, Dictionary<string, List<Entry>> byName)
    {
        foreach (var file in from)
        {
            if (!file.EndsWith(".xml", StringComparison.Ordinal) || files.RootName(file) is not { } root || ContentClasses.Find(root) is not { } type)
                continue;
            var name = ContentPath.Name(file);
            if (!byName.TryGetValue(name, out var sharing))
                byName[name] = sharing = [];
            sharing.Add(new Entry(file, type));
        }
        return byName;
    }

    private sealed record Entry(string File, Type Class);
}
