using System.Xml;
using System.Xml.Linq;

namespace Engine.Content;

/// <summary>The files of all mounted roots by their path inside the root, such as "scenes/Yard.xml".
/// Only what was found there can be opened, so no path leads out of a root.</summary>
internal sealed class ContentFiles
{
    private static readonly XmlReaderSettings Safe = new()
    {
        DtdProcessing = DtdProcessing.Prohibit,
        XmlResolver = null,
        IgnoreComments = true,
        IgnoreProcessingInstructions = true,
    };

    private static readonly EnumerationOptions Everywhere = new()
    {
        RecurseSubdirectories = true,
        AttributesToSkip = FileAttributes.Hidden | FileAttributes.System | FileAttributes.ReparsePoint,
    };

    private readonly List<string> _roots = [];
    private readonly List<string> _additions = [];
    private volatile Dictionary<string, string> _files = [];

    public ContentFiles(IEnumerable<string> roots)
    {
        _roots.AddRange(roots);
        Refresh();
    }

    public IReadOnlyList<string> Roots => _roots;

    /// <summary>Every file by its path, in alphabetical order.</summary>
    public IEnumerable<string> All => _files.Keys.Order(StringComparer.Ordinal);

    /// <summary>Its files win over those of earlier roots.</summary>
    public void Mount(string root)
    {
        _roots.Add(root);
        Refresh();
    }

    public void Unmount(string root)
    {
        _roots.Remove(root);
        Refresh();
    }

    /// <summary>Adds those files of a folder that have no twin yet, and those that take the place of an earlier addition's.
    /// The answer names the added ones and the others.</summary>
    public (IReadOnlyList<string> Added, IReadOnlyList<string> Twins) Add(string root, string? instead)
    {
        var files = new Dictionary<string, string>(_files, StringComparer.Ordinal);
        if (instead is not null && _additions.Remove(instead))
            foreach (var (path, file) in FilesOf(instead))
                if (files.GetValueOrDefault(path) == file)
                    files.Remove(path);
        _additions.Add(root);
        var found = FilesOf(root).ToLookup(entry => files.TryAdd(entry.Path, entry.File), static entry => entry.Path);
        _files = files;
        return ([.. found[true]], [.. found[false]]);
    }

    /// <summary>Looks again which files there are.</summary>
    public void Refresh()
    {
        var files = new Dictionary<string, string>(StringComparer.Ordinal);
        foreach (var (path, file) in _roots.SelectMany(FilesOf))
            files[path] = file;
        foreach (var (path, file) in _additions.SelectMany(FilesOf))
            files.TryAdd(path, file);
        _files = files;
    }

    public bool Has(string path) => _files.ContainsKey(path);

    /// <summary>Where a file lies on the disk, or none.</summary>
    public string? Find(string path) => _files.GetValueOrDefault(path);

    /// <summary>The root element of a file; throws <see cref="XmlException"/> if it is no XML.</summary>
    public XElement? Open(string path)
    {
        if (Find(path) is not { } file)
            return null;
        using var reader = XmlReader.Create(file, Safe);
        return XDocument.Load(reader, LoadOptions.SetLineInfo).Root;
    }

    /// <summary>The name of a file's root element, without reading on; none if it is no XML.</summary>
    public string? RootName(string path)
    {
        if (Find(path) is not { } file)
            return null;
        try
        {
            using var reader = XmlReader.Create(file, Safe);
            return reader.MoveToContent() == XmlNodeType.Element ? reader.LocalName : null;
        }
        catch (Exception error) when (error is XmlException or IOException)
        {
            return null;
        }
    }

    private static IEnumerable<(string Path, string File)> FilesOf(string root) => !Directory.Exists(root) ? []
        : Directory.EnumerateFiles(root, "*", Everywhere).Select(file => (ContentPath.Of(file, root), file));
}
