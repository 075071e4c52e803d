/*
 * Makes the rectangle that most interface elements build on and reads the attributes they share.
 * Create makes the object and calls AddComponents, where derived elements add their components and
 * parts. Apply works on an object that exists already; derived elements read their own attributes
 * first and then call it. AddText, AddImage and Fill help them to build parts.
 */
using Engine.Content;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>A plain rectangle, and what all elements of the interface share.</summary>
[Element("box")]
internal class RectElement : ObjectElement
{
    protected override GameObject Create(ContentNode node)
    {
        // Without further word an element is as large as its content; a written size or a stretch
        // replaces this.
        var item = new GameObject(node.Name, new RectTransform { SizeDelta = Vector2.Zero, FitsWidth = true, FitsHeight = true });
        AddComponents(item, node);
        return item;
    }

    /// <summary>What makes the rectangle more than a box.</summary>
    protected virtual void AddComponents(GameObject item, ContentNode node) { }

    protected override void Apply(GameObject item, ContentNode node)
    {
        var rect = item.Rect;
        // Must come before the place, which keeps the written size across a side: size "300 80"
        // with "fill-bottom" takes its width from the parent and stays 80 high.
        if (node.TryGet("size", out Vector2 size))
            (rect.FitsWidth, rect.FitsHeight, rect.WrittenSize) = (false, false, size);
        PlaceText.Apply(rect, node);
        // Comes after the place, which sets a pivot of its own and would overwrite this one.
        if (node.TryGet("pivot", out Vector2 pivot))
            rect.Pivot = pivot;
        // One number turns the element in its plane, about z; text with spaces gives all three
        // angles.
        if (node.Text("turn") is { } turn)
            rect.LocalAngles = turn.Contains(' ') ? node.Get("turn", Vector3.Zero) : new Vector3(0, 0, node.Get("turn", 0f));
        rect.LocalScale = node.Get("scale", rect.LocalScale);
        rect.Grow = node.Get("grow", rect.Grow);
        rect.DragFrom = node.Get("dragFrom", rect.DragFrom);
        rect.WidestFit = node.Get("widest", rect.WidestFit);
        ApplyGroup(item, node);
        ApplyTouch(item, node);
    }

    /// <summary>Any element can tell of presses and releases.</summary>
    protected internal override bool ReadChild(GameObject item, ContentNode child)
    {
        // The component is added once, however many such children there are. The child itself
        // isn't read here, hence false in all cases.
        if (child.Name == "on" && child.Text("event") is "press" or "release" && item.GetComponent<PointerEntries>() is null)
            item.AddComponent<PointerEntries>();
        return false;
    }

    protected static Text AddText(GameObject parent, string name, ContentNode node)
    {
        var item = new GameObject(name, new RectTransform());
        item.Transform.Link(parent.Transform);
        Fill(item.Rect);
        var text = item.AddComponent<Text>();
        // Set before the style, so that the style can replace it.
        text.Align = TextAlign.Centre;
        TextElement.ApplyStyle(text, node.As("text"));
        return text;
    }

    protected static Image AddImage(GameObject parent, string name, Sprite? sprite)
    {
        // Fits its sprite until the caller stretches it, as the slider does with its filled part.
        var item = new GameObject(name, new RectTransform { FitsWidth = true, FitsHeight = true });
        item.Transform.Link(parent.Transform);
        var image = item.AddComponent<Image>();
        image.Sprite = sprite;
        return image;
    }

    protected static void Fill(RectTransform rect, float margin = 0) =>
        rect.Stretch(Vector2.Zero, Vector2.One, new Vector2(margin), new Vector2(margin));

    private static void ApplyGroup(GameObject item, ContentNode node)
    {
        var isAsked = node.TryGet("group", out bool wanted) && wanted;
        // One of these attributes is enough, even beside a group that is false. A group once added
        // stays when a later Apply names none of them.
        isAsked |= node.Text("alpha") is not null || node.Text("interactable") is not null || node.Text("blocksTouches") is not null;
        if (!isAsked)
            return;
        var group = item.GetOrAddComponent<AlphaGroup>();
        group.Alpha = node.Get("alpha", group.Alpha);
        group.Interactable = node.Get("interactable", group.Interactable);
        group.BlocksTouches = node.Get("blocksTouches", group.BlocksTouches);
    }

    private static void ApplyTouch(GameObject item, ContentNode node)
    {
        if (node.Text("touch") is not { } touch)
            return;
        if (touch is not ("take" or "through"))
        {
            node.Report($"touch: '{touch}' is neither take nor through");
            return;
        }
        // An element that shows nothing gets an unseen area to carry the setting; otherwise its
        // own graphic takes it.
        var graphic = item.GetComponent<Graphic>() ?? item.AddComponent<TouchArea>();
        graphic.TakesTouches = touch == "take";
    }
}
