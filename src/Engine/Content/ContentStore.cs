using System.Collections.Concurrent;
using System.Xml;
using System.Xml.Linq;
using Engine.Interface;
using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Content;

/// <summary>Everything authored, found by name under the mounted content roots. All of it may be asked in the background.</summary>
public sealed class ContentStore
{
    private readonly ContentFiles _files;
    private readonly SharedFiles _shared;
    private readonly DataIndex _data;
    private readonly Dictionary<(string File, string Field), string> _replaced = [];
    private readonly ConcurrentDictionary<Type, Lazy<object>> _libraries = new();

    public ContentStore(IReadOnlyList<string> roots)
    {
        _files = new ContentFiles(roots);
        _shared = new SharedFiles(this);
        _data = new DataIndex(this, _files);
        Refresh();
    }

    public IReadOnlyList<string> Roots => _files.Roots;

    public Palette Palette => Library(static content => new Palette(content));

    internal Words Words => Library(static content => new Words(content));

    internal Styles Styles => Library(static content => new Styles(content));

    internal SpriteLibrary Sprites => Library(static content => new SpriteLibrary(content));

    internal ModelLibrary Models => Library(static content => new ModelLibrary(content));

    /// <summary>What a subsystem has made of its own files: one for each class, made when first asked for, and anew after a refresh.</summary>
    public T Library<T>(Func<ContentStore, T> make) where T : class =>
        (T)_libraries.GetOrAdd(typeof(T), static (_, wanted) => new(() => wanted.make(wanted.content)), (make, content: this)).Value;

    /// <summary>Takes the faults of files in place of the log; a check also hears of fields without an element.</summary>
    internal Action<ContentFault>? Faults { get; init; }

    /// <summary>Hears what elements ask for while they are read: the attribute, its type and what holds without it.</summary>
    internal Action<string, Type, object?>? Asked { get; init; }

    /// <summary>Grows with every refresh, for those who keep what they have read.</summary>
    public int Version { get; private set; }

    /// <summary>Adds a folder whose files win over those of the present roots. It forgets all that was read, so never call it while
    /// a game runs, which compares assets by identity: <see cref="Add"/> is for that.</summary>
    public void Mount(string root)
    {
        _files.Mount(root);
        Refresh();
    }

    /// <summary>Adds the files of a folder while the game runs: nothing that was read is forgotten, and a file that exists already is kept.
    /// Only those of an earlier addition, <paramref name="instead"/>, are replaced. May run in the background.</summary>
    public void Add(string root, string? instead = null)
    {
        var (added, twins) = _files.Add(root, instead);
        foreach (var twin in twins)
            Log.Warning($"'{twin}' has arrived, but the game has such a file and keeps it.");
        _data.Learn(added);
        Sprites.Learn(added);
    }

    public void Unmount(string root)
    {
        _files.Unmount(root);
        Refresh();
    }

    /// <summary>Reads changed files anew from now on. Assets and prefabs that the game still holds stay as they are.</summary>
    public void Refresh()
    {
        Version++;
        _files.Refresh();
        _shared.Forget();
        _data.Forget();
        _libraries.Clear();
    }

    /// <summary>Builds a scene's objects without bringing them to life; may run in the background.</summary>
    public SceneContent? ReadScene(string name)
    {
        var file = $"scenes/{name}.xml";
        var scene = new SceneContent();
        if (Open(file, out var xml, scene) is not { } reading)
            return null;
        var root = new ContentNode(reading, file, xml);
        root.ReportUnused();
        reading.Read(root.Children, null);
        reading.Finish();
        scene.Roots.AddRange(reading.Roots);
        Models.FinishShapes();
        return scene;
    }

    /// <summary>A prefab's root, which lives outside all scenes: copy it, never show it. "UI/X" is a window. None if missing.</summary>
    public GameObject? Prefab(string path) => PrefabFile(path) is { } file ? _shared.Prefab(file) : null;

    /// <summary>The shared instance of a data file, by its name or path. None if missing or of another class.</summary>
    public T? Asset<T>(string name) where T : DataAsset => (T?)Asset(typeof(T), name);

    /// <summary>All data files of a class and its subclasses, in the order of their paths.</summary>
    public IReadOnlyList<T> AllAssets<T>() where T : DataAsset => _data.All<T>(_shared);

    /// <summary>Gives one field of a data file another value until the program ends, without touching the file.
    /// False if there is no such file or field.</summary>
    public bool Replace(string asset, string field, string value)
    {
        if (_data.Find(typeof(DataAsset), asset) is not { } file || ContentClasses.Find(_files.RootName(file)!) is not { } type)
            return false;
        if (FieldSet.Find(type, field) is null)
            return false;
        _replaced[(file, field)] = value;
        return true;
    }

    /// <summary>What <see cref="Replace"/> has changed.</summary>
    internal IReadOnlyDictionary<(string File, string Field), string> Replaced => _replaced;

    /// <summary>A text file's contents, or none.</summary>
    public string? Text(string path)
    {
        foreach (var ending in (ReadOnlySpan<string>)["", ".txt", ".json", ".csv"])
            if (_files.Find($"texts/{path}{ending}") is { } file)
                return File.ReadAllText(file);
        return null;
    }

    /// <summary>The root element of any XML file, for subsystems with files of their own kind: "models/barrel.xml". None if missing or no XML.</summary>
    public ContentNode? Open(string file) => Open(file, out var xml) is { } reading ? new ContentNode(reading, file, xml) : null;

    /// <summary>The paths of all files, in alphabetical order.</summary>
    public IEnumerable<string> Files => _files.All;

    /// <summary>The paths of all files in a folder and below, such as "sounds".</summary>
    public IEnumerable<string> FilesIn(string folder) => _files.All.Where(file => file.StartsWith(folder + "/", StringComparison.Ordinal));

    /// <summary>Where a file lies on the disk, for those who read other kinds than XML; none if missing.</summary>
    public string? Find(string file) => _files.Find(file);

    /// <summary>Notes a fault: the running game logs it, the content check lists it.</summary>
    public void Report(ContentFault fault)
    {
        if (Faults is { } check)
            check(fault);
        else
            Log.Error(fault.ToString());
    }

    /// <summary>Notes a fault in an asset's file, in the line of the field with whose name it begins.</summary>
    public void Report(DataAsset asset, string fault) => Open(asset)?.Report(fault);

    /// <summary>The root element of an asset's file.</summary>
    public ContentNode? Open(DataAsset asset) => Open(asset.File);

    internal DataAsset? Asset(Type type, string name) => _data.Find(type, name) is { } file ? _shared.Asset(file) : null;

    internal DataAsset? AssetIn(string file) => _shared.Asset(file);

    internal GameObject? PrefabForCopy(string path, out bool isInsideItself)
    {
        var file = PrefabFile(path);
        isInsideItself = file is not null && _shared.IsOpen(file, out _);
        return file is null || isInsideItself ? null : _shared.Prefab(file);
    }

    /// <summary>A prefab to refer to; it may be the one that is being read.</summary>
    internal GameObject? PrefabForField(string path)
    {
        if (PrefabFile(path) is not { } file)
            return null;
        return _shared.IsOpen(file, out var root) ? root : _shared.Prefab(file);
    }

    /// <summary>Of two parts with one path, that of the same kind as the file that includes it.</summary>
    internal XElement? OpenPart(string path, string includer, out string file)
    {
        foreach (var folder in (ReadOnlySpan<string>)[ContentPath.Kind(includer), "windows", "prefabs", "scenes", "data"])
            if (_files.Has(file = $"{folder}/{path}.xml"))
                return OpenXml(file);
        file = "";
        return null;
    }

    /// <summary>A file as it is written; none if it cannot be read.</summary>
    public XElement? OpenXml(string file)
    {
        try
        {
            var xml = _files.Open(file);
            foreach (var ((changed, field), value) in _replaced)
                if (changed == file)
                    xml?.SetAttributeValue(field, value);
            return xml;
        }
        catch (XmlException error)
        {
            Report(new ContentFault(file, error.LineNumber, WithCure(error.Message)));
        }
        catch (IOException error)
        {
            Report(new ContentFault(file, 0, error.Message));
        }
        return null;
    }

    internal FileReading? Open(string file, out XElement xml, SceneContent? scene = null)
    {
        xml = OpenXml(file)!;
        return xml is null ? null : new FileReading(this, scene);
    }

    /// <summary>Adds to two messages of the XML reader what the author can do.</summary>
    private static string WithCure(string fault) =>
        fault.StartsWith("Root element is missing", StringComparison.Ordinal) ? "it is empty"
        : fault.StartsWith("Invalid character in the given encoding", StringComparison.Ordinal) ? $"{fault} Save the file as UTF-8."
        : fault;

    private string? PrefabFile(string path)
    {
        var file = path.StartsWith("UI/", StringComparison.Ordinal) ? $"windows/{path[3..]}.xml" : $"prefabs/{path}.xml";
        return _files.Has(file) ? file : null;
    }
}
