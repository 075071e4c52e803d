using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>Draws overlays into every picture.</summary>
internal sealed class OverlayRenderer : Renderer
{
    private readonly Sketch _sketch = new();

    public IReadOnlyList<Overlay> Overlays { get; set; } = [];

    /// <summary>Always in view.</summary>
    public override Box LocalBounds => new(new Vector3(-1e4f), new Vector3(1e4f));

    internal override void AddTo(ViewBatches view)
    {
        _sketch.Begin(view);
        foreach (var overlay in Overlays)
            overlay.Draw(_sketch);
    }
}
