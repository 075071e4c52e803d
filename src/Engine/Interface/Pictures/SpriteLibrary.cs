using System.Collections.Concurrent;
using Engine.Content;

namespace Engine.Interface;

/// <summary>All sprites by name: the SVG files and pictures of models and scenes under <c>sprites/</c>, whose folders are the atlases. May be asked in the background.</summary>
internal sealed class SpriteLibrary
{
    private const string Folder = "sprites";

    private readonly ContentStore _content;
    private readonly Dictionary<string, string> _files = [];
    private readonly Dictionary<string, SpriteAtlas> _atlases = new() { [""] = new SpriteAtlas("") };
    private readonly ConcurrentDictionary<string, Lazy<Sprite>> _sprites = new();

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
        if (!_files.TryGetValue(atlas.Length == 0 ? name : Key(name, atlas), out var file))
            return null;
        return _sprites.GetOrAdd(file, file => new Lazy<Sprite>(() => Open(name, file))).Value;
    }

    private Sprite Open(string name, string file) => new(name, file.EndsWith(".xml", StringComparison.Ordinal)
        ? OpenIcon(_content.Open(file)!)
        : new SvgPicture(file, File.ReadAllText(_content.Find(file)!), _content));

    private static ISpriteSource OpenIcon(ContentNode icon) => icon.Text("scene") is null ? new ModelPicture(icon) : new ScenePicture(icon);

    private static string Key(string name, string atlas) => atlas.Length == 0 ? name : $"{atlas}/{name}";
}
