using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>Draws what a view has gathered of faded things, particles, lines and sprites, over its solid ones.</summary>
internal sealed class TransparentPainter(GL gl, CardStore card, BatchPainter painter) : IDisposable
{
    private readonly QuadPainter _quads = new(gl, card);

    /// <param name="world">The canvas with the solid things, if clouds are to thin out where they touch them.</param>
    public void Draw(ViewBatches view, SurfaceFeatures features, CardCanvas? world = null)
    {
        if (view.Transparent.Count + view.Quads.Used.Count == 0)
            return;
        gl.Enable(EnableCap.Blend);
        foreach (var batch in view.Transparent)
            DrawFaded(batch, features);
        gl.DepthMask(false);
        gl.Disable(EnableCap.CullFace);
        if (view.Quads.Used.Exists(static batch => batch.Kind == QuadKind.Cloud))
            world?.BindDepths(QuadPainter.DepthUnit);
        foreach (var batch in view.Quads.Used)
            _quads.Draw(batch, world is not null);
        painter.Calls += view.Quads.Used.Count;
        gl.Enable(EnableCap.CullFace);
        gl.DepthMask(true);
        gl.Disable(EnableCap.Blend);
    }

    public void Dispose() => _quads.Dispose();

    private void DrawFaded(MeshBatch batch, SurfaceFeatures features)
    {
        var isWater = batch.Shader.Source.IsWater;
        if (isWater)
            painter.SetFading(true);
        else
            painter.BeginFaded(batch, batch.IsFigure);
        gl.DepthMask(!isWater);
        painter.Draw(batch, features);
        gl.DepthMask(true);
        gl.DepthFunc(DepthFunction.Less);
    }
}
