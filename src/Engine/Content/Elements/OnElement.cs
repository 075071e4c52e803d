using Engine.Scenes;

namespace Engine.Content;

/// <summary>Binds an event of the element around it to an operation.</summary>
[Element("on")]
internal sealed class OnElement : ContentElement
{
    protected internal override void Read(ContentNode node, GameObject? parent)
    {
        if (parent is null)
            node.Report("<on> needs an element around it");
        else
            node.Reading.Later(() => EventBinding.Bind(node, parent));
    }
}
