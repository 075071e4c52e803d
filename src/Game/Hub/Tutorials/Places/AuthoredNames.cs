using System.Xml.Linq;
using Engine.Content;

namespace Korvath;

/// <summary>Names that content gives to elements and places, for those who look for them.</summary>
internal static class AuthoredNames
{
    /// <summary>The ids of all elements in HUD and windows.</summary>
    public static HashSet<string> OfElements(ContentStore content) => Collect(content, static element => (string?)element.Attribute("id"));

    public static HashSet<string> OfPlaces(ContentStore content) =>
        Collect(content, static element => element.Name.LocalName == nameof(TutorialObject) ? (string?)element.Attribute(nameof(TutorialObject.nameId)) : null);

    public static HashSet<string> OfClasses(ContentStore content) => Collect(content, static element => element.Name.LocalName);

    /// <summary>Each constant of a class is a name that code asks for. Content that names nothing isn't the game's.</summary>
    public static void Check(Type constants, HashSet<string> known, ContentStore content)
    {
        if (known.Count == 0)
            return;
        foreach (var name in constants.GetFields())
            if (name.IsLiteral && !known.Contains((string)name.GetRawConstantValue()!))
                content.Report(new ContentFault($"{constants.Name}.cs", 1, $"nothing is called '{name.Name}', which the game looks for"));
    }

    private static HashSet<string> Collect(ContentStore content, Func<XElement, string?> nameOf)
    {
        var names = new HashSet<string>();
        foreach (var file in content.Files)
            if (file.EndsWith(".xml", StringComparison.Ordinal) && ContentPath.Kind(file) is "windows" or "prefabs" or "scenes" && content.OpenXml(file) is { } root)
                names.UnionWith(root.DescendantsAndSelf().Select(nameOf).OfType<string>());
        return names;
    }
}
