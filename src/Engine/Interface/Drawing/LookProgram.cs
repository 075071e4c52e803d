using Engine.Rendering;
using Engine.Scenes;
using Silk.NET.OpenGL;
using Shader = Engine.Rendering.Shader;

namespace Engine.Interface;

/// <summary>The interface's shader, ended by what a material's shader makes of each finished colour.</summary>
internal sealed unsafe class LookProgram : IDisposable
{
    private const string Unchanged = "vec4 look(vec4 colour) { return colour; }";

    private static readonly ShaderSource Common = new(Shader.Text("interface.glsl")!);

    private readonly GL _gl;
    private readonly uint _program;
    private readonly int _view;
    private readonly int _time;
    private readonly int _values;

    public LookProgram(GL gl, Shader? shader, int pages, bool hasLetters)
    {
        (_gl, Pages) = (gl, pages);
        var look = shader?.Source.Pixel is { Length: > 0 } own ? own : Unchanged;
        const string Version = "#version 330 core\n";
        var reads = $"#define PAGES {pages}\n#define LETTERS {(hasLetters ? 1 : 0)}\n";
        _program = GlProgram.Build(gl, shader?.Name ?? "interface", Version + Common.Vertex, Version + reads + Common.Pixel + look);
        _view = gl.GetUniformLocation(_program, "view");
        _time = gl.GetUniformLocation(_program, "time");
        _values = gl.GetUniformLocation(_program, "values");
        gl.UseProgram(_program);
        for (var slot = 0; slot < BatchPages.Most; slot++)
            gl.Uniform1(gl.GetUniformLocation(_program, $"page{slot}"), slot);
        gl.Uniform1(gl.GetUniformLocation(_program, "letters"), InterfaceRenderer.LetterUnit);
    }

    /// <summary>How many picture pages it can read.</summary>
    public int Pages { get; }

    public void Use(Matrix4x4 view, Material? material)
    {
        _gl.UseProgram(_program);
        _gl.UniformMatrix4(_view, 1, false, (float*)&view);
        if (material is null)
            return;
        _gl.Uniform1(_time, (float)(Time.RealNow % 3600));
        fixed (Vector4* values = material.Values)
            if (_values >= 0 && material.Values.Length > 0)
                _gl.Uniform4(_values, (uint)material.Values.Length, (float*)values);
    }

    public void Dispose() => _gl.DeleteProgram(_program);
}
