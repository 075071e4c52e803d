using Engine.Scenes;

namespace Engine.Content;

/// <summary>Places a copy of a prefab, or what another source makes; its attributes override those of the copied root.</summary>
[Element("use")]
internal sealed class UseElement : ContentElement
{
    protected internal override void Read(ContentNode node, GameObject? parent)
    {
        if (Make(node) is not { } item)
            return;
        item.IsClosed = true;
        ObjectElement.Attach(item, parent, node);
        (item.Element ?? ObjectElement.Plain).Change(item, node);
        node.ReadChildren(item);
    }

    private static GameObject? Make(ContentNode node)
    {
        if (node.Text("prefab") is { } path)
        {
            if (node.Content.PrefabForCopy(path, out var isInsideItself) is { } prefab)
                return Copier.CopyDetached(prefab);
            node.Report(isInsideItself ? $"the prefab '{path}' contains itself" : $"there is no prefab '{path}'");
            return null;
        }
        foreach (var attribute in ContentClasses.SourceNames)
            if (node.Text(attribute) is { } name)
                return ContentClasses.FindSource(attribute)!.Create(name, node);
        node.Report("<use> doesn't say what: it needs prefab or another source");
        return null;
    }
}
