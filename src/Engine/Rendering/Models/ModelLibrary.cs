using System.Collections.Concurrent;
using Engine.Content;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>All models by their path, each read once. May be asked in the background.</summary>
internal sealed class ModelLibrary(ContentStore content)
{
    private readonly ConcurrentDictionary<string, Model?> _models = new();

    /// <summary>None if there is no such file. No lock is held while reading: two threads may read one model twice.</summary>
    public Model? Find(string path) => _models.GetOrAdd(path, Read);

    private Model? Read(string path) => content.Open($"models/{path}.xml") is { } node ? new ModelReading(path).Read(node) : null;
}

/// <summary>Places a model: <c>use model="places/yard"</c>.</summary>
[Element("model")]
internal sealed class ModelSource : ReuseSource
{
    protected internal override GameObject? Create(string path, ContentNode node)
    {
        if (node.Content.Models.Find(path) is { } model)
            return model.Create();
        node.Report($"there is no model '{path}'");
        return null;
    }
}

internal sealed class ModelCheck : IContentCheck
{
    public void Check(ContentStore content)
    {
        const string Folder = "models";
        foreach (var file in content.FilesIn(Folder).Where(file => content.OpenXml(file)?.Name != "part"))
            content.Models.Find(file[(Folder.Length + 1)..^".xml".Length]);
    }
}
