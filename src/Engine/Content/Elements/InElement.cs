using Engine.Scenes;

namespace Engine.Content;

/// <summary>Reaches an object inside a copied prefab to change it.</summary>
[Element("in")]
internal sealed class InElement : ContentElement
{
    protected internal override void Read(ContentNode node, GameObject? parent)
    {
        var name = node.Text("name") ?? "";
        if (parent is null || ElementSearch.Inside(parent, name) is not { } item)
        {
            node.Report($"there is no '{name}' inside");
            return;
        }
        (item.Element ?? ObjectElement.Plain).Change(item, node, isRenamed: false);
        node.ReadChildren(item);
    }
}
