using System.Xml.Linq;

namespace Engine.Content;

/// <summary>Shared attributes from <c>windows/styles.xml</c>: by the name that an element gives, or for all elements of a kind.</summary>
internal sealed class Styles
{
    public const string File = "windows/styles.xml";

    private readonly Dictionary<string, XElement> _byName = [];
    private readonly Dictionary<string, XElement[]> _byElement = [];

    public Styles(ContentStore content)
    {
        foreach (var style in content.OpenXml(File)?.Elements() ?? [])
        {
            var shared = new XElement(style);
            shared.Attribute("name")?.Remove();
            shared.Attribute("for")?.Remove();
            if (style.Attribute("name") is { } name)
                _byName[name.Value] = shared;
            if (style.Attribute("for") is { } element)
                _byElement[element.Value] = [shared];
        }
    }

    /// <summary>The styles of an element, the strongest first: the last one named wins, then those of its kind.</summary>
    public XElement[] Of(string element, string? names, Action<string> report)
    {
        var shared = _byElement.GetValueOrDefault(element, []);
        if (names is null)
            return shared;
        var named = new List<XElement>();
        foreach (var name in names.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (_byName.TryGetValue(name, out var style))
                named.Insert(0, style);
            else
                report($"there is no style '{name}'");
        }
        return [.. named, .. shared];
    }
}
