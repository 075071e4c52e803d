using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>Brings a finished picture into the window, over all of it.</summary>
internal sealed class PictureStretcher(GL gl) : IDisposable
{
    private readonly uint _array = gl.GenVertexArray();
    private uint _program;

    /// <summary>The window is bound afterwards.</summary>
    public void Draw(CardCanvas picture)
    {
        if (_program == 0)
            _program = GlProgram.BuildForScreen(gl, "stretch", "picture", corners: "stretch");
        CardCanvas.BindWindow(gl);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.BindVertexArray(_array);
        gl.ActiveTexture(TextureUnit.Texture0 + SurfaceProgram.FirstTextureUnit);
        gl.BindTexture(TextureTarget.Texture2D, picture.Colour);
        gl.UseProgram(_program);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 6);
        gl.Enable(EnableCap.CullFace);
        gl.Enable(EnableCap.DepthTest);
    }

    public void Dispose()
    {
        gl.DeleteVertexArray(_array);
        gl.DeleteProgram(_program);
    }
}
