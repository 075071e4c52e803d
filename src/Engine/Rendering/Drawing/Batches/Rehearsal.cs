using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>
/// Draws once, unseen, what a fight can bring: the first call with a program takes the software driver up to 0.2 s, and a card some time, too.
/// So a scene's first picture has all of them, while its load still hides it, and not the first enemy who steps under a lamp, fades or burns away.
/// </summary>
internal sealed class Rehearsal(GL gl, BatchPainter painter)
{
    /// <summary>What reads its colours from a table comes first: the software driver takes figures that were drawn before it for others.</summary>
    private static readonly string[] InFights = ["figure", "solid", "dissolve", "fade", "ice", "beyond"];
    private static readonly SurfaceFeatures[] Forms = [SurfaceFeatures.None, SurfaceFeatures.Lamps, SurfaceFeatures.Figure, SurfaceFeatures.Figure | SurfaceFeatures.Lamps];

    private static readonly string[] InWindows = ["figure", "solid"];
    private static readonly SurfaceFeatures[] FormsInWindows = [SurfaceFeatures.None, SurfaceFeatures.Figure];

    private readonly HashSet<SurfaceFeatures> _known = [];
    private readonly Texture _picture = new("picture", 2, 2, new byte[16]);

    /// <summary>Between the upload of a view and its drawing.</summary>
    public void Draw(ViewBatches view, SurfaceFeatures features)
    {
        if (view.Solid.Count == 0 || !_known.Add(features))
            return;
        var mesh = view.Solid[0].Mesh;
        gl.DrawUnseen(() =>
        {
            foreach (var shader in InFights)
                Draw(Example(mesh, shader), Forms, features);
            if (_known.Count > 1)
                return;
            DrawShadow(Example(mesh, "solid"));
            foreach (var shader in InWindows)
                Draw(Example(mesh, shader), FormsInWindows, SurfaceFeatures.None);
        });
    }

    private void Draw(MeshBatch batch, SurfaceFeatures[] forms, SurfaceFeatures features)
    {
        if (batch.Shader.Source.IsTransparent)
            foreach (var isFigure in (ReadOnlySpan<bool>)[false, true])
                painter.BeginFaded(batch, isFigure);
        foreach (var form in forms)
            painter.DrawAs(batch, features | form);
        painter.SetFading(false);
    }

    /// <summary>A figure's, as into the sun's map.</summary>
    private void DrawShadow(MeshBatch batch)
    {
        gl.Enable(EnableCap.DepthClamp);
        painter.DrawDepth(batch, isFigure: true);
        gl.Disable(EnableCap.DepthClamp);
    }

    /// <summary>Its pixels read pictures, its corners tables of colours: to the software driver a program with another kind of texture is another program.</summary>
    private MeshBatch Example(GpuMesh mesh, string shader)
    {
        var material = new Material(Shader.Find(shader)!);
        foreach (var property in material.Shader.Properties)
            if (material.Shader.Source.Pixel.Contains(property.Name))
                material.SetTexture(property.Name, _picture);
        var batch = new MeshBatch(mesh, mesh.Mesh.Parts[0], material);
        batch.Begin(0);
        batch.Add(0, 0, hasLamps: false);
        return batch;
    }
}
