using System.Diagnostics.CodeAnalysis;

namespace Korvath;

/// <summary>The changes that wait for the next save: one for each path, with its latest text, in the order of the first change.</summary>
public class UploadQueue
{
    private readonly Queue<UploadData> _order = [];
    private readonly Dictionary<string, UploadData> _byPath = new(StringComparer.Ordinal);

    public int Count => _order.Count;

    public IEnumerable<UploadData> Waiting => _order;

    public void Add(string path, string data)
    {
        if (_byPath.TryGetValue(path, out var waiting))
        {
            waiting.UpdateData(data);
            return;
        }
        _order.Enqueue(_byPath[path] = new UploadData(path, data));
    }

    public bool TryTake([NotNullWhen(true)] out UploadData? first)
    {
        if (!_order.TryDequeue(out first))
            return false;
        _byPath.Remove(first.Path);
        return true;
    }

    public void Clear()
    {
        _order.Clear();
        _byPath.Clear();
    }
}
