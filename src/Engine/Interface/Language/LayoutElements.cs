/*
 * Reads the elements that arrange or move their children: row, column and scroll. A column differs
 * from a row only in the component it adds; the inherited Apply works on LayoutGroup, so a change
 * there reaches both. RectElement.Apply comes last and reads size and place.
 */
using Engine.Content;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Places its children from left to right.</summary>
[Element("row")]
internal class RowElement : RectElement
{
    protected override void AddComponents(GameObject item, ContentNode node) => item.AddComponent<Row>();

    protected override void Apply(GameObject item, ContentNode node)
    {
        var group = item.GetComponent<LayoutGroup>()!;
        group.Gap = node.Get("gap", group.Gap);
        // A single number counts for all four sides: "10" becomes 10 10 10 10. Only text with a
        // space is read as four numbers.
        if (node.Text("pad") is { } pad)
            group.Pad = pad.Contains(' ') ? node.Get("pad", group.Pad) : new Vector4(node.Get("pad", 0f));
        if (node.Text("align") is { } align)
        {
            // "top-left" gives (0, 1). A word that can't be read is reported, and the alignment
            // stays.
            if (PlaceText.TryReadPoint(align, out var point))
                group.Align = point;
            else
                node.Report($"align: '{align}' is no place");
        }
        base.Apply(item, node);
    }
}

/// <summary>Places its children from top to bottom.</summary>
[Element("column")]
internal sealed class ColumnElement : RowElement
{
    protected override void AddComponents(GameObject item, ContentNode node) => item.AddComponent<Column>();
}

/// <summary>Moves its first child.</summary>
[Element("scroll")]
internal sealed class ScrollElement : RectElement
{
    protected override void AddComponents(GameObject item, ContentNode node)
    {
        item.AddComponent<Scroll>();
        item.AddComponent<Cutout>();
        // An unseen area, so that the gaps between the children take touches too.
        item.AddComponent<TouchArea>();
    }

    protected override void Apply(GameObject item, ContentNode node)
    {
        var scroll = item.GetComponent<Scroll>()!;
        scroll.Horizontal = node.Get("horizontal", scroll.Horizontal);
        scroll.Vertical = node.Get("vertical", scroll.Vertical);
        scroll.Move = node.Get("move", scroll.Move);
        scroll.Inertia = node.Get("inertia", scroll.Inertia);
        if (node.Text("rest") is { } rest)
        {
            if (PlaceText.TryReadPoint(rest, out var point))
                scroll.Rest = point;
            else
                node.Report($"rest: '{rest}' is no place");
        }
        // An empty name takes the bar away. PlaceText reads the bar's width when it places the
        // content, so the bar must be set before that.
        if (node.Text("bar") is { } bar)
            scroll.Bar = ImageElement.Find(bar, null, node);
        base.Apply(item, node);
    }
}
