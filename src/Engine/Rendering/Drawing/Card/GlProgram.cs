using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>Compiles programs for the graphics card.</summary>
internal static class GlProgram
{
    public const uint SceneBinding = 0;

    public static uint Build(GL gl, string name, string vertex, string pixel)
    {
        var program = gl.CreateProgram();
        var parts = (Compile(gl, name, ShaderType.VertexShader, vertex), Compile(gl, name, ShaderType.FragmentShader, pixel));
        gl.AttachShader(program, parts.Item1);
        gl.AttachShader(program, parts.Item2);
        gl.LinkProgram(program);
        if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException($"Shader '{name}' can't be linked: {gl.GetProgramInfoLog(program)}");
        gl.DeleteShader(parts.Item1);
        gl.DeleteShader(parts.Item2);

        var block = gl.GetUniformBlockIndex(program, "Scene");
        if (block != uint.MaxValue)
            gl.UniformBlockBinding(program, block, SceneBinding);
        return program;
    }

    /// <summary>For a pass over a whole picture, which it reads by the given name.</summary>
    public static uint BuildForScreen(GL gl, string name, string source, string start = "", string corners = "screen")
    {
        var program = Build(gl, name, Shader.Text($"{corners}.vert")!, start + Shader.Text($"{name}.frag"));
        gl.UseProgram(program);
        gl.Uniform1(gl.GetUniformLocation(program, source), SurfaceProgram.FirstTextureUnit);
        return program;
    }

    private static uint Compile(GL gl, string name, ShaderType type, string text)
    {
        var shader = gl.CreateShader(type);
        gl.ShaderSource(shader, text);
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidOperationException($"Shader '{name}' can't be compiled: {gl.GetShaderInfoLog(shader)}");
        return shader;
    }
}
