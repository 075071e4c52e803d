using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>Draws a rigid model: a piece of a place, a part of a weapon, a door leaf.</summary>
public sealed class ModelRenderer : Renderer
{
    public override Box LocalBounds => Box.Empty;
}
