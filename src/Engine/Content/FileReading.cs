using System.Reflection;
using Engine.Scenes;

namespace Engine.Content;

/// <summary>Reads one scene, prefab or window: first all objects and components, then their fields, which may point at any of them.</summary>
internal sealed class FileReading(ContentStore content, SceneContent? scene = null)
{
    internal const int DeepestNesting = 200;

    private readonly List<ReadComponent> _components = [];
    private readonly HashSet<Component> _made = new(ReferenceEqualityComparer.Instance);
    private readonly List<Action> _later = [];
    private int _nesting;

    public ContentStore Content => content;

    public SceneContent? Scene => scene;

    public List<GameObject> Roots { get; } = [];

    /// <summary>Elements with <c>set.</c> attributes or a list's name, for the fields that they fill.</summary>
    public Dictionary<GameObject, ContentNode> Elements { get; } = new(ReferenceEqualityComparer.Instance);

    /// <summary>Called with a prefab's root before what is below it is read, so that others can point at it.</summary>
    public Action<GameObject>? RootMade { get; set; }

    public void ReadChildren(ContentNode node, GameObject item) => Read(node.Children, item);

    public void AddRoot(GameObject item)
    {
        Roots.Add(item);
        RootMade?.Invoke(item);
    }

    public void Read(IEnumerable<ContentNode> nodes, GameObject? parent)
    {
        if (++_nesting > DeepestNesting)
        {
            nodes.First().Report("elements are nested too deeply");
            _nesting--;
            return;
        }

        var ordered = nodes.ToArray();
        // Components first: whatever is read below may already refer to them.
        foreach (var node in ordered)
            if (IsClass(node))
                AddComponent(node, parent);
        foreach (var node in ordered)
            if (!IsClass(node))
                ReadElement(node, parent);
        _nesting--;
    }

    /// <summary>The second step: what refers to other elements, then the fields.</summary>
    public void Finish()
    {
        foreach (var step in _later)
            step();
        var filler = new ElementFields(this);
        foreach (var component in _components)
            filler.Fill(component);
        filler.ReportUnclaimed();
    }

    public void GiveName(GameObject item, string name, ContentNode node)
    {
        item.IsListEntry = name.EndsWith("[]", StringComparison.Ordinal);
        item.Name = item.IsListEntry ? name[..^2] : name;
        if (item.IsListEntry)
            Elements[item] = node;
    }

    /// <summary>What the element itself doesn't know is a word of the game, a value for a record, or a fault.</summary>
    public void ApplyWords(GameObject item, ContentNode node)
    {
        foreach (var attribute in node.UnusedOfStyles)
            if (content.Words.Find(attribute) is { } word)
                Apply(word, item, node);
        foreach (var attribute in node.Unused)
        {
            if (attribute.StartsWith("set.", StringComparison.Ordinal))
                Elements[item] = node;
            else if (content.Words.Find(attribute) is { } word)
                Apply(word, item, node);
            else
                node.ReportUnknown(attribute);
        }
    }

    /// <summary>Does something that needs all objects and components of the file.</summary>
    public void Later(Action step) => _later.Add(step);

    /// <summary>A component that is written elsewhere than in the element it belongs to.</summary>
    public void AddComponent(ContentNode node, string path, GameObject from, Action<Component> take)
    {
        if (ElementSearch.ByReference(path.TrimStart('#'), from, Roots) is not { } item)
            node.Report($"there is no element '{path}'");
        else if (AddComponent(node, item) is { } component)
            take(component);
    }

    /// <summary>The file itself has put a component of this class beside another one.</summary>
    public bool HasWritten(Type type, Component beside) =>
        beside.GameObject.ComponentList.Exists(other => other != beside && type.IsInstanceOfType(other) && _made.Contains(other));

    private static bool IsClass(ContentNode node) => char.IsUpper(node.Name[0]);

    private void ReadElement(ContentNode node, GameObject? parent)
    {
        if (parent?.Element?.ReadChild(parent, node) == true)
            return;
        if (ContentClasses.FindElement(node.Name) is { } element)
            element.Read(node, parent);
        else
            node.Report($"there is no element <{node.Name}>{Spelling.Meant(node.Name, ContentClasses.ElementNames)}");
    }

    private Component? AddComponent(ContentNode node, GameObject? parent)
    {
        if (FindClass(node) is not { } type)
            return null;
        if (parent is null)
        {
            node.Report($"<{node.Name}> needs an object around it");
            return null;
        }

        // What came with a copied prefab, or with the element itself, is changed and not doubled.
        var present = parent.ComponentList.Find(component => component.GetType() == type && !_made.Contains(component));
        if ((present ?? Make(type, parent, node)) is not { } component)
            return null;
        _made.Add(component);
        _components.Add(new ReadComponent(component, node, IsNew: present is null));
        return component;
    }

    private static Component? Make(Type type, GameObject parent, ContentNode node)
    {
        try
        {
            return parent.AddComponent((Component)Activator.CreateInstance(type, nonPublic: true)!);
        }
        catch (TargetInvocationException error)
        {
            node.Report($"{type.Name} can't be made: {error.InnerException!.Message}");
            return null;
        }
    }

    private void Apply(Word word, GameObject item, ContentNode node)
    {
        if (word.Element is { } element)
            item = item.Element?.PartFor(item, element) ?? item;
        var present = item.GetComponent(word.Class);
        if ((present ?? Make(word.Class, item, node)) is not { } component)
            return;
        var known = _components.Find(entry => ReferenceEquals(entry.Component, component) && entry.Words is not null);
        if (known is null)
            _components.Add(known = new ReadComponent(component, node, IsNew: present is null) { Words = [] });
        known.Words!.Add(word);
    }

    private static Type? FindClass(ContentNode node)
    {
        if (ContentClasses.IsAmbiguous(node.Name))
            node.Report($"several classes are called {node.Name}: write the namespace too");
        else if (ContentClasses.Find(node.Name) is { } type && type.IsAssignableTo(typeof(Component)) && !type.IsAssignableTo(typeof(Transform)))
            return type;
        else
            node.Report($"there is no component {node.Name}{Spelling.Meant(node.Name, ContentClasses.Names)}");
        return null;
    }
}

/// <summary>A component whose fields are still to be filled.</summary>
internal sealed record ReadComponent(Component Component, ContentNode Node, bool IsNew)
{
    /// <summary>Attributes of the element that set its fields, if no class element did.</summary>
    public List<Word>? Words { get; init; }
}
