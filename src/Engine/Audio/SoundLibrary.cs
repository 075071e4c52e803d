using System.Collections.Concurrent;
using System.IO.Compression;
using Engine.Platform;

namespace Engine.Audio;

/// <summary>The known sound events: recipes of the content folders and of packed banks, the latest first.</summary>
internal sealed class SoundLibrary(IReadOnlyList<string> roots)
{
    private readonly ConcurrentDictionary<string, Recipe?> _recipes = new();

    public Recipe? Find(string id) => _recipes.TryGetValue(id, out var known) ? known : _recipes.GetOrAdd(id, ReadFile(id));

    public SoundBank LoadBank(string folder)
    {
        var bank = new SoundBank(folder);
        Task.Run(() => Finish(bank, () =>
        {
            foreach (var root in roots)
            {
                var top = Path.Combine(root, "sounds");
                var below = Path.Combine(top, folder);
                if (!Directory.Exists(below))
                    continue;
                foreach (var file in Directory.EnumerateFiles(below, "*.xml", SearchOption.AllDirectories))
                    Find(Path.ChangeExtension(Path.GetRelativePath(top, file), null).Replace('\\', '/'));
            }
        }));
        return bank;
    }

    public SoundBank LoadBank(string name, byte[] packed)
    {
        var bank = new SoundBank(name);
        Task.Run(() => Finish(bank, () =>
        {
            using var archive = new ZipArchive(new MemoryStream(packed));
            foreach (var entry in archive.Entries)
            {
                using var reader = new StreamReader(entry.Open());
                var id = Path.ChangeExtension(entry.FullName, null);
                if (Read(id, reader.ReadToEnd()) is { } recipe)
                    _recipes[id] = recipe;
            }
        }));
        return bank;
    }

    private static void Finish(SoundBank bank, Action load)
    {
        try
        {
            load();
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Warning($"Sound bank \"{bank.Name}\": {error.Message}");
        }
        bank.IsLoaded = true;
    }

    private Recipe? ReadFile(string id)
    {
        for (var i = roots.Count - 1; i >= 0; i--)
        {
            var path = Path.Combine(roots[i], "sounds", id + ".xml");
            if (File.Exists(path))
                return Read(id, File.ReadAllText(path));
        }
        return null;
    }

    private static Recipe? Read(string id, string text)
    {
        try
        {
            return Recipe.Read(id, text);
        }
        catch (System.Xml.XmlException error)
        {
            Log.Error($"sounds/{id}.xml: {error.Message}");
            return null;
        }
    }
}
