using Engine.Platform;
using Engine.Scenes;
using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>Draws what the scene's cameras see, one over the other. Systems that stand behind it draw over the finished world.</summary>
public sealed class PictureSystem : HostSystem
{
    /// <summary>Things out of view that are drawn once each frame all the same: the card takes a tenth of a second
    /// to learn a new surface, better while an enemy is being built than when he steps into the picture.</summary>
    private const int MostNewcomers = 4;

    /// <summary>Degrees a second from which on nobody sees single pixels.</summary>
    private const float QuickTurn = 30;

    private readonly GL _gl;
    private readonly CardStore _card;
    private readonly BatchPainter _painter;
    private readonly ViewBatches _batches;
    private readonly SunShadow _shadow;
    private readonly SkyPainter _sky;
    private readonly Rehearsal _rehearsal;
    private readonly TransparentPainter _transparent;
    private readonly CornerShade _corners;
    private readonly SeamPainter _seams;
    private readonly RenderTarget _target;
    private readonly LampSet _lamps = new();
    private readonly Cover _cover = new();
    private readonly List<Camera> _cameras = [];
    private SceneBlock _scene;
    private ScreenProfile? _profile;
    private bool _knowsQuads;
    private Quaternion _eyeBefore;

    internal PictureSystem(Window window, SceneSet scenes)
    {
        var gl = _gl = window.Gl;
        _card = new CardStore(gl);
        _painter = new BatchPainter(gl, _card);
        _batches = new ViewBatches(_card);
        _shadow = new SunShadow(gl, _card, _painter);
        _sky = new SkyPainter(gl);
        _rehearsal = new Rehearsal(gl, _painter);
        _transparent = new TransparentPainter(gl, _card, _painter);
        Stage = new StagePainter(gl, _card, _painter, _transparent);
        _corners = new CornerShade(gl);
        _seams = new SeamPainter(gl);
        _target = new RenderTarget(window);
        scenes.SceneLoaded += _ => _shadow.Forget();
        scenes.SceneLoaded += _seams.Add;
        scenes.SceneLoaded += _ => _target.Forget();
        scenes.SceneLoaded += _ => _rehearsal.Begin();
    }

    /// <summary>Called for each camera when its world is drawn, to add what light doesn't touch; the matrix leads from the world to the card.</summary>
    internal Action<Camera, Matrix4x4>? WorldDrawn { get; set; }

    /// <summary>For things that stand in windows.</summary>
    internal StagePainter Stage { get; }

    public override FrameWork Work => FrameWork.Drawing;

    public override int DrawCalls => _painter.Calls;

    /// <summary>Triangles that went into the last frame's world, shadows included.</summary>
    public int Triangles => _painter.Triangles;

    /// <summary>How many of them only made shadows.</summary>
    public int ShadowTriangles { get; private set; }

    /// <summary>Rows of the world's picture, which is stretched over the window.</summary>
    public int Rows => _target.Canvas.Height;

    public override void Draw()
    {
        _painter.Calls = _painter.Triangles = 0;
        GatherCameras();
        _seams.Clean();
        _target.Begin(Quality.Current, IsEyeTurning());
        if (_cameras.Count > 0)
            _cover.Look(_cameras[0]);
        _gl.Enable(EnableCap.DepthTest);
        _gl.Enable(EnableCap.CullFace);
        _gl.Disable(EnableCap.Blend);
        _gl.Disable(EnableCap.ScissorTest);
        _gl.DepthMask(true);
        _gl.DepthFunc(DepthFunction.Less);

        _lamps.Gather(ref _scene, _cameras.Count > 0 ? _cameras[0].DrawnPosition : default);
        var hasShadows = _cameras.Count > 0 && _lamps.Sun is { MakesShadows: true } && Quality.Current.ShadowSize > 0;
        SceneLight.Write(ref _scene, Look.Current, _lamps.Sun);
        if (hasShadows)
            DrawShadows(_cameras[0]);
        else if (_lamps.Sun is { MakesShadows: true } sun)
            _scene.SunColour *= sun.ShareWithoutShadows;
        ShadowTriangles = _painter.Triangles;

        _target.Canvas.Bind();
        if (_cameras.Count == 0)
            Clear(Vector4.UnitW);
        foreach (var camera in _cameras)
            Draw(camera, hasShadows ? SurfaceFeatures.Shadows : SurfaceFeatures.None);
        _target.End();
        _card.Clean();
    }

    public override void Dispose()
    {
        _target.Dispose();
        _seams.Dispose();
        _corners.Dispose();
        _transparent.Dispose();
        _sky.Dispose();
        _shadow.Dispose();
        _painter.Dispose();
        _card.Dispose();
        base.Dispose();
    }

    private void GatherCameras()
    {
        _cameras.Clear();
        var all = Camera.All;
        for (var i = 0; i < all.Count; i++)
        {
            if (all[i] is not Camera { Enabled: true, IsDoomed: false, IsOfCanvas: false } camera)
                continue;
            var place = _cameras.Count;
            while (place > 0 && _cameras[place - 1].Order > camera.Order)
                place--;
            _cameras.Insert(place, camera);
        }
    }

    private bool IsEyeTurning()
    {
        var now = _cameras.Count > 0 ? _cameras[0].DrawnRotation : _eyeBefore;
        var turned = 2 * MathF.Acos(Math.Min(1, Math.Abs(Quaternion.Dot(now, _eyeBefore)))) / Turn.ToRadians;
        _eyeBefore = now;
        return turned > QuickTurn * Time.RealDelta;
    }

    private void DrawShadows(Camera camera)
    {
        _shadow.Draw(camera, _cover, _lamps.Sun!, Quality.Current.ShadowSize, ref _scene);
        _scene.SunMap = _shadow.ToMap;
        _scene.SunDirection.W = _shadow.TexelSize;
        _scene.SunColour.W = _shadow.LeastSpread;
    }

    /// <summary>For each camera anew: texts in the world, which follow a camera's picture, bind their own pages there.</summary>
    private void BindShadows()
    {
        _gl.ActiveTexture(TextureUnit.Texture0 + SurfaceProgram.ShadowUnit);
        _gl.BindTexture(TextureTarget.Texture2D, _shadow.Texture);
        _gl.ActiveTexture(TextureUnit.Texture0 + SurfaceProgram.FirstTextureUnit);
    }

    private void Draw(Camera camera, SurfaceFeatures features)
    {
        var view = camera.View;
        var projection = camera.Projection(camera.Aspect);
        _batches.Begin(new Frustum(view * projection), camera.DrawnPosition, _lamps, camera.DrawnRotation);
        _batches.PixelSize = 2 / (projection.M22 * _target.Canvas.Height);
        _batches.Cover = camera == _cameras[0] ? _cover : null;
        _batches.Daylight = SceneLight.OnDust(_scene);
        var newcomers = MostNewcomers;
        var all = Renderer.Active;
        for (var i = 0; i < all.Count; i++)
        {
            var renderer = (Renderer)all[i];
            if (!renderer.Enabled || renderer.IsDoomed || renderer.IsOnStage || !camera.Layers.Contains(renderer.GameObject.Layer))
                continue;
            var bounds = renderer.Bounds;
            var isSeen = _batches.Sees(bounds) && renderer.IsWithinReach(camera.DrawnPosition, bounds);
            if (!isSeen && (renderer.WasDrawn || newcomers-- <= 0))
                continue;
            renderer.WasDrawn = true;
            renderer.AddTo(_batches);
        }
        if (!_knowsQuads)
            PrepareQuads();
        _batches.Sort();

        _scene.ViewProjection = view * projection * DepthsOfCard;
        _scene.Eye = new Vector4(camera.DrawnPosition, -projection.M43);
        SceneLight.Grade(ref _scene, ProfileOf(camera), CameraFilter.Present);
        if (_scene.Vignette.X > 0)
            features |= SurfaceFeatures.Vignette;
        _painter.SetScene(_scene);

        ClearFor(camera);
        _painter.Upload(_batches);
        if (features.HasFlag(SurfaceFeatures.Shadows))
            BindShadows();
        _rehearsal.Draw(_batches, features);
        _painter.Draw(_batches.Rigid, features);
        if (Quality.Current.HasSeams && camera.Clear is (CameraClear.Sky or CameraClear.Colour))
            _seams.Draw(_batches); // before the sky, which covers what of them lies on nothing
        var hasCornerShade = camera == _cameras[0] && Quality.Current.HasCornerShade;
        if (!hasCornerShade)
            DrawSky(camera, features);
        _painter.Draw(_batches.Figures, features);
        if (hasCornerShade)
        {
            _corners.Draw(_target.Canvas, projection);
            DrawSky(camera, features); // only now, or things would darken the sky beside them
        }
        _transparent.Draw(_batches, features, _target.Canvas);
        WorldDrawn?.Invoke(camera, _scene.ViewProjection);
    }

    private void DrawSky(Camera camera, SurfaceFeatures features)
    {
        if (camera.Clear == CameraClear.Sky)
            _sky.Draw(Look.Current, features.HasFlag(SurfaceFeatures.Vignette));
    }

    /// <summary>The first shot must not wait until the card has learned how to draw its flash.
    /// To the software driver pictures whose sides aren't powers of two need a program of their own.</summary>
    private void PrepareQuads()
    {
        _knowsQuads = true;
        foreach (var picture in (ReadOnlySpan<Texture?>)[null, new Texture("odd", 3, 3, new byte[36])])
            foreach (var adds in (ReadOnlySpan<bool>)[false, true])
                foreach (var kind in Enum.GetValues<QuadKind>())
                    _batches.Quads.Add(picture, adds, kind).Clear();
    }

    /// <summary>What is drawn over another camera's picture, such as the player's hands, shares its grading.</summary>
    private ScreenProfile? ProfileOf(Camera camera)
    {
        var isOverAnother = camera.Clear is CameraClear.Depth or CameraClear.Nothing;
        return _profile = camera.Profile ?? (isOverAnother ? _profile : null);
    }

    private void ClearFor(Camera camera)
    {
        if (camera.Clear == CameraClear.Colour)
            Clear(camera.Colour);
        else if (camera.Clear != CameraClear.Nothing)
            _gl.Clear(ClearBufferMask.DepthBufferBit); // the sky fills the rest later
    }

    private void Clear(Vector4 colour)
    {
        _gl.ClearColor(colour.X, colour.Y, colour.Z, colour.W);
        _gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
    }

    /// <summary>Cameras give depths from 0 to 1, the card wants −1 to 1.</summary>
    internal static readonly Matrix4x4 DepthsOfCard = Matrix4x4.CreateScale(1, 1, 2) with { M43 = -1 };
}
