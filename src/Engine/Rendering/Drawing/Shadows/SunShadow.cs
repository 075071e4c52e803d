using Engine.Scenes;
using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>
/// The sun's shadow map. What stands still is drawn into a map of its own, which is kept;
/// each frame only what moves is drawn over a copy of it.
/// </summary>
internal sealed class SunShadow(GL gl, CardStore card, BatchPainter painter) : IDisposable
{
    /// <summary>Metres across. Most places are smaller: their map is finer, and never drawn anew, at which shadows jump.</summary>
    private const float WidestReach = 63;

    /// <summary>Metres from the eye; what is parked out of sight doesn't stretch the map.</summary>
    private const float Far = 2 * WidestReach;

    /// <summary>Metres from the eye to the middle of what is covered in a large place. Further on, each turn of the head would draw the map anew.</summary>
    private const float Ahead = 9;

    /// <summary>How far the eye may go from the middle of the map before it is drawn anew, as a share of that.</summary>
    private const float Slack = 0.2f;

    /// <summary>Triangles at rest that may be drawn each frame before they are taken into the kept map.</summary>
    private const int MostResting = 1500;

    /// <summary>Metres after which a shadow ends: under a low sun it never would, and nobody sees so far away whom it belongs to.</summary>
    private const float LongestShadow = 30;

    /// <summary>Metres by which ground may differ without shading itself.</summary>
    private const float Evenness = 0.02f;

    private readonly ViewBatches _batches = new(card);
    private readonly List<Renderer> _moving = [];
    private readonly List<MapArea> _touched = [];
    private DepthMap? _standing;
    private DepthMap? _shown;
    private SoftMap? _soft;
    private Matrix4x4 _toMap;
    private Vector3 _middle;
    private Quaternion _turn;
    private float _width;
    private float _depth;
    private float _ground;
    private int _kept;
    private int _keptSeen;
    private int _resting;
    private bool _isStale = true;
    private bool _isFresh = true;

    public uint Texture => _soft!.Texture;

    /// <summary>From the world to the map's coordinates.</summary>
    public Matrix4x4 ToMap => _toMap * Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0.5f);

    public float TexelSize => _width / _shown!.Size;

    /// <summary>The least spread of depths that counts, squared: flat ground must not shade itself.</summary>
    public float LeastSpread => Evenness / _depth * (Evenness / _depth);

    /// <summary>Another scene: all that it holds is taken to stand until it moves.</summary>
    public void Forget() => _isStale = _isFresh = true;

    public void Draw(Camera camera, Cover cover, Light sun, int size, ref SceneBlock scene)
    {
        if (_shown?.Size != size)
            Resize(size);
        var casters = Watch(camera);
        _ground = casters.Min.Y - 1;
        var turn = sun.Transform.Rotation;
        if (_keptSeen != _kept || _resting > MostResting || turn != _turn || !Covers(camera, casters))
            _isStale = true;

        if (_isStale)
        {
            Aim(camera, turn, casters);
            DrawStanding(camera, ref scene);
        }
        else
        {
            RestoreTouched();
        }
        DrawMoving(new Frustum(camera.View * camera.Projection(camera.Aspect)), cover, ref scene);
        _soft!.Soften(_shown!);
    }

    public void Dispose()
    {
        _standing?.Dispose();
        _shown?.Dispose();
        _soft?.Dispose();
    }

    private void Resize(int size)
    {
        Dispose();
        _standing = new DepthMap(gl, size);
        _shown = new DepthMap(gl, size);
        _soft = new SoftMap(gl, size);
        _isStale = true;
    }

    /// <summary>Notes who moved since the last frame, and returns the box around all that throws a shadow near the eye.</summary>
    private Box Watch(Camera camera)
    {
        _moving.Clear();
        _keptSeen = _resting = 0;
        var casters = Box.Empty;
        var all = Renderer.Active;
        for (var i = 0; i < all.Count; i++)
        {
            var renderer = (Renderer)all[i];
            if (!IsCaster(renderer, camera))
                continue;
            var rest = renderer.Rest;
            rest.Watch(renderer, _isFresh);
            if (rest.IsKept)
            {
                _keptSeen++;
                _isStale |= !rest.IsStill;
            }
            else
            {
                _moving.Add(renderer);
                if (rest.IsAtRest)
                    _resting += renderer.TriangleCount;
            }
            var bounds = renderer.Bounds;
            if (Vector3.DistanceSquared(bounds.ClosestPoint(camera.DrawnPosition), camera.DrawnPosition) < Far * Far)
                casters = casters.With(bounds);
        }
        _isFresh = false;
        return casters;
    }

    private static bool IsCaster(Renderer renderer, Camera camera) => renderer.ThrowsShadow && camera.Layers.Contains(renderer.GameObject.Layer);

    /// <summary>Whether the map still fits. Heights don't count: what falls out of the world must not draw it anew.</summary>
    private bool Covers(Camera camera, in Box casters)
    {
        const float Limit = WidestReach * Slack;
        var gone = Focus(camera, casters) - _middle;
        return gone.X * gone.X + gone.Z * gone.Z < Limit * Limit;
    }

    /// <summary>A small place is covered whole; in a large one the map goes with the eye.</summary>
    private static Vector3 Focus(Camera camera, in Box casters)
    {
        if (casters.IsEmpty)
            return camera.DrawnPosition;
        if (Math.Max(casters.Size.X, casters.Size.Z) <= WidestReach)
            return casters.Center;
        var ahead = camera.DrawnPosition + Vector3.Transform(Vector3.UnitZ, camera.DrawnRotation) * Ahead;
        return casters.ClosestPoint(ahead);
    }

    /// <summary>Fits the map closely around what it covers: under a low sun that is wide but not high.</summary>
    private void Aim(Camera camera, Quaternion turn, in Box casters)
    {
        (_middle, _turn) = (Focus(camera, casters), turn);
        var reach = new Vector3(WidestReach / 2, 1000, WidestReach / 2);
        var covered = casters.IsEmpty ? Box.Around(_middle, Vector3.One)
            : new Box(Vector3.Max(casters.Min, _middle - reach), Vector3.Min(casters.Max, _middle + reach));

        var view = Matrix4x4.CreateTranslation(-_middle) * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(turn));
        var seen = covered.Transformed(view);
        var depths = casters.IsEmpty ? seen : casters.Transformed(view);
        var size = seen.Size with { Z = depths.Size.Z } + Vector3.One;
        var middle = seen.Center with { Z = depths.Center.Z };
        _toMap = view * Matrix4x4.CreateTranslation(-middle) * Matrix4x4.CreateScale(new Vector3(2) / size);
        (_width, _depth) = (Math.Max(size.X, size.Y), size.Z);
    }

    private void DrawStanding(Camera camera, ref SceneBlock scene)
    {
        _batches.Begin(Covered, _middle, null);
        _kept = 0;
        for (var i = _moving.Count - 1; i >= 0; i--)
            if (_moving[i].Rest.IsAtRest)
            {
                _moving[i].Rest.IsKept = true;
                _moving.RemoveAt(i);
            }
        var all = Renderer.Active;
        for (var i = 0; i < all.Count; i++)
        {
            var renderer = (Renderer)all[i];
            if (!renderer.Rest.IsKept || !IsCaster(renderer, camera))
                continue;
            if (!renderer.Rest.IsStill)
            {
                renderer.Rest.IsKept = false;
                _moving.Add(renderer);
                continue;
            }
            _kept++;
            renderer.AddTo(_batches);
        }

        _standing!.Clear();
        Paint(_standing, ref scene);
        _touched.Clear();
        var whole = new MapArea(0, 0, _standing.Size, _standing.Size);
        _shown!.Copy(_standing, whole);
        _soft!.Touch(whole);
        _isStale = false;
    }

    private void RestoreTouched()
    {
        foreach (var area in _touched)
        {
            _shown!.Copy(_standing!, area);
            _soft!.Touch(area);
        }
        _touched.Clear();
    }

    /// <summary>Only what darkens something in the picture.</summary>
    private void DrawMoving(in Frustum seen, Cover cover, ref SceneBlock scene)
    {
        if (_moving.Count == 0)
            return;
        var frustum = Covered;
        _batches.Begin(frustum, _middle, null);
        foreach (var renderer in _moving)
        {
            var bounds = renderer.Bounds;
            var darkened = WithShadow(bounds);
            if (!frustum.Touches(bounds) || !seen.Touches(darkened) || cover.Hides(darkened))
                continue;
            renderer.AddTo(_batches);
            Touch(bounds);
        }
        Paint(_shown!, ref scene);
    }

    private Box WithShadow(in Box bounds)
    {
        var light = Vector3.Transform(Vector3.UnitZ, _turn);
        var way = 1 / Math.Max(0.01f, -light.Y); // for each metre above the ground
        var fall = light * Math.Min((bounds.Min.Y - _ground) * way + LongestShadow, (bounds.Max.Y - _ground) * way);
        return bounds.With(bounds.Min + fall).With(bounds.Max + fall);
    }

    private void Touch(in Box bounds)
    {
        var seen = bounds.Transformed(_toMap);
        var size = _shown!.Size;
        var area = new MapArea((int)((seen.Min.X + 1) / 2 * size) - 1, (int)((seen.Min.Y + 1) / 2 * size) - 1,
            (int)((seen.Max.X + 1) / 2 * size) + 2, (int)((seen.Max.Y + 1) / 2 * size) + 2).Within(size);
        if (area.IsEmpty)
            return;
        _touched.Add(area);
        _soft!.Touch(area);
    }

    private void Paint(DepthMap map, ref SceneBlock scene)
    {
        scene.ViewProjection = _toMap;
        painter.SetScene(scene);
        painter.Upload(_batches);
        map.Begin();
        gl.Enable(EnableCap.DepthClamp);
        gl.Enable(EnableCap.PolygonOffsetFill);
        gl.PolygonOffset(1.5f, 2);
        painter.DrawDepth(_batches.Solid);
        gl.Disable(EnableCap.PolygonOffsetFill);
        gl.Disable(EnableCap.DepthClamp);
        map.End();
    }

    /// <summary>Also what lies nearer to the sun than the map begins throws its shadow into it.</summary>
    private Frustum Covered => new(_toMap * Matrix4x4.CreateScale(1, 1, 0.001f) * Matrix4x4.CreateTranslation(0, 0, 0.5f));
}
