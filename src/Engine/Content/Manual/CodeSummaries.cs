using System.Reflection;
using System.Xml.Linq;

namespace Engine.Content;

/// <summary>The summaries that stand over classes and fields in the code, from the files that the compiler lays beside the program.</summary>
public sealed class CodeSummaries
{
    private readonly Dictionary<string, string> _texts = [];

    /// <summary>Reads them, which takes a moment.</summary>
    public CodeSummaries()
    {
        foreach (var file in Directory.EnumerateFiles(AppContext.BaseDirectory, "*.xml"))
            foreach (var member in XDocument.Load(file).Descendants("member"))
                if (member.Element("summary") is { } summary)
                    _texts[member.Attribute("name")?.Value ?? ""] = Plain(summary);
    }

    /// <summary>Empty where nobody has written one.</summary>
    public string Of(Type type) => _texts.GetValueOrDefault("T:" + NameOf(type), "");

    /// <summary>Empty where nobody has written one.</summary>
    public string Of(FieldInfo field) => _texts.GetValueOrDefault($"F:{NameOf(field.DeclaringType!)}.{field.Name}", "");

    private static string NameOf(Type type) => (type.IsGenericType ? type.GetGenericTypeDefinition() : type).FullName!.Replace('+', '.');

    /// <summary>Names of other members stand in attributes.</summary>
    private static string Plain(XElement summary)
    {
        var words = summary.DescendantNodes().Select(static node => node switch
        {
            XText text => text.Value,
            XElement { FirstNode: null } link => link.Attributes().FirstOrDefault()?.Value.Split('.')[^1],
            _ => null,
        });
        return string.Join(' ', string.Concat(words).Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));
    }
}
