using Engine.Platform;
using Engine.Scenes;

namespace Engine.Content;

/// <summary>Names a prefab that is read when somebody needs it. A field of the class GameObject has its prefab read with its own file:
/// lists of many things, of which few are seen, take this instead.</summary>
public readonly record struct PrefabReference(string? Path) : IFileName
{
    /// <summary>The prefab, read now unless it was before; none if there is no such file.</summary>
    public GameObject? Find() => Find(Host.Current.Content);

    public GameObject? Find(ContentStore content) => string.IsNullOrEmpty(Path) ? null : content.Prefab(Path);

    bool IFileName.IsIn(ContentStore content) => content.Find($"prefabs/{Path}.xml") is not null;

    public override string ToString() => Path ?? "";

    public static bool TryParse(string text, out PrefabReference prefab)
    {
        prefab = new PrefabReference(text);
        return true;
    }
}
