using System.Collections.Concurrent;
using System.Xml;
using System.Xml.Linq;
using Engine.Content;
using Engine.Platform;

namespace Engine.Audio.Recipes;

/// <summary>The known sound events: recipes below "sounds", and over them those of packed banks.</summary>
internal sealed class SoundLibrary(ContentStore content, SoundStore store)
{
    private const string Folder = "sounds/";
    private const string Ending = ".xml";

    private readonly ConcurrentDictionary<string, Recipe> _packed = new();
    private ConcurrentDictionary<string, Recipe?> _read = new();
    private int _version = content.Version;

    public SoundStore Store => store;

    public Recipe? Find(string id, RecipeReader? quotedBy = null)
    {
        if (_packed.TryGetValue(id, out var packed))
            return packed;
        if (_version != content.Version)
            (_version, _read) = (content.Version, new ConcurrentDictionary<string, Recipe?>());
        return _read.TryGetValue(id, out var known) ? known : _read.GetOrAdd(id, Read(id, content.Open($"{Folder}{id}{Ending}"), quotedBy));
    }

    /// <summary>The sound of this name, or all of a folder.</summary>
    public IEnumerable<Recipe> FindAll(string name) =>
        Find(name) is { } single ? [single] : NamesIn(name).Select(id => Find(id)).OfType<Recipe>();

    public SoundBank LoadBank(string folder) => Load(folder, () =>
    {
        var found = NamesIn(folder).ToArray();
        if (found.Length == 0)
            Log.Warning($"The sound bank '{folder}' is empty.");
        foreach (var id in found)
            if (Find(id) is { } recipe)
                store.Prepare(recipe);
    });

    /// <summary>A packed bank is one text: <c>bank</c> with recipes that carry their names.</summary>
    public SoundBank LoadBank(string name, byte[] packed) => Load(name, () =>
    {
        using var reader = XmlReader.Create(new MemoryStream(packed));
        var root = XDocument.Load(reader, LoadOptions.SetLineInfo).Root!;
        foreach (var node in new ContentNode(new FileReading(content), name, root).Children)
        {
            var id = node.Text("name") ?? "";
            if (Read(id, node, null) is not { } recipe)
                continue;
            _packed[id] = recipe;
            store.Prepare(recipe);
        }
    });

    private IEnumerable<string> NamesIn(string folder) =>
        content.FilesIn((Folder + folder).TrimEnd('/')).Where(file => file.EndsWith(Ending, StringComparison.Ordinal)).Select(file => file[Folder.Length..^Ending.Length]);

    private static SoundBank Load(string name, Action load)
    {
        var bank = new SoundBank(name);
        Task.Run(() =>
        {
            try
            {
                load();
            }
            catch (Exception error) when (error is IOException or XmlException or UnauthorizedAccessException)
            {
                Log.Error($"The sound bank '{name}' can't be read: {error.Message}");
            }
            finally
            {
                bank.IsLoaded = true;
            }
        });
        return bank;
    }

    private Recipe? Read(string id, ContentNode? node, RecipeReader? quotedBy) =>
        node is null ? null : new RecipeReader(this, id, quotedBy).Read(node);
}
