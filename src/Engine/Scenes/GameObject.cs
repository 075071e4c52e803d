using Engine.Platform;

namespace Engine.Scenes;

/// <summary>A named node of a scene with a transform and components.</summary>
public sealed class GameObject : EngineObject
{
    internal readonly List<Component> ComponentList = [];
    internal List<Routine>? Routines;

    /// <summary>Between OnCreated and OnEnabled of its first life: a destruction now ends it without further hooks.</summary>
    internal bool IsWaking;

    /// <summary>How content files see the object: by which element it was made, whether fields from outside may look
    /// below it, and whether it is one entry of a list.</summary>
    internal Content.ObjectElement? Element;
    internal bool IsClosed;
    internal bool IsListEntry;

    private bool _activeSelf = true;
    private int _layer;

    public GameObject(string name = "object", Transform? transform = null)
    {
        Name = name;
        Transform = transform ?? new Transform();
        Transform.GameObject = this;
        ComponentList.Add(Transform);
    }

    public override string Name { get; set; }

    public string Tag { get; set; } = "Untagged";

    /// <summary>Physics and drawing layer, 0 to 31.</summary>
    public int Layer
    {
        get => _layer;
        set
        {
            if (_layer == value)
                return;
            _layer = value;
            Transform.Moved?.Invoke(Transform);
        }
    }

    public Transform Transform { get; internal set; }

    /// <summary>None for prefabs, which live outside all scenes.</summary>
    public Scene? Scene { get; internal set; }

    /// <summary>The object's own flag; it is visible in the scene only if all above it are shown too.</summary>
    public bool ActiveSelf => _activeSelf;

    /// <summary>Shown, with all objects above it, in a scene.</summary>
    public bool IsActive { get; internal set; }

    public void SetActive(bool active)
    {
        if (_activeSelf == active)
            return;
        _activeSelf = active;
        Lifecycle.Refresh(this);
    }

    /// <summary>Adds a component; on an active object its OnCreated and OnEnabled run inside this call.</summary>
    public T AddComponent<T>() where T : Component, new() => (T)AddComponent(new T());

    public Component AddComponent(Type type) => AddComponent((Component)Activator.CreateInstance(type)!);

    public Component AddComponent(Component component)
    {
        component.GameObject = this;
        ComponentList.Add(component);
        Lifecycle.OnAdded(component);
        return component;
    }

    /// <summary>The component of this class that is there, or a new one.</summary>
    public T GetOrAddComponent<T>() where T : Component, new() => GetComponent<T>() ?? AddComponent<T>();

    /// <summary>The first component of this class, base class or interface.</summary>
    public T? GetComponent<T>() where T : class
    {
        foreach (var component in ComponentList)
            if (component is T found)
                return found;
        return null;
    }

    public Component? GetComponent(Type type)
    {
        foreach (var component in ComponentList)
            if (type.IsInstanceOfType(component))
                return component;
        return null;
    }

    public List<T> GetComponents<T>() where T : class
    {
        var found = new List<T>();
        GetComponents(found);
        return found;
    }

    /// <summary>Adds to the caller's list, without garbage.</summary>
    public void GetComponents<T>(List<T> into) where T : class
    {
        foreach (var component in ComponentList)
            if (component is T found)
                into.Add(found);
    }

    /// <summary>The nearest one on this object or above it.</summary>
    public T? GetComponentAbove<T>(bool withHidden = false) where T : class
    {
        for (var level = Transform; level is not null; level = level.Parent)
            if ((withHidden || level.GameObject.IsActive) && level.GameObject.GetComponent<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>The first one on this object or below it, depth first.</summary>
    public T? GetComponentBelow<T>(bool withHidden = false) where T : class
    {
        if (!withHidden && !IsActive)
            return null;
        if (GetComponent<T>() is { } own)
            return own;
        foreach (var child in Transform.ChildList)
            if (child.GameObject.GetComponentBelow<T>(withHidden) is { } found)
                return found;
        return null;
    }

    public List<T> GetComponentsBelow<T>(bool withHidden = false) where T : class
    {
        var found = new List<T>();
        GetComponentsBelow(found, withHidden);
        return found;
    }

    public void GetComponentsBelow<T>(List<T> into, bool withHidden = false) where T : class
    {
        if (!withHidden && !IsActive)
            return;
        GetComponents(into);
        foreach (var child in Transform.ChildList)
            child.GameObject.GetComponentsBelow(into, withHidden);
    }

    /// <summary>Copies the tree below a parent, or into the active scene. OnCreated and OnEnabled run inside this call.</summary>
    public GameObject Copy(Transform? parent = null) => Copier.Copy(this, parent, null, null);

    /// <summary>As above, standing at a place in the world before its hooks run.</summary>
    public GameObject Copy(Vector3 position, Quaternion rotation, Transform? parent = null) => Copier.Copy(this, parent, position, rotation);

    internal T CopyWith<T>(T component, Transform? parent) where T : Component
    {
        var place = ComponentList.IndexOf(component);
        return (T)Copy(parent).ComponentList[place];
    }

    internal void EndRoutinesOf(Component? owner)
    {
        if (Routines is null)
            return;
        for (var i = Routines.Count - 1; i >= 0 && i < Routines.Count; i--)
            if (owner is null || ReferenceEquals(Routines[i].Owner, owner))
                Routines[i].Stop();
    }

    /// <summary>The active object of this name in any loaded scene.</summary>
    public static GameObject? Find(string name) => Host.Current.Scenes.FindObject(name);

    /// <summary>The first active object that carries the tag.</summary>
    public static GameObject? FindWithTag(string tag) => Host.Current.Scenes.FindTagged(tag);

    /// <summary>The first active component of a class or base class, over all loaded scenes.</summary>
    public static T? FindFirst<T>() where T : Component => Host.Current.Scenes.Index.First<T>();

    /// <summary>All active components of a class or base class. The list is live: read it, don't keep or change it.</summary>
    public static IReadOnlyList<Component> FindAll<T>() where T : Component => Host.Current.Scenes.Index.All(typeof(T));

    /// <summary>All components of a class, hidden ones included; walks every scene.</summary>
    public static List<T> FindAllWithHidden<T>() where T : class => Host.Current.Scenes.FindAllWithHidden<T>();
}
