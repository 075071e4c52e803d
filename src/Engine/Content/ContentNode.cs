using System.Diagnostics.CodeAnalysis;
using System.Xml;
using System.Xml.Linq;
using Engine.Scenes;

namespace Engine.Content;

/// <summary>One element of a content file while it is read: its attributes, children and place for reports.</summary>
public sealed class ContentNode
{
    private readonly XElement _xml;
    private readonly string _file;
    private readonly string? _index; // what "#" stands for inside a repeated element
    private readonly HashSet<string> _used;
    private Style[]? _styles;
    private ContentNode? _includer;

    internal ContentNode(FileReading reading, string file, XElement xml, string? index = null)
    {
        Reading = reading;
        _file = file;
        _xml = xml;
        _index = index;
        _used = [];
    }

    private ContentNode(ContentNode original, string kind)
    {
        Reading = original.Reading;
        _file = original._file;
        _xml = original._xml;
        _index = original._index;
        _includer = original._includer;
        _used = original._used;
        _styles = [.. original.Styles, .. Content.Styles.Of(kind, null, Report)];
    }

    public string Name => _xml.Name.LocalName;

    public ContentStore Content => Reading.Content;

    /// <summary>The scene that is being read; none in prefabs and windows.</summary>
    public SceneContent? Scene => Reading.Scene;

    /// <summary>How many came before it where <c>repeat</c> makes several of one element.</summary>
    public int Repetition { get; private init; }

    /// <summary>The text between the element's tags, without blanks around it.</summary>
    public string Inner => WithIndex(string.Concat(_xml.Nodes().OfType<XText>().Select(text => text.Value)).Trim());

    /// <summary>The elements below, and in the place of an <c>include</c> those of the part that it names.</summary>
    public IEnumerable<ContentNode> Children => _xml.Elements().SelectMany(Repeated).SelectMany(Included);

    internal FileReading Reading { get; }

    private Style[] Styles => _styles ??= FindStyles();

    /// <summary>The path of its file, such as "animations/units/walk.xml".</summary>
    internal string File => _file;

    /// <summary>The element as written.</summary>
    internal string Markup => _xml.ToString(SaveOptions.DisableFormatting);

    /// <summary>File and line, as reports name them.</summary>
    internal string Place => $"{_file}:{Line}";

    internal int Line => LineOf(_xml);

    /// <summary>What "{file}" stands for in a style: the name of the file that is read, also inside the parts that it includes.</summary>
    private string FileName => _includer?.FileName ?? ContentPath.Name(_file);

    /// <summary>The attribute as written, or from the element's styles; none if absent. Attributes that nobody asks for are reported.</summary>
    public string? Text(string attribute)
    {
        _used.Add(attribute);
        Content.Asked?.Invoke(attribute, typeof(string), null);
        if (Content.Faults is not null)
            foreach (var style in Styles)
                style.Asked.Add(attribute);
        if (_xml.Attribute(attribute) is { } own)
            return WithIndex(own.Value);
        foreach (var style in Styles)
            if (style.Values.TryGetValue(attribute, out var shared))
                return shared.Replace("{file}", FileName);
        return null;
    }

    /// <summary>True if the attribute is there and can be read as this type; a faulty value is reported.</summary>
    public bool TryGet<T>(string attribute, [MaybeNullWhen(false)] out T value)
    {
        value = default;
        Content.Asked?.Invoke(attribute, typeof(T), null);
        if (Text(attribute) is not { } text)
            return false;
        if (!ContentValue.TryRead(text, typeof(T), this, out var read, out var fault))
        {
            Report($"{attribute}: {fault}");
            return false;
        }
        value = (T)read!;
        return true;
    }

    /// <summary>The attribute's value, or the present one if it is absent or faulty.</summary>
    public T Get<T>(string attribute, T present)
    {
        Content.Asked?.Invoke(attribute, typeof(T), present);
        return TryGet(attribute, out T? value) ? value! : present;
    }

    /// <summary>The same element read as another kind, with that kind's styles: a button's caption is a text, too.</summary>
    public ContentNode As(string element) => new(this, element);

    /// <summary>Hands over the component of the element that an attribute names, such as "#eye", once the whole file is read.</summary>
    public void Refer<T>(string attribute, GameObject from, Action<T> take) where T : Component
    {
        if (Text(attribute) is { } name)
            Reading.Later(() => Find(attribute, name, from, take));
    }

    /// <summary>Makes the component that this element names, on the element that an attribute names, such as on="panel",
    /// once the whole file is read.</summary>
    public void AddComponentOn(string attribute, GameObject from, Action<Component> take) =>
        Reading.Later(() => Reading.AddComponent(this, Text(attribute) ?? "", from, take));

    /// <summary>An object without a place below another one, called as this element says.</summary>
    public GameObject AddObject(GameObject parent)
    {
        var item = new GameObject(Name);
        ObjectElement.Attach(item, parent, this);
        if (Text("name") is { } name)
            Reading.GiveName(item, name, this);
        return item;
    }

    /// <summary>Has an event of an object run what this element's "do" says.</summary>
    public void BindTo(BindableEvent happening, GameObject item) => Reading.Later(() => EventBinding.Bind(happening, this, item));

    /// <summary>Reads the child elements into an object: components, objects, bound events.</summary>
    public void ReadChildren(GameObject item) => Reading.ReadChildren(this, item);

    /// <summary>All attributes, for elements whose attributes are names of other things.</summary>
    public IEnumerable<string> Attributes => _xml.Attributes().Select(attribute => attribute.Name.LocalName);

    /// <summary>True if an attribute or a child has this name.</summary>
    public bool Says(string field) => Own(field) is not null || Children.Any(child => child.Name == field);

    /// <summary>Reports the attributes that nobody has asked for.</summary>
    public void ReportUnused()
    {
        foreach (var attribute in Unused)
            ReportUnknown(attribute);
    }

    internal void ReportUnknown(string attribute) =>
        Report($"<{Name}> has no attribute '{attribute}'{Spelling.Meant(attribute, _used)}");

    /// <summary>Notes a fault with file and line, that of a field if it begins with one: "damage: it must be above 0". Reading goes on.</summary>
    public void Report(string fault) => Content.Report(new ContentFault(_file, LineOf(fault.Split(':')[0]), fault));

    /// <summary>The element's own attribute, not of a style, without counting it as used.</summary>
    internal string? Own(string attribute) => _xml.Attribute(attribute) is { } own ? WithIndex(own.Value) : null;

    /// <summary>Own attributes that nobody has asked for.</summary>
    internal IEnumerable<string> Unused => _xml.Attributes().Select(attribute => attribute.Name.LocalName).Where(name => !_used.Contains(name)).ToArray();

    /// <summary>What its styles say and nobody has asked for: the game's words may stand there too.</summary>
    internal IEnumerable<string> UnusedOfStyles =>
        Styles.SelectMany(style => style.Values.Keys)
            .Where(name => !_used.Contains(name) && _xml.Attribute(name) is null).Distinct().ToArray();

    /// <summary>Notes a field that got nothing: only the content check wants to know.</summary>
    internal void ReportMissing(string fault)
    {
        if (Content.Faults is not null)
            Report(fault);
    }

    private int LineOf(string field) =>
        field.All(char.IsLetterOrDigit) && (_xml.Attribute(field) ?? (XObject?)_xml.Element(field)) is IXmlLineInfo { LineNumber: > 0 } found ? found.LineNumber : Line;

    internal static int LineOf(XElement xml) => ((IXmlLineInfo)xml).LineNumber;

    private Style[] FindStyles()
    {
        _used.Add("style");
        return Content.Styles.Of(Name, Own("style"), Report);
    }

    private void Find<T>(string attribute, string name, GameObject from, Action<T> take) where T : Component
    {
        if (ElementSearch.ByReference(name.TrimStart('#'), from, Reading.Roots)?.GetComponent<T>() is { } found)
            take(found);
        else
            Report($"{attribute}: there is no {typeof(T).Name} '{name}'");
    }

    private static IEnumerable<ContentNode> Included(ContentNode node)
    {
        if (node.Name != "include")
            return [node];
        var path = node.Text("part") ?? "";
        var root = node.Content.OpenPart(path, node._file, out var file);
        if (root is null)
            node.Report($"there is no part '{path}'");
        else if (node.IsInside(file))
            node.Report($"the part '{path}' includes itself");
        else
            return new ContentNode(node.Reading, file, root, node._index) { _includer = node }.Children;
        return [];
    }

    private bool IsInside(string file)
    {
        for (var at = this; at is not null; at = at._includer)
            if (at._file == file)
                return true;
        return false;
    }

    private IEnumerable<ContentNode> Repeated(XElement child)
    {
        var node = new ContentNode(Reading, _file, child, _index) { _includer = _includer, _used = { "repeat" } };
        if (node.Own("repeat") is not { } text)
            return [node];
        if (int.TryParse(text, out var count) && count is > 0 and <= 1000)
            return Enumerable.Range(1, count).Select(index =>
                new ContentNode(Reading, _file, child, index.ToString()) { _includer = _includer, Repetition = index - 1, _used = { "repeat" } });
        node.Report($"repeat: '{text}' is no number from 1 to 1000");
        return [node];
    }

    /// <summary>"#" becomes the index, but not where it begins a name or a colour.</summary>
    private string WithIndex(string text)
    {
        if (_index is null || !text.Contains('#'))
            return text;
        var written = new System.Text.StringBuilder();
        for (var i = 0; i < text.Length; i++)
        {
            var isWordStart = i == 0 || text[i - 1] is ' ' or '(' or ',';
            var goesOn = i + 1 < text.Length && (char.IsLetterOrDigit(text[i + 1]) || text[i + 1] == '_');
            if (text[i] == '#' && !(isWordStart && goesOn))
                written.Append(_index);
            else
                written.Append(text[i]);
        }
        return written.ToString();
    }
}
