using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>Takes the staircases off the edges of a finished picture. Several samples for each pixel would take the software driver four times as long.</summary>
internal sealed class EdgeSmoother(GL gl) : IDisposable
{
    private readonly uint _array = gl.GenVertexArray();
    private uint _program;

    /// <summary>Draws over a copy of the picture, which must be bound.</summary>
    public void Draw(CardCanvas picture)
    {
        if (_program == 0)
            _program = GlProgram.BuildForScreen(gl, "edges", "picture");
        gl.Disable(EnableCap.DepthTest);
        gl.UseProgram(_program);
        gl.ActiveTexture(TextureUnit.Texture0 + SurfaceProgram.FirstTextureUnit);
        gl.BindTexture(TextureTarget.Texture2D, picture.Colour);
        gl.BindVertexArray(_array);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        gl.Enable(EnableCap.DepthTest);
    }

    public void Dispose()
    {
        gl.DeleteVertexArray(_array);
        gl.DeleteProgram(_program);
    }
}
