using System.Collections.Concurrent;
using Engine.Content;
using Engine.Platform;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>All models by their path, each read once. What only one scene shows goes some time after it. May be asked in the background.</summary>
internal sealed class ModelLibrary(ContentStore content)
{
    private readonly ConcurrentDictionary<string, Model?> _models = new();

    /// <summary>Models of scenes that are gone. Who comes back soon finds them again.</summary>
    private readonly ConcurrentDictionary<string, WeakReference<Model>> _left = new();

    /// <summary>None where nothing is drawn: a check of content runs without a host.</summary>
    private readonly MeshCache? _cache = Host.Current is { IsHeadless: false } host ? new MeshCache(host.Options.DataFolder) : null;

    private readonly Lock _gate = new();
    private Task _shaping = Task.CompletedTask;

    /// <summary>None if there is no such file. No lock is held while reading: two threads may read one model twice.</summary>
    public Model? Find(string path) => _models.GetOrAdd(path, path => _left.TryRemove(path, out var left) && left.TryGetTarget(out var model) ? model : Read(path));

    /// <summary>As above, for a scene that notes what nobody had asked for before.</summary>
    public Model? Find(string path, SceneContent? scene)
    {
        if (!_models.ContainsKey(path))
            scene?.OwnModels.Add(path);
        return Find(path);
    }

    public void Leave(IReadOnlyList<string> paths)
    {
        foreach (var path in paths)
            if (_models.TryRemove(path, out var model) && model is not null)
                _left[path] = new WeakReference<Model>(model);
    }

    /// <summary>Waits until all that was read can be drawn, so that no frame has to.</summary>
    public void FinishShapes()
    {
        Task shaping;
        lock (_gate)
            shaping = _shaping;
        Task.WaitAny(shaping); // what failed is told by whoever draws it
    }

    private Model? Read(string path)
    {
        if (content.Open($"models/{path}.xml") is not { } node)
            return null;
        var model = new ModelReading(path).Read(node);
        if (_cache is { } cache)
            foreach (var (place, mesh) in model.Root.Tree.SelectMany(static part => part.Forms).Index())
                Shape(cache, mesh, $"{path}.{place}");
        return model;
    }

    private void Shape(MeshCache cache, Mesh mesh, string name)
    {
        var shaping = Task.Run(() => mesh.Prepare(builder => cache.Bring(name, builder)));
        lock (_gate)
            _shaping = Task.WhenAll(_shaping, shaping);
    }
}

/// <summary>Places a model: <c>use model="places/yard"</c>, or one of its variants, counted from 0: <c>look="2"</c>.</summary>
[Element("model")]
internal sealed class ModelSource : ReuseSource
{
    private const string Table = "_MainTex";

    protected internal override GameObject? Create(string path, ContentNode node)
    {
        if (node.Content.Models.Find(path, node.Scene) is { } model)
            return Dressed(model.Create(), node.Get("look", 0));
        node.Report($"there is no model '{path}'");
        return null;
    }

    private static GameObject Dressed(GameObject item, int look)
    {
        if (look > 0)
            foreach (var renderer in item.GetComponentsBelow<ModelRenderer>(withHidden: true))
                if (renderer.SharedMaterial is { Texture: not null } first)
                {
                    var material = new Material(first);
                    material.SetTextureOffset(Table, new Vector2(look * first.GetTextureScale(Table).X, 0));
                    renderer.SetMaterial(0, material);
                }
        return item;
    }
}

internal sealed class ModelCheck : IContentCheck
{
    public void Check(ContentStore content)
    {
        foreach (var file in content.FilesIn("models").Where(file => content.OpenXml(file)?.Name != "part"))
            content.Models.Find(ContentPath.WithoutEnding(ContentPath.InsideKind(file)));
    }
}
