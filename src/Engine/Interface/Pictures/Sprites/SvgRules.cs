using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Engine.Interface;

/// <summary>What a vector file may hold: nothing from outside itself, and no more than can be drawn. What breaks this is told with its line.</summary>
internal static partial class SvgRules
{
    private const int DeepestNesting = 200;

    /// <summary>What is used several times counts each time.</summary>
    private const int MostPieces = 20_000;

    private static readonly XmlReaderSettings Safe = new() { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null };

    /// <exception cref="XmlException">The file is no XML, or breaks a rule.</exception>
    public static XElement Read(string text)
    {
        using var reader = XmlReader.Create(new StringReader(text), Safe);
        var root = XDocument.Load(reader, LoadOptions.SetLineInfo).Root!;
        var byId = new Dictionary<string, XElement>();
        foreach (var element in root.DescendantsAndSelf())
        {
            RefuseOutside(element);
            if (element.Attribute("id") is { } id)
                byId.TryAdd("#" + id.Value, element);
        }
        var pieces = 0;
        Count(root, byId, 0, ref pieces);
        return root;
    }

    private static void RefuseOutside(XElement element)
    {
        foreach (var attribute in element.Attributes())
            if (attribute.Name.LocalName == "href" && !IsInside(attribute.Value) || LeadsOut(attribute.Value))
                throw Fault(element, $"<{element.Name.LocalName}> shows '{attribute.Value}': a picture may use only what is inside its own file");
        if (element.Name.LocalName == "style" && LeadsOut(element.Value))
            throw Fault(element, "<style> names another file: a picture may use only what is inside its own");
    }

    private static bool IsInside(string reference) => reference.StartsWith('#') || PixelData().IsMatch(reference);

    private static bool LeadsOut(string value) => OutsideReference().IsMatch(value);

    private static void Count(XElement element, Dictionary<string, XElement> byId, int depth, ref int pieces)
    {
        if (depth > DeepestNesting)
            throw Fault(element, "elements are nested too deeply");
        if (++pieces > MostPieces)
            throw Fault(element, $"the picture has more than {MostPieces} pieces");
        if (element.Name.LocalName == "use" && element.Attributes().FirstOrDefault(static attribute => attribute.Name.LocalName == "href") is { } target
            && byId.TryGetValue(target.Value, out var used))
            Count(used, byId, depth + 1, ref pieces);
        foreach (var child in element.Elements())
            Count(child, byId, depth + 1, ref pieces);
    }

    private static XmlException Fault(XElement at, string text) => new(text, null, ((IXmlLineInfo)at).LineNumber, ((IXmlLineInfo)at).LinePosition);

    [GeneratedRegex(@"\Adata:image/(png|jpeg|webp);base64,", RegexOptions.IgnoreCase)]
    private static partial Regex PixelData();

    [GeneratedRegex(@"@import|url\(\s*['""]?\s*[^#'""\s]", RegexOptions.IgnoreCase)]
    private static partial Regex OutsideReference();
}
