using System.Text;
using System.Xml.Linq;
using Engine.Interface;
using Engine.Rendering;

namespace Engine.Content;

/// <summary>A bundle in use. Its files are read by a store of their own, beside which the game's stays as it is.
/// What was loaded from it outlives it.</summary>
public sealed class ContentBundle
{
    private const string Sprites = "sprites/", Sounds = "sounds/", Scenes = "scenes/";

    private readonly ContentStore _content;
    private readonly Dictionary<string, string> _pictures = [];
    private readonly string[] _files;

    internal ContentBundle(string name, string folder, ContentStore game)
    {
        (Name, Folder) = (name, folder);
        _content = new ContentStore([.. game.Roots, folder]); // its pictures show models and colours of the game
        _files = [.. BundleFiles.In(folder).Select(static file => file.Path).Order(StringComparer.Ordinal)];
        foreach (var path in _files.Where(static file => file.StartsWith(Sprites, StringComparison.Ordinal)))
        {
            var whole = ContentPath.WithoutEnding(ContentPath.InsideKind(path));
            _pictures[whole] = whole;
            _pictures.TryAdd(ContentPath.Last(whole), whole);
        }
        PackedSounds = PackSounds();
        ScenePaths = [.. _files.Where(static file => file.StartsWith(Scenes, StringComparison.Ordinal))];
    }

    public string Name { get; }

    public string Folder { get; }

    public IReadOnlyList<string> ScenePaths { get; }

    /// <summary>The names of its pictures, with and without their folders.</summary>
    public IEnumerable<string> PictureNames => _pictures.Keys;

    /// <summary>All its sounds as one bank; none if it has none.</summary>
    public byte[]? PackedSounds { get; }

    /// <summary>It was unloaded: it holds nothing any more.</summary>
    public bool IsGone { get; private set; }

    /// <summary>Whether it has a picture of this name.</summary>
    public bool Contains(string name) => !IsGone && _pictures.ContainsKey(name);

    public Sprite? LoadSprite(string name) => Contains(name) ? _content.Sprites.Find(_pictures[name]) : null;

    public Texture? LoadTexture(string name) => LoadSprite(name) is { } sprite ? Texture.Of(sprite) : null;

    /// <summary>Draws all its pictures, so that no frame has to; for the background.</summary>
    public void PrepareTextures()
    {
        foreach (var name in _pictures.Values.Distinct())
            LoadTexture(name);
        BackgroundPicture.FinishAll();
    }

    public void Unload() => IsGone = true;

    private byte[]? PackSounds()
    {
        var bank = new XElement("bank");
        foreach (var file in _files.Where(static file => file.StartsWith(Sounds, StringComparison.Ordinal)))
        {
            if (_content.OpenXml(file) is not { } sound)
                continue;
            if (sound.Descendants().Any(static element => element.Ancestors().Skip(FileReading.DeepestNesting).Any()))
            {
                _content.Report(new ContentFault(file, 1, "elements are nested too deeply"));
                continue;
            }
            sound.SetAttributeValue("name", ContentPath.WithoutEnding(ContentPath.InsideKind(file)));
            bank.Add(sound);
        }
        return bank.HasElements ? Encoding.UTF8.GetBytes(bank.ToString(SaveOptions.DisableFormatting)) : null;
    }
}
