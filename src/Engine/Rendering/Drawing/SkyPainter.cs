using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>Fills what nothing covers with the look's sky.</summary>
internal sealed unsafe class SkyPainter : IDisposable
{
    private readonly GL _gl;
    private readonly uint _array;
    private readonly uint[] _programs;

    public SkyPainter(GL gl)
    {
        _gl = gl;
        _array = gl.GenVertexArray();
        _programs = [Build(""), Build("#define VIGNETTE\n")];
    }

    public void Draw(Material sky, in Matrix4x4 view, float reach, float aspect, bool hasVignette)
    {
        var program = _programs[hasVignette ? 1 : 0];
        _gl.UseProgram(program);
        Matrix4x4.Invert(view with { Translation = Vector3.Zero }, out var turn);
        var toWorld = Matrix4x4.CreateScale(reach * aspect, reach, 1) * turn;
        _gl.UniformMatrix4(_gl.GetUniformLocation(program, "toWorld"), 1, false, (float*)&toWorld);
        Set(program, "top", sky.GetColour("_Top"));
        Set(program, "horizon", sky.GetColour("_Horizon"));
        Set(program, "ground", sky.GetColour("_Ground"));
        _gl.Uniform1(_gl.GetUniformLocation(program, "glow"), sky.GetNumber("_Glow"));

        _gl.DepthFunc(DepthFunction.Lequal);
        _gl.DepthMask(false);
        _gl.BindVertexArray(_array);
        _gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        _gl.DepthMask(true);
        _gl.DepthFunc(DepthFunction.Less);
    }

    public void Dispose()
    {
        _gl.DeleteVertexArray(_array);
        foreach (var program in _programs)
            _gl.DeleteProgram(program);
    }

    private uint Build(string define)
    {
        var start = Shader.Text("scene.block") + define;
        return GlProgram.Build(_gl, "sky", start + Shader.Text("sky.vert"), start + Shader.Text("sky.frag"));
    }

    private void Set(uint program, string name, Vector4 colour) =>
        _gl.Uniform4(_gl.GetUniformLocation(program, name), colour.X, colour.Y, colour.Z, colour.W);
}
