using Engine.Content;
using Engine.Scenes;

namespace Engine.Interface;

[Element("image")]
internal class ImageElement : RectElement
{
    protected override void AddComponents(GameObject item, ContentNode node) => item.AddComponent<Image>();

    protected override void Apply(GameObject item, ContentNode node)
    {
        var image = item.GetComponent<Image>()!;
        image.Atlas = node.Get("atlas", image.Atlas);
        if (node.Text("sprite") is { } sprite)
            image.Sprite = Find(sprite, image.Atlas, node);
        image.Colour = node.Get("colour", image.Colour);
        image.KeepsProportions = node.Get("keep", image.KeepsProportions);
        image.Covers = node.Get("cover", image.Covers);
        image.Fill = node.Get("fill", image.Fill);
        image.FillAmount = node.Get("amount", image.FillAmount);
        image.Material = node.Get("material", image.Material);
        base.Apply(item, node);
    }

    public static Sprite? Find(string name, SpriteAtlas? atlas, ContentNode node)
    {
        if (name.Length == 0)
            return null;
        if (node.Content.Sprites.Find(name, atlas?.Name ?? "") is { } sprite)
            return sprite;
        node.Report($"there is no sprite '{name}'");
        return MissingPicture.Named(name);
    }

    /// <summary>The sprite that an attribute names, for the parts of a control.</summary>
    protected static Sprite? FindPart(string attribute, ContentNode node) => node.Text(attribute) is { } name ? Find(name, null, node) : null;
}

/// <summary>A box with a picture that takes touches.</summary>
[Element("panel")]
internal sealed class PanelElement : ImageElement
{
    protected override void AddComponents(GameObject item, ContentNode node) => item.AddComponent<Image>().TakesTouches = true;
}

/// <summary>Dims all behind it and takes touches.</summary>
[Element("shade")]
internal sealed class ShadeElement : ImageElement
{
    protected override void AddComponents(GameObject item, ContentNode node)
    {
        item.AddComponent<Shade>().TakesTouches = true;
        Fill(item.Rect);
    }
}

/// <summary>The opening in the shade around it.</summary>
[Element("hole")]
internal sealed class HoleElement : ImageElement
{
    protected override void AddComponents(GameObject item, ContentNode node) => item.AddComponent<Hole>();
}

/// <summary>Shows the things below it in a light of its own.</summary>
[Element("model")]
internal sealed class ModelElement : RectElement
{
    protected override void AddComponents(GameObject item, ContentNode node) => item.AddComponent<ModelView>();
}

/// <summary>An unseen area for pointers.</summary>
[Element("touch")]
internal sealed class TouchElement : RectElement
{
    protected override void AddComponents(GameObject item, ContentNode node) => item.AddComponent<TouchArea>();
}

/// <summary>Cuts its children, also for touches.</summary>
[Element("clip")]
internal sealed class ClipElement : RectElement
{
    protected override void AddComponents(GameObject item, ContentNode node) => item.AddComponent<Cutout>();
}
