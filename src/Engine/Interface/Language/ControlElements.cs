/*
 * Builds the controls that a player operates: button, slider, dropdown and text field.
 * AddComponents runs once, from RectElement.Create, and hangs the parts below the control under
 * names in brackets. Apply then reads attributes onto what is there, mostly with the present value
 * as the default, so that an attribute left out changes nothing. Each Apply ends in that of
 * ImageElement, which reads the picture and, through RectElement, the place.
 */
using Engine.Content;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>A picture that can be pressed; attributes of texts make its caption.</summary>
[Element("button")]
internal sealed class ButtonElement : ImageElement
{
    private const string CaptionName = "(caption)"; // no field can be called so

    /// <summary>
    /// Sends what is meant for the text of a button to its caption, and to the button itself if the
    /// caption is gone.
    /// </summary>
    protected internal override GameObject PartFor(GameObject item, string element) =>
        element == "text" ? item.Transform.Find(CaptionName)?.GameObject ?? item : item;

    protected override void AddComponents(GameObject item, ContentNode node)
    {
        item.AddComponent<Image>().TakesTouches = true;
        item.AddComponent<Button>();
        // AddText has already filled the button; this second Fill brings in the margin, which is
        // read only at creation.
        Fill(AddText(item, CaptionName, node).Rect, node.Get("captionMargin", 0f));
    }

    protected override void Apply(GameObject item, ContentNode node)
    {
        if (item.Transform.Find(CaptionName)?.GameObject.GetComponent<Text>() is { } caption)
        {
            // The button's own node is read as if it were a text, so its text attributes style the
            // caption. The attribute textColour comes after the style and has the last word, while
            // colour goes to the picture in the base class.
            TextElement.ApplyStyle(caption, node.As("text"));
            caption.Colour = node.Get("textColour", caption.Colour);
        }
        var button = item.GetComponent<Button>()!;
        button.Interactable = node.Get("usable", button.Interactable);
        base.Apply(item, node);
    }
}

[Element("slider")]
internal sealed class SliderElement : ImageElement
{
    protected override void AddComponents(GameObject item, ContentNode node)
    {
        item.AddComponent<Image>().TakesTouches = true;
        var slider = item.AddComponent<Slider>();
        // Only a default: RectElement.Apply runs later and lets the attribute dragFrom replace it.
        item.Rect.DragFrom = 0;
        var filled = AddImage(item, "(filled)", FindPart("filled", node));
        filled.Fill = ImageFill.Right;
        Fill(filled.Rect);
        slider.Filled = filled;
        slider.Knob = AddImage(item, "(knob)", FindPart("knob", node)).Rect;
        AddReach(item);
    }

    protected override void Apply(GameObject item, ContentNode node)
    {
        var slider = item.GetComponent<Slider>()!;
        // The range goes in before the value, so that the value is set against the new limits and
        // not the old ones.
        slider.From = node.Get("from", slider.From);
        slider.To = node.Get("to", slider.To);
        slider.Value = node.Get("value", slider.Value);
        base.Apply(item, node);
    }

    /// <summary>On a phone a groove is three millimetres high: a thumb takes it from twice as far.</summary>
    private static void AddReach(GameObject item)
    {
        var reach = new GameObject("(reach)", new RectTransform());
        reach.Transform.Link(item.Transform);
        reach.AddComponent<TouchArea>();
        // Half the height is added above and below: a groove 20 units high is taken within 40.
        reach.Rect.Stretch(new Vector2(0, -0.5f), new Vector2(1, 1.5f));
    }
}

[Element("dropdown")]
internal sealed class DropdownElement : ImageElement
{
    protected override void AddComponents(GameObject item, ContentNode node)
    {
        item.AddComponent<Image>().TakesTouches = true;
        var dropdown = item.AddComponent<Dropdown>();
        var arrow = AddImage(item, "(arrow)", FindPart("arrow", node));
        // With anchors and pivot at the same point, the arrow lies inside the right edge, halfway
        // up.
        arrow.Rect.LowerAnchor = arrow.Rect.UpperAnchor = arrow.Rect.Pivot = new Vector2(1, 0.5f);
        var caption = AddText(item, "(caption)", node);
        caption.HasMarkup = false;
        var margin = node.Get("captionMargin", 0f);
        // The text ends where the arrow begins. With a margin of 20 and an arrow 48 wide it leaves
        // 20 free on the left and 48 on the right; without an arrow sprite, 20 on both sides.
        caption.Rect.Stretch(Vector2.Zero, Vector2.One, new Vector2(margin, 0), new Vector2(arrow.Sprite?.Size.X ?? margin, 0));
        dropdown.Caption = caption;
    }

    protected override void Apply(GameObject item, ContentNode node)
    {
        if (node.TryGet("list", out GameObject? list))
            item.GetComponent<Dropdown>()!.List = list;
        base.Apply(item, node);
    }
}

/// <summary>An entry for text.</summary>
[Element("field")]
internal sealed class FieldElement : ImageElement
{
    protected override void AddComponents(GameObject item, ContentNode node)
    {
        item.AddComponent<Image>().TakesTouches = true;
        var field = item.AddComponent<TextField>();
        // The frame cuts off what is too long. Text and hint hang in it and not in the field,
        // whose picture stays whole.
        var frame = new GameObject("(frame)", new RectTransform());
        frame.AddComponent<Cutout>();
        frame.Transform.Link(item.Transform);
        var margin = new Vector2(node.Get("captionMargin", 0f), 0);
        frame.Rect.Stretch(Vector2.Zero, Vector2.One, margin, margin);

        var text = AddText(frame, "(text)", node);
        (text.Align, text.HasMarkup, text.MaxLines, text.SmallestFit) = (TextAlign.Left, false, 1, 1);
        // Held at the left edge and as high as the frame, the text grows to the right only.
        text.Rect.Pivot = new Vector2(0, 0.5f);
        text.Rect.Stretch(Vector2.Zero, new Vector2(0, 1));
        text.Rect.FitsWidth = true; // it may be longer than the frame
        // The hint fills the frame and takes the text's colour at half opacity.
        var hint = AddText(frame, "(hint)", node);
        (hint.Align, hint.Colour) = (TextAlign.Left, text.Colour with { W = 0.5f });
        // The caret hangs below the text, so it moves along when the text is shifted.
        var caret = AddImage(text.GameObject, "(caret)", null);
        caret.Rect.Stretch(new Vector2(0, 0.5f), new Vector2(0, 0.5f));
        // A font size of 30 gives a caret 36 high.
        caret.Rect.WrittenSize = new Vector2(3, text.FontSize * 1.2f);
        caret.Enabled = false;
        field.SetParts(text, hint, caret.Rect);
    }

    protected override void Apply(GameObject item, ContentNode node)
    {
        var field = item.GetComponent<TextField>()!;
        field.Limit = node.Get("limit", field.Limit);
        if (node.Text("hint") is { } hint)
            field.Hint = hint;
        // An element without inner text leaves the value as it is and does not empty it.
        if (node.Inner is { Length: > 0 } inner)
            field.Value = inner;
        base.Apply(item, node);
    }
}
