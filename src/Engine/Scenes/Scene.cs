namespace Engine.Scenes;

/// <summary>One loaded scene: a tree of objects that came to life together.</summary>
public sealed class Scene(string name)
{
    internal readonly List<Transform> RootList = [];

    public string Name { get; } = name;

    public bool IsLoaded { get; internal set; }

    public IReadOnlyList<Transform> Roots => RootList;

    /// <summary>Sky, light and fog as authored; only the active scene's is applied.</summary>
    public Rendering.Look? Look { get; internal set; }

    internal IReadOnlyList<string> OwnModels { get; init; } = [];

    /// <summary>None where nothing is drawn.</summary>
    internal Rendering.SceneSeams? Seams { get; init; }
}

/// <summary>What a scene's file holds, built but not yet alive.</summary>
public sealed class SceneContent
{
    public List<GameObject> Roots { get; } = [];

    public Rendering.Look? Look { get; set; }

    /// <summary>The models that nothing else shows.</summary>
    internal List<string> OwnModels { get; } = [];

    internal Rendering.SceneSeams? Seams { get; set; }

    public List<T> FindAll<T>() where T : class
    {
        var found = new List<T>();
        foreach (var root in Roots)
            root.GetComponentsBelow(found, withHidden: true);
        return found;
    }
}

/// <summary>A load or unload under way: wait for it with <c>yield return load</c> or <c>await load</c>.</summary>
public sealed class SceneLoad : IWaitable
{
    internal SceneLoad(string name) => Name = name;

    public string Name { get; }

    public bool IsDone { get; internal set; }

    /// <summary>The loaded scene; none if it could not be read.</summary>
    public Scene? Scene { get; internal set; }

    public WaitAwaiter GetAwaiter() => Wait.For(this).GetAwaiter();
}
