using System.Collections.Concurrent;
using Engine.Content;

namespace Engine.Interface;

/// <summary>All sprites by name: the SVG files and pictures of models and scenes under <c>sprites/</c>, whose folders are the atlases. May be asked in the background.</summary>
internal sealed class SpriteLibrary
{
    private const string Folder = "sprites";

    /// <summary>The file of a folder that stands for those that aren't there.</summary>
    private const string ForEach = "each";

    private readonly ContentStore _content;
    private readonly Dictionary<string, string> _files = [];
    private readonly Dictionary<string, SpriteAtlas> _atlases = new() { [""] = new SpriteAtlas("") };
    private readonly ConcurrentDictionary<string, Lazy<Sprite?>> _sprites = new();

    public SpriteLibrary(ContentStore content)
    {
        _content = content;
        foreach (var file in content.FilesIn(Folder).Where(file => Path.GetExtension(file) is ".svg" or ".xml"))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            var atlas = Path.GetDirectoryName(file)![Folder.Length..].TrimStart('/');
            _files[Key(name, atlas)] = file;
            _files.TryAdd(name, file);
            _atlases.TryAdd(atlas, new SpriteAtlas(atlas));
        }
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

    private Sprite Open(string name, string file) => new(name, file.EndsWith(".xml", StringComparison.Ordinal)
        ? OpenIcon(_content.Open(file)!)
        : new SvgPicture(file, File.ReadAllText(_content.Find(file)!), _content));

    private static ISpriteSource OpenIcon(ContentNode icon) => icon.Text("scene") is null ? new ModelPicture(icon) : new ScenePicture(icon);

    /// <summary>A model in another of its looks, "weapons/Carbine@2", or one whose folder has a picture for each.</summary>
    private Sprite? OpenLook(string key)
    {
        var at = key.LastIndexOf('@');
        var model = at < 0 ? key : key[..at];
        var look = at >= 0 && int.TryParse(key[(at + 1)..], out var column) ? column : 0;
        var folder = model[..Math.Max(0, model.LastIndexOf('/'))];
        if (!_files.TryGetValue(model, out var file) && !_files.TryGetValue(Key(ForEach, folder), out file) || _content.Find($"models/{model}.xml") is null)
            return null;
        return new Sprite(key, new ModelPicture(_content.Open(file)!, model, look));
    }

    private static string Key(string name, string atlas) => atlas.Length == 0 ? name : $"{atlas}/{name}";
}
