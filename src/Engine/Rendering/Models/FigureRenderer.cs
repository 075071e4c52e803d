using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>Draws a whole figure, whose corners follow the joints below its object.</summary>
public sealed class FigureRenderer : Renderer
{
    public override Box LocalBounds => Box.Empty;
}
