using Engine.Scenes;
using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>Fills what nothing covers with the look's sky.</summary>
internal sealed unsafe class SkyPainter : IDisposable
{
    private const int Segments = 32;

    /// <summary>Heights above the horizon in degrees, close where colours change fast.</summary>
    private static readonly float[] DomeRows = [-90, -10, -5, 0, 0.6f, 1.5f, 3, 5, 8, 12, 17, 24, 33, 45, 62, 90];

    /// <summary>Degrees from the middle of the sun; its disc ends between the second and the third.</summary>
    private static readonly float[] SunRings = [0, 2.2f, 2.3f, 3, 4.5f, 7, 10, 15, 21, 30];

    private readonly GL _gl;
    private readonly uint _array;
    private readonly uint _corners;
    private readonly uint _indices;
    private readonly SkyProgram[] _programs;
    private readonly int _domeCount;
    private readonly int _sunCount;

    public SkyPainter(GL gl)
    {
        _gl = gl;
        _programs = [Build(""), Build("#define VIGNETTE\n")];

        var corners = new List<Vector3>();
        var indices = new List<ushort>();
        AddRings(DomeRows, Turn.ToRadians, 0, corners, indices);
        _domeCount = indices.Count;
        AddRings(SunRings, 1, 1, corners, indices);
        _sunCount = indices.Count - _domeCount;

        _array = gl.GenVertexArray();
        gl.BindVertexArray(_array);
        _corners = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, _corners);
        gl.BufferData<Vector3>(BufferTargetARB.ArrayBuffer, corners.ToArray(), BufferUsageARB.StaticDraw);
        _indices = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _indices);
        gl.BufferData<ushort>(BufferTargetARB.ElementArrayBuffer, indices.ToArray(), BufferUsageARB.StaticDraw);
        gl.VertexAttribPointer(0, 3, VertexAttribPointerType.Float, false, (uint)sizeof(Vector3), null);
        gl.EnableVertexAttribArray(0);
    }

    public void Draw(Look look, bool hasVignette)
    {
        var (sky, fog) = (look.Sky, look.HasFog ? look.SkyFog : 0);
        var program = _programs[hasVignette ? 1 : 0];
        _gl.UseProgram(program.Id);
        Set(program.Top, Vector4.Lerp(sky.GetColour("_Top"), look.FogColour, fog));
        Set(program.Horizon, Vector4.Lerp(sky.GetColour("_Horizon"), look.FogColour, fog));
        Set(program.Ground, Vector4.Lerp(sky.GetColour("_Ground"), look.FogColour, fog));
        _gl.Uniform1(program.Glow, look.Glow);
        _gl.Uniform1(program.Haze, sky.GetNumber("_Haze"));

        _gl.DepthFunc(DepthFunction.Lequal);
        _gl.DepthMask(false);
        _gl.Disable(EnableCap.CullFace);
        _gl.BindVertexArray(_array);
        _gl.DrawElements(PrimitiveType.Triangles, (uint)_domeCount, DrawElementsType.UnsignedShort, null);
        if (look.Glow > 0)
            DrawSun();
        _gl.Enable(EnableCap.CullFace);
        _gl.DepthMask(true);
        _gl.DepthFunc(DepthFunction.Less);
    }

    public void Dispose()
    {
        _gl.DeleteVertexArray(_array);
        _gl.DeleteBuffer(_corners);
        _gl.DeleteBuffer(_indices);
        foreach (var program in _programs)
            _gl.DeleteProgram(program.Id);
    }

    private void DrawSun()
    {
        _gl.Enable(EnableCap.Blend);
        _gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        _gl.DrawElements(PrimitiveType.Triangles, (uint)_sunCount, DrawElementsType.UnsignedShort, (void*)(_domeCount * sizeof(ushort)));
        _gl.Disable(EnableCap.Blend);
    }

    private static void AddRings(float[] rings, float unit, float kind, List<Vector3> corners, List<ushort> indices)
    {
        var first = corners.Count;
        foreach (var ring in rings)
            for (var i = 0; i < Segments; i++)
                corners.Add(new Vector3(i * MathF.Tau / Segments, ring * unit, kind));
        for (var ring = 1; ring < rings.Length; ring++)
            for (var i = 0; i < Segments; i++)
            {
                var (low, high, next) = (first + (ring - 1) * Segments, first + ring * Segments, (i + 1) % Segments);
                foreach (var corner in (ReadOnlySpan<int>)[low + i, low + next, high + next, low + i, high + next, high + i])
                    indices.Add((ushort)corner);
            }
    }

    private SkyProgram Build(string define)
    {
        var start = Shader.Text("scene.block") + define;
        var id = GlProgram.Build(_gl, "sky", start + Shader.Text("sky.vert"), start + Shader.Text("sky.frag"));
        int Place(string name) => _gl.GetUniformLocation(id, name);
        return new SkyProgram(id, Place("top"), Place("horizon"), Place("ground"), Place("glow"), Place("haze"));
    }

    private void Set(int place, Vector4 colour) => _gl.Uniform4(place, colour.X, colour.Y, colour.Z, colour.W);

    /// <summary>With the places of its values: asking for them by name makes garbage.</summary>
    private readonly record struct SkyProgram(uint Id, int Top, int Horizon, int Ground, int Glow, int Haze);
}
