using Engine.Scenes;
using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>
/// The sun's shadow map. What stands still is drawn into a map of its own, which is kept;
/// each frame only what moves is drawn over a copy of it.
/// </summary>
internal sealed class SunShadow(GL gl, CardStore card, BatchPainter painter) : IDisposable
{
    /// <summary>Metres across; smaller places get a finer map.</summary>
    private const float WidestReach = 56;
    private const float NarrowestReach = 16;

    /// <summary>How far the eye may go from the middle of the map before it is drawn anew, as a share of its width.</summary>
    private const float Slack = 0.2f;

    /// <summary>Triangles at rest that may be drawn each frame before they are taken into the kept map.</summary>
    private const int MostResting = 1500;

    private readonly ViewBatches _batches = new(card);
    private readonly List<Renderer> _moving = [];
    private readonly List<(int X, int Y, int Width, int Height)> _touched = [];
    private DepthMap? _standing;
    private DepthMap? _shown;
    private Matrix4x4 _toMap;
    private Vector3 _middle;
    private Quaternion _turn;
    private float _width;
    private int _kept;
    private int _keptSeen;
    private int _resting;
    private bool _isStale = true;
    private bool _isFresh = true;

    public uint Texture => _shown!.Texture;

    /// <summary>From the world to the map's coordinates.</summary>
    public Matrix4x4 ToMap => _toMap * Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0.5f);

    public float TexelSize => _width / _shown!.Size;

    /// <summary>Another scene: all that it holds is taken to stand until it moves.</summary>
    public void Forget() => _isStale = _isFresh = true;

    public void Draw(Camera camera, Light sun, int size, ref SceneBlock scene)
    {
        if (_shown?.Size != size)
            Resize(size);
        var casters = Watch(camera);
        var turn = sun.Transform.Rotation;
        if (_keptSeen != _kept || _resting > MostResting || turn != _turn || !Covers(camera, casters))
            _isStale = true;

        if (_isStale)
        {
            Aim(camera, turn, casters);
            DrawStanding(ref scene);
        }
        else
        {
            RestoreTouched();
        }
        DrawMoving(ref scene);
    }

    public void Dispose()
    {
        _standing?.Dispose();
        _shown?.Dispose();
    }

    private void Resize(int size)
    {
        Dispose();
        _standing = new DepthMap(gl, size);
        _shown = new DepthMap(gl, size);
        _isStale = true;
    }

    /// <summary>Notes who moved since the last frame, and returns the box around all that throws a shadow.</summary>
    private Box Watch(Camera camera)
    {
        _moving.Clear();
        _keptSeen = _resting = 0;
        var casters = Box.Empty;
        var all = Renderer.Active;
        for (var i = 0; i < all.Count; i++)
        {
            var renderer = (Renderer)all[i];
            if (!renderer.ThrowsShadow || !camera.Layers.Contains(renderer.GameObject.Layer))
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
            casters = casters.With(renderer.Bounds);
        }
        _isFresh = false;
        return casters;
    }

    private bool Covers(Camera camera, in Box casters)
    {
        var limit = _width * Slack;
        return Vector3.DistanceSquared(Focus(camera, casters), _middle) < limit * limit;
    }

    /// <summary>A small place is covered whole; in a large one the map goes with the eye.</summary>
    private static Vector3 Focus(Camera camera, in Box casters)
    {
        if (casters.IsEmpty)
            return camera.DrawnPosition;
        if (casters.Size.Length() <= WidestReach)
            return casters.Center;
        var ahead = camera.DrawnPosition + Vector3.Transform(Vector3.UnitZ, camera.DrawnRotation) * (WidestReach / 4);
        return casters.ClosestPoint(ahead);
    }

    private void Aim(Camera camera, Quaternion turn, in Box casters)
    {
        (_middle, _turn) = (Focus(camera, casters), turn);
        _width = casters.IsEmpty ? NarrowestReach : Math.Clamp(casters.Size.Length(), NarrowestReach, WidestReach);
        var view = Matrix4x4.CreateTranslation(-_middle) * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(turn));
        var seen = casters.Transformed(view);
        var (near, far) = casters.IsEmpty ? (-1, 1) : (seen.Min.Z - 1, seen.Max.Z + 1);
        _toMap = view * Matrix4x4.CreateScale(2 / _width, 2 / _width, 2 / (far - near))
            * Matrix4x4.CreateTranslation(0, 0, -(far + near) / (far - near));
    }

    private void DrawStanding(ref SceneBlock scene)
    {
        _batches.Begin(new Frustum(DepthFromZero), _middle, null);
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
            if (!renderer.Rest.IsKept || !renderer.ThrowsShadow)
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
        _shown!.Copy(_standing!, 0, 0, _shown.Size, _shown.Size);
        _isStale = false;
    }

    private void RestoreTouched()
    {
        foreach (var (x, y, width, height) in _touched)
            _shown!.Copy(_standing!, x, y, width, height);
        _touched.Clear();
    }

    private void DrawMoving(ref SceneBlock scene)
    {
        if (_moving.Count == 0)
            return;
        var frustum = new Frustum(DepthFromZero);
        _batches.Begin(frustum, _middle, null);
        foreach (var renderer in _moving)
        {
            var bounds = renderer.Bounds;
            if (!frustum.Touches(bounds))
                continue;
            renderer.AddTo(_batches);
            Touch(bounds);
        }
        Paint(_shown!, ref scene);
    }

    private void Touch(in Box bounds)
    {
        var seen = bounds.Transformed(_toMap);
        var size = _shown!.Size;
        var (left, low) = ((int)((seen.Min.X + 1) / 2 * size) - 1, (int)((seen.Min.Y + 1) / 2 * size) - 1);
        var (right, high) = ((int)((seen.Max.X + 1) / 2 * size) + 2, (int)((seen.Max.Y + 1) / 2 * size) + 2);
        (left, low) = (Math.Clamp(left, 0, size), Math.Clamp(low, 0, size));
        (right, high) = (Math.Clamp(right, 0, size), Math.Clamp(high, 0, size));
        if (right > left && high > low)
            _touched.Add((left, low, right - left, high - low));
    }

    private void Paint(DepthMap map, ref SceneBlock scene)
    {
        scene.ViewProjection = _toMap;
        painter.SetScene(scene);
        painter.Upload(_batches);
        map.Begin();
        gl.Enable(EnableCap.PolygonOffsetFill);
        gl.PolygonOffset(1.5f, 2);
        painter.DrawDepth(_batches.Solid);
        gl.Disable(EnableCap.PolygonOffsetFill);
        map.End();
    }

    /// <summary>The map's own depths run from −1 to 1, as the card wants them.</summary>
    private Matrix4x4 DepthFromZero => _toMap * Matrix4x4.CreateScale(1, 1, 0.5f) * Matrix4x4.CreateTranslation(0, 0, 0.5f);
}
