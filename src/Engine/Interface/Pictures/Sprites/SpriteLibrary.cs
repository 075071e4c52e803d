using System.Collections.Concurrent;
using Engine.Content;

namespace Engine.Interface;

/// <summary>All sprites by name: the SVG files and pictures of models and scenes under <c>sprites/</c>, whose folders are the atlases. May be asked in the background.</summary>
internal sealed class SpriteLibrary
{
    private const string Folder = "sprites";
    private const float LargestSide = 4096;

    /// <summary>The file in a folder that serves all models without one of their own.</summary>
    private const string ForEach = "each";

    private readonly ContentStore _content;
    private volatile Dictionary<string, string> _files = [];
    private readonly ConcurrentDictionary<string, SpriteAtlas> _atlases = new() { [""] = new SpriteAtlas("") };
    private readonly ConcurrentDictionary<string, Lazy<Sprite?>> _sprites = new();

    public SpriteLibrary(ContentStore content)
    {
        _content = content;
        Learn(content.FilesIn(Folder));
    }

    /// <summary>Files that have arrived. Sprites that are shown stay; who asked for one that was missing gets it now.</summary>
    public void Learn(IEnumerable<string> added)
    {
        var files = new Dictionary<string, string>(_files);
        foreach (var file in added.Where(static file => file.StartsWith(Folder + "/", StringComparison.Ordinal) && ContentPath.Ending(file) is ".svg" or ".xml"))
        {
            var name = ContentPath.Name(file);
            var atlas = ContentPath.Folder(ContentPath.InsideKind(file));
            files[Key(name, atlas)] = file;
            files.TryAdd(name, file);
            _atlases.TryAdd(atlas, new SpriteAtlas(atlas));
            _sprites.TryRemove(file, out _);
        }
        _files = files;
    }

    public SpriteAtlas? Atlas(string name) => _atlases.GetValueOrDefault(name);

    /// <summary>The sprite of this name in an atlas, or in any if none is given.</summary>
    public Sprite? Find(string name, string atlas = "")
    {
        var key = atlas.Length == 0 ? name : Key(name, atlas);
        if (_files.TryGetValue(key, out var file))
            return _sprites.GetOrAdd(file, file => new Lazy<Sprite?>(() => Open(name, file))).Value;
        return _sprites.GetOrAdd(key, key => new Lazy<Sprite?>(() => OpenLook(key))).Value;
    }

    private Sprite? Open(string name, string file)
    {
        ISpriteSource source = file.EndsWith(".xml", StringComparison.Ordinal)
            ? OpenIcon(_content.Open(file)!)
            : new SvgPicture(file, File.ReadAllText(_content.Find(file)!), _content);
        if (source.Size is { X: > 0 and <= LargestSide, Y: > 0 and <= LargestSide })
            return new Sprite(name, source);
        _content.Report(new ContentFault(file, 1, $"a picture's sides are above 0 and at most {LargestSide}, not {source.Size.X} x {source.Size.Y}"));
        return null;
    }

    private static ISpriteSource OpenIcon(ContentNode icon) => icon.Text("scene") is null ? new ModelPicture(icon) : new ScenePicture(icon);

    /// <summary>A model in another of its looks, "weapons/Carbine@2", or one whose folder has a picture for each.</summary>
    private Sprite? OpenLook(string key)
    {
        var at = key.LastIndexOf('@');
        var model = at < 0 ? key : key[..at];
        var look = at >= 0 && int.TryParse(key[(at + 1)..], out var column) ? column : 0;
        var folder = ContentPath.Folder(model);
        if (!_files.TryGetValue(model, out var file) && !_files.TryGetValue(Key(ForEach, folder), out file) || _content.Find($"models/{model}.xml") is null)
            return null;
        return new Sprite(key, new ModelPicture(_content.Open(file)!, model, look));
    }

    private static string Key(string name, string atlas) => atlas.Length == 0 ? name : $"{atlas}/{name}";
}

internal sealed class SpriteCheck : IContentCheck
{
    public void Check(ContentStore content)
    {
        foreach (var file in content.FilesIn("sprites").Where(static file => ContentPath.Ending(file) == ".svg"))
            content.Sprites.Find(ContentPath.WithoutEnding(ContentPath.InsideKind(file)));
    }
}
