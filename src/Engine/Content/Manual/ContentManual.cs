using System.Globalization;
using System.Reflection;
using System.Xml.Linq;
using Engine.Interface;
using Engine.Scenes;

namespace Engine.Content;

/// <summary>Tells authors what an element or a class of content files takes.</summary>
internal static class ContentManual
{
    private static readonly Dictionary<Type, string> Words = new()
    {
        [typeof(string)] = "text", [typeof(bool)] = "true, false", [typeof(float)] = "number", [typeof(int)] = "whole number",
        [typeof(Vector2)] = "x y", [typeof(Vector3)] = "x y z", [typeof(Vector4)] = "colour, four numbers", [typeof(Quaternion)] = "angles",
        [typeof(GameObject)] = "element, prefab",
    };

    /// <summary>A line for each attribute, with its default.</summary>
    public static IEnumerable<string> Describe(string name, IReadOnlyList<string> roots)
    {
        var summaries = new CodeSummaries();
        if (ContentClasses.FindElement(name) is { } element)
            return [$"<{name}> {summaries.Of(element.GetType())}", .. Table(Asked(name, element, roots, summaries))];
        if (ContentClasses.Find(name) is { } type)
            return [$"<{name}> {summaries.Of(type)}", .. Table(Fields(type, summaries, ""))];
        return [$"There is no element or class '{name}'{Spelling.Meant(name, [.. ContentClasses.ElementNames, .. ContentClasses.Names])}"];
    }

    /// <summary>Lets the element read an empty node and notes what it asks for, since it has no list. The game's words follow.</summary>
    private static IEnumerable<Row> Asked(string name, ContentElement element, IReadOnlyList<string> roots, CodeSummaries summaries)
    {
        var rows = new Dictionary<string, Row>();
        var content = new ContentStore(roots)
        {
            Faults = static _ => { },
            Asked = (attribute, type, present) => rows.TryAdd(attribute, new Row(attribute, WordFor(type), Written(present), "")),
        };
        var words = content.Words.All.ToArray();
        rows.Clear(); // the file of words has asked, too
        var reading = new FileReading(content);
        element.Read(new ContentNode(reading, "", new XElement(name)), new GameObject("box", new RectTransform()));
        return rows.Values.Concat(element is ObjectElement
            ? words.Select(word => new Row(word.Attribute, WordFor(word.Field.FieldType), "", summaries.Of(word.Field)))
            : []);
    }

    private static IEnumerable<Row> Fields(Type type, CodeSummaries summaries, string indent)
    {
        var sample = Records.Create(type);
        foreach (var field in FieldSet.Of(type))
        {
            var note = field.GetCustomAttribute<ReadByAttribute>() is { } readers ? $"For {readers}. " : "";
            yield return new Row(indent + field.Name, WordFor(field.FieldType), Written(field.GetValue(sample)), note + summaries.Of(field));
            var inner = ContentValue.EntryType(field.FieldType) ?? field.FieldType;
            if (Records.IsRecord(inner) && !inner.IsAssignableTo(typeof(Rows)) && inner != type && indent.Length < 6)
                foreach (var row in Fields(inner, summaries, indent + "  "))
                    yield return row;
        }
    }

    private static string WordFor(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        return Words.GetValueOrDefault(type)
            ?? (type.IsEnum ? string.Join(", ", Enum.GetNames(type))
                : ContentValue.EntryType(type) is { } entry ? $"several: {WordFor(entry)}"
                : type.IsAssignableTo(typeof(Rows)) ? $"{type.GenericTypeArguments[0].Name} with template=\"true\""
                : type.IsAssignableTo(typeof(DataAsset)) ? $"{type.Name} under data"
                : type.Name);
    }

    private static string Written(object? value) => value switch
    {
        bool flag => flag ? "true" : "false",
        Vector2 or Vector3 or Vector4 => string.Format(CultureInfo.InvariantCulture, "{0}", value).Trim('<', '>').Replace(",", ""),
        Enum or ValueType and IFormattable => string.Format(CultureInfo.InvariantCulture, "{0}", value),
        string text => text,
        _ => "",
    };

    private static IEnumerable<string> Table(IEnumerable<Row> rows)
    {
        var all = rows.ToArray();
        var name = all.Select(static row => row.Name.Length).DefaultIfEmpty().Max() + 2;
        var value = all.Select(static row => row.Default.Length).DefaultIfEmpty().Max() + 2;
        return all.Select(row => $"  {row.Name.PadRight(name)}{row.Default.PadRight(value)}{row.Takes}  {row.Summary}".TrimEnd());
    }

    private sealed record Row(string Name, string Takes, string Default, string Summary);
}
