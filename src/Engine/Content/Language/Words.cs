using System.Reflection;
using Engine.Scenes;

namespace Engine.Content;

/// <summary>An attribute that the game adds to all elements: it sets a field of a component, which it adds where it stands.</summary>
internal sealed record Word(string Attribute, Type Class, FieldInfo Field)
{
    /// <summary>The component belongs to this part of an element: the text of a button.</summary>
    public string? Element { get; init; }
}

/// <summary>The game's own words, from <c>windows/words.xml</c>:
/// <c>&lt;attribute name="key" sets="LocalizationText.LocalizationKey" of="text"/&gt;</c>.</summary>
internal sealed class Words
{
    public const string File = "windows/words.xml";

    private readonly Dictionary<string, Word> _words = [];

    public Words(ContentStore content)
    {
        if (content.Open(File) is not { } root)
            return;
        foreach (var node in root.Children)
            Add(node);
    }

    public IEnumerable<Word> All => _words.Values;

    public Word? Find(string attribute) => _words.GetValueOrDefault(attribute);

    private void Add(ContentNode node)
    {
        var name = node.Text("name") ?? "";
        var target = node.Text("sets") ?? "";
        var dot = target.LastIndexOf('.');
        var type = dot < 0 ? null : ContentClasses.Find(target[..dot]);
        if (type is null || !type.IsAssignableTo(typeof(Component)))
            node.Report($"sets: '{target}' names no component");
        else if (FieldSet.Find(type, target[(dot + 1)..]) is { } field)
            _words[name] = new Word(name, type, field) { Element = node.Text("of") };
        else
            node.Report($"sets: {type.Name} has no field '{target[(dot + 1)..]}'");
        node.ReportUnused();
    }
}
