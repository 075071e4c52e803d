using Engine.Scenes;

namespace Engine.Content;

/// <summary>Everything authored, found by name under the mounted content roots.</summary>
public sealed class ContentStore(IReadOnlyList<string> roots)
{
    public IReadOnlyList<string> Roots { get; } = roots;

    /// <summary>Builds a scene's objects without bringing them to life; may run in the background.</summary>
    public SceneContent? ReadScene(string name) => throw new NotImplementedException(name);

    /// <summary>A prefab's root, which lives outside all scenes: copy it, never show it. None if missing.</summary>
    public GameObject? Prefab(string path) => throw new NotImplementedException(path);

    /// <summary>The shared instance of a data file, by its name or path. None if missing or of another class.</summary>
    public T? Asset<T>(string name) where T : DataAsset => throw new NotImplementedException(name);

    public IReadOnlyList<T> AllAssets<T>() where T : DataAsset => throw new NotImplementedException();

    /// <summary>A text file's contents, or none.</summary>
    public string? Text(string path) => throw new NotImplementedException(path);
}
