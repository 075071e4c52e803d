using System.Xml.Linq;

namespace Engine.Content;

/// <summary>Attributes that elements share.</summary>
internal sealed class Style(string name, string file, int line)
{
    public string Name => name;

    public string File => file;

    public int Line => line;

    public Dictionary<string, string> Values { get; } = [];

    /// <summary>What elements of this style have asked for; only the content check keeps count.</summary>
    public HashSet<string> Asked { get; } = [];
}

/// <summary>The styles of windows and of data files: by the name that an element gives, or for all elements of a kind.</summary>
internal sealed class Styles
{
    private static readonly string[] Files = ["windows/styles.xml", "data/styles.xml"];

    private readonly Dictionary<string, Style> _byName = [];
    private readonly Dictionary<string, Style[]> _byElement = [];

    public Styles(ContentStore content)
    {
        foreach (var file in Files)
            foreach (var written in content.OpenXml(file)?.Elements() ?? [])
                Add(written, file);
    }

    /// <summary>The styles of an element, the strongest first: the last one named wins, then those of its kind.</summary>
    public Style[] Of(string element, string? names, Action<string> report)
    {
        var shared = _byElement.GetValueOrDefault(element, []);
        if (names is null)
            return shared;
        var named = new List<Style>();
        foreach (var name in names.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (_byName.TryGetValue(name, out var style))
                named.Insert(0, style);
            else
                report($"there is no style '{name}'");
        }
        return [.. named, .. shared];
    }

    /// <summary>Once all files are read: attributes that no element of their style understood.</summary>
    public void ReportUnknown(ContentStore content)
    {
        foreach (var style in _byName.Values.Concat(_byElement.Values.SelectMany(styles => styles)).Where(style => style.Asked.Count > 0))
            foreach (var attribute in style.Values.Keys.Except(style.Asked))
                content.Report(new ContentFault(style.File, style.Line, $"no element of the style '{style.Name}' has an attribute '{attribute}'"));
    }

    private void Add(XElement written, string file)
    {
        var name = written.Attribute("name")?.Value;
        var element = written.Attribute("for")?.Value;
        var style = new Style(name ?? element ?? "", file, ContentNode.LineOf(written));
        foreach (var attribute in written.Attributes())
            if (attribute.Name.LocalName is not ("name" or "for"))
                style.Values[attribute.Name.LocalName] = attribute.Value;
        if (name is not null)
            _byName[name] = style;
        if (element is not null)
            _byElement[element] = [style];
    }
}
