using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>
/// Draws once, unseen, what a fight can bring: the first call with a program takes the software driver up to 0.2 s, and a card some time, too.
/// So a scene's first picture has all of them, while its load still hides it, and not the first enemy who steps under a lamp, fades or burns away.
/// </summary>
internal sealed class Rehearsal(GL gl, BatchPainter painter)
{
    /// <summary>Views after a load that its cover surely hides.</summary>
    private const int Hidden = 8;

    /// <summary>Those that read colours from a table come first: the software driver wouldn't know figures again that it drew before them.</summary>
    private static readonly string[] InFights = ["figure", "solid", "dissolve", "fade", "ice", "beyond"];
    private static readonly SurfaceFeatures[] Forms = [SurfaceFeatures.None, SurfaceFeatures.Lamps, SurfaceFeatures.Figure, SurfaceFeatures.Figure | SurfaceFeatures.Lamps];

    private static readonly string[] Usual = ["figure", "solid"];
    private static readonly SurfaceFeatures[] FormsInWindows = [SurfaceFeatures.None, SurfaceFeatures.Figure];

    private readonly HashSet<(SurfaceFeatures Features, bool IsWhole)> _known = [];
    private int _views;
    private readonly Texture _picture = new("picture", 2, 2, new byte[16]);

    /// <summary>From now on a load hides the pictures.</summary>
    public void Begin() => _views = 0;

    /// <summary>Between the upload of a view and its drawing. A sun or a setting can also change how all surfaces are drawn while somebody plays:
    /// then it is only what each place shows, for the whole would halt the picture for up to 2.5 s.</summary>
    public void Draw(ViewBatches view, SurfaceFeatures features)
    {
        if (view.Solid.IsEmpty)
            return;
        var (isFirst, isHidden) = (_known.Count == 0, _views++ < Hidden);
        if (_known.Contains((features, true)) || !_known.Add((features, isHidden)))
            return;
        var mesh = view.Solid[0].Mesh;
        gl.DrawUnseen(() =>
        {
            foreach (var shader in isHidden ? InFights : Usual)
                Draw(Example(mesh, shader), Forms, features);
            if (!isFirst)
                return;
            DrawShadow(Example(mesh, "solid"));
            foreach (var shader in Usual)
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

    /// <summary>Draws a figure's shadow, as into the sun's map.</summary>
    private void DrawShadow(MeshBatch batch)
    {
        gl.Enable(EnableCap.DepthClamp);
        painter.DrawDepth(batch, isFigure: true);
        gl.Disable(EnableCap.DepthClamp);
    }

    /// <summary>Has pictures for its pixels and tables of colours for its corners, as in a fight: the software driver compiles anew for other textures.</summary>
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
