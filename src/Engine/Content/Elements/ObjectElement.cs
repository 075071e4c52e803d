using Engine.Scenes;

namespace Engine.Content;

/// <summary>An element that makes an object. Elements of the interface and others derive from it.</summary>
[Element("object")]
public class ObjectElement : ContentElement
{
    /// <summary>The new object with the components that the element stands for.</summary>
    protected virtual GameObject Create(ContentNode node) => new();

    /// <summary>Takes over the attributes that are given and leaves the rest as it is:
    /// <c>use</c> and <c>in</c> call it again on a finished object.</summary>
    protected virtual void Apply(GameObject item, ContentNode node)
    {
        var place = item.Transform;
        place.LocalPosition = node.Get("at", place.LocalPosition) + node.Get("step", Vector3.Zero) * node.Repetition;
        if (node.TryGet("turn", out Vector3 angles))
            place.LocalAngles = angles;
        place.LocalScale = node.Get("scale", place.LocalScale);
    }

    /// <summary>A child element that only this element knows, such as the hole of a shade. True if it was dealt with.</summary>
    protected internal virtual bool ReadChild(GameObject item, ContentNode child) => false;

    /// <summary>Where a word of the game adds its component, if it belongs to a part of the element: a button's caption.</summary>
    protected internal virtual GameObject PartFor(GameObject item, string element) => item;

    internal static ObjectElement Plain { get; } = new();

    protected internal sealed override void Read(ContentNode node, GameObject? parent)
    {
        var item = Create(node);
        item.Element = this;
        Attach(item, parent, node);
        Change(item, node);
        node.ReadChildren(item);
    }

    /// <summary>Hangs a new object below its parent, or puts it at the top of the file.</summary>
    internal static void Attach(GameObject item, GameObject? parent, ContentNode node)
    {
        if (parent is null)
            node.Reading.AddRoot(item);
        else
            item.Transform.Link(parent.Transform);
    }

    /// <summary>Applies all attributes: those of every object, the element's own and the game's words.</summary>
    internal void Change(GameObject item, ContentNode node, bool isRenamed = true)
    {
        if (node.Text("name") is { } name && isRenamed)
            node.Reading.GiveName(item, name, node);
        item.Tag = node.Text("tag") ?? item.Tag;
        if (node.Text("layer") is { } layer)
            SetLayer(item, layer, node);
        if (node.TryGet("template", out bool isTemplate) && isTemplate)
        {
            item.IsClosed = true;
            item.SetActive(false);
        }
        if (node.TryGet("off", out bool isOff))
            item.SetActive(!isOff);
        Apply(item, node);
        node.Reading.ApplyWords(item, node);
    }

    private static void SetLayer(GameObject item, string text, ContentNode node)
    {
        if (Layers.Number(text) is { } named)
            item.Layer = named;
        else if (int.TryParse(text, out var number) && number is >= 0 and < 32)
            item.Layer = number;
        else
            node.Report($"layer: there is no layer '{text}'");
    }
}
