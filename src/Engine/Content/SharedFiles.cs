using System.Collections.Concurrent;
using Engine.Scenes;

namespace Engine.Content;

/// <summary>Prefabs and data assets: one shared instance of each file. They may refer to each other in circles,
/// so others see them only when all that a read has touched is complete.</summary>
internal sealed class SharedFiles(ContentStore content)
{
    private readonly Lock _gate = new();
    private readonly ConcurrentDictionary<string, object?> _complete = new();

    // All below belong to the read under way and are used inside the gate only.
    private readonly Dictionary<string, object?> _fresh = [];
    private readonly Dictionary<string, GameObject?> _open = [];
    private readonly Queue<(DataAsset Asset, ContentNode Node)> _unfilled = new();
    private readonly Queue<(DataAsset Asset, ContentNode Node)> _filled = new();
    private int _depth;
    private bool _isAnnouncing;

    public GameObject? Prefab(string file) => (GameObject?)Get(file, ReadPrefab);

    public DataAsset? Asset(string file) => (DataAsset?)Get(file, MakeAsset);

    /// <summary>True for a prefab that this same thread is still reading; its root is there as soon as it was made.</summary>
    public bool IsOpen(string file, out GameObject? root)
    {
        root = null;
        return _gate.IsHeldByCurrentThread && _open.TryGetValue(file, out root);
    }

    public void Forget()
    {
        lock (_gate)
            _complete.Clear();
    }

    private object? Get(string file, Func<string, object?> read)
    {
        if (_complete.TryGetValue(file, out var known))
            return known;
        lock (_gate)
        {
            if (_complete.TryGetValue(file, out known) || _fresh.TryGetValue(file, out known))
                return known;
            _depth++;
            try
            {
                _fresh[file] = known = read(file);
                if (_depth == 1)
                    Complete();
                else if (_isAnnouncing)
                    Fill(); // asked for by an OnLoaded, which wants to read it
                return known;
            }
            finally
            {
                _depth--;
            }
        }
    }

    private GameObject? ReadPrefab(string file)
    {
        if (content.Open(file, out var xml) is not { } reading)
            return null;
        _open[file] = null;
        try
        {
            reading.RootMade = root =>
            {
                root.Name = ContentPath.Name(file);
                _open[file] ??= root;
            };
            reading.Read([new ContentNode(reading, file, xml)], null);
            reading.Finish();
            return reading.Roots.FirstOrDefault();
        }
        finally
        {
            _open.Remove(file);
        }
    }

    private DataAsset? MakeAsset(string file)
    {
        if (content.Open(file, out var xml) is not { } reading)
            return null;
        var node = new ContentNode(reading, file, xml);
        if (ContentClasses.Find(node.Name) is not { } type || !type.IsAssignableTo(typeof(DataAsset)))
        {
            node.Report($"there is no data class {node.Name}{Spelling.Meant(node.Name, ContentClasses.Names)}");
            return null;
        }
        var asset = (DataAsset)Activator.CreateInstance(type, nonPublic: true)!;
        (asset.name, asset.File) = (ContentPath.Name(file), file);
        _unfilled.Enqueue((asset, node));
        return asset;
    }

    private void Complete()
    {
        Fill();
        _isAnnouncing = true;
        while (_filled.TryDequeue(out var next))
            Guard(next.Node, next.Asset.OnLoaded);
        _isAnnouncing = false;
        foreach (var (file, item) in _fresh)
            _complete[file] = item;
        _fresh.Clear();
    }

    private void Fill()
    {
        while (_unfilled.TryDequeue(out var next))
        {
            Guard(next.Node, () => next.Asset.Read(next.Node));
            Records.ReportMissing(next.Asset, next.Node);
            OptionalFields.Note(next.Asset, next.Node);
            _filled.Enqueue(next);
        }
    }

    /// <summary>One faulty asset must not keep the others from being read.</summary>
    private static void Guard(ContentNode node, Action step)
    {
        try
        {
            step();
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            node.Report($"{node.Name} fails: {error.Message}");
        }
    }
}
