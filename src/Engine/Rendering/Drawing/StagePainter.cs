using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>Draws things that stand in a window instead of the world, in a light of their own and without fog.</summary>
internal sealed class StagePainter(GL gl, CardStore card, BatchPainter painter, TransparentPainter transparent)
{
    private readonly ViewBatches _batches = new(card);
    private readonly LampSet _noLamps = new();
    private SceneBlock _scene = new()
    {
        Grading = Matrix4x4.Identity,
        SunDirection = new Vector4(Vector3.Normalize(new(-0.4f, 0.8f, -0.6f)), 0),
        SunColour = new Vector4(1.9f, 1.75f, 1.5f, 0),
        AmbientUp = new Vector4(0.75f, 0.78f, 0.85f, 1),
        AmbientSide = new Vector4(0.55f, 0.56f, 0.6f, 1),
        AmbientDown = new Vector4(0.3f, 0.28f, 0.28f, 1),
        Fog = Vector4.UnitZ,
    };

    /// <summary>Fills a canvas with the given things; the matrix leads from the world to it, with depths from 0 to 1.</summary>
    public void Draw(List<Renderer> things, in Matrix4x4 toCanvas, Vector3 eye, CardCanvas canvas)
    {
        _batches.Begin(new Frustum(toCanvas), eye, _noLamps);
        _batches.Daylight = SceneLight.OnDust(_scene);
        foreach (var thing in things)
            if (thing is { Enabled: true, IsDoomed: false } && _batches.Sees(thing.Bounds))
                thing.AddTo(_batches);
        _batches.Sort();

        canvas.Bind();
        gl.Enable(EnableCap.DepthTest);
        gl.ClearColor(0, 0, 0, 0);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
        _scene.ViewProjection = toCanvas * PictureSystem.DepthsOfCard;
        _scene.Eye = new Vector4(eye, 1);
        painter.SetScene(_scene);
        painter.Upload(_batches);
        painter.Draw(_batches.Solid, SurfaceFeatures.None);
        transparent.Draw(_batches, SurfaceFeatures.None);
    }
}
