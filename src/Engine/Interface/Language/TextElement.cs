/*
 * Builds a Text component from a content node and fills it with the node's attributes.
 * AddComponents must run before Apply, which fetches that component without a null check. A font,
 * align or outline that can't be read is reported on the node, and the remaining attributes are
 * still applied.
 */
using Engine.Content;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Words, in one line or several.</summary>
[Element("text")]
internal sealed class TextElement : RectElement
{
    /// <summary>The attributes of a text, also of one that is part of a control.</summary>
    public static void ApplyStyle(Text text, ContentNode node)
    {
        if (node.Text("font") is { } font)
        {
            if (font is not ("bold" or "regular"))
                node.Report($"font: '{font}' is neither bold nor regular");
            // An unknown font is reported above and still lands here, as not bold.
            text.IsBold = font == "bold";
        }
        text.FontSize = node.Get("fontSize", text.FontSize);
        text.MaxLines = node.Get("lines", text.MaxLines);
        text.SmallestFit = node.Get("fit", text.SmallestFit);
        text.HasMarkup = node.Get("markup", text.HasMarkup);
        if (node.Text("align") is { } align)
            ApplyAlign(text, align, node);
        if (node.Text("outline") is { } outline)
            ApplyOutline(text.GameObject, outline, node);
        if (node.Inner is { Length: > 0 } inner)
            text.Content = inner;
    }

    protected override void AddComponents(GameObject item, ContentNode node) => item.AddComponent<Text>();

    protected override void Apply(GameObject item, ContentNode node)
    {
        var text = item.GetComponent<Text>()!;
        ApplyStyle(text, node);
        // Set here and not in ApplyStyle, so callers of ApplyStyle alone handle colour themselves.
        text.Colour = node.Get("colour", text.Colour);
        base.Apply(item, node);
    }

    private static void ApplyAlign(Text text, string align, ContentNode node)
    {
        if (!PlaceText.TryReadPoint(align, out var point))
        {
            node.Report($"align: '{align}' is no place");
            return;
        }
        // Shares become enum numbers: X of 0, 0.5 and 1 gives 0, 1 and 2. Y is turned round, so 1
        // gives level 0 and 0 gives level 2.
        text.Align = (TextAlign)(point.X * 2);
        text.Level = (TextLevel)(2 - point.Y * 2);
    }

    /// <summary>"3 ink": width and colour; "none" takes it away.</summary>
    private static void ApplyOutline(GameObject item, string text, ContentNode node)
    {
        // In "3 ink" this is 1: "3" is the width, "ink" the palette name. Without a blank it is -1
        // and the text is reported, unless it is "none".
        var blank = text.IndexOf(' ');
        if (text == "none")
        {
            if (item.GetComponent<Outline>() is { } present)
                present.Enabled = false;
        }
        else if (blank > 0 && WrittenNumber.TryRead(text.AsSpan(0, blank), out float width)
            && node.Content.Palette.Find(text[(blank + 1)..]) is { } colour)
        {
            var outline = item.GetOrAddComponent<Outline>();
            (outline.Distance, outline.Colour, outline.Enabled) = (new Vector2(width), colour, true);
        }
        else
        {
            node.Report($"outline: '{text}' is no width with a colour");
        }
    }
}
