using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>Darkens where surfaces meet, from what the picture's own depths tell: moving things stand on the ground, hay lies against its wall.</summary>
internal sealed class CornerShade(GL gl) : IDisposable
{
    private readonly CardCanvas _openness = new(gl, hasDepth: false);
    private readonly uint _array = gl.GenVertexArray();
    private uint _corners;
    private uint _shade;
    private int _lens;

    /// <summary>Over the solid things of a canvas, which is bound again afterwards.</summary>
    public void Draw(CardCanvas world, in Matrix4x4 projection)
    {
        if (_corners == 0)
            Build();
        gl.Disable(EnableCap.DepthTest);
        gl.BindVertexArray(_array);
        gl.ActiveTexture(TextureUnit.Texture0 + SurfaceProgram.FirstTextureUnit);

        _openness.Resize((world.Width + 1) / 2, (world.Height + 1) / 2);
        _openness.Bind();
        gl.UseProgram(_corners);
        gl.Uniform4(_lens, 1 / projection.M11, 1 / projection.M22, projection.M33, projection.M43);
        gl.BindTexture(TextureTarget.Texture2D, world.Depth);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);

        world.Bind();
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.Zero, BlendingFactor.SrcColor);
        gl.UseProgram(_shade);
        gl.BindTexture(TextureTarget.Texture2D, _openness.Colour);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        gl.Disable(EnableCap.Blend);
        gl.Enable(EnableCap.DepthTest);
    }

    public void Dispose()
    {
        _openness.Dispose();
        gl.DeleteVertexArray(_array);
        gl.DeleteProgram(_corners);
        gl.DeleteProgram(_shade);
    }

    private void Build()
    {
        _corners = GlProgram.BuildForScreen(gl, "corners", "depths");
        _lens = gl.GetUniformLocation(_corners, "lens");
        _shade = GlProgram.BuildForScreen(gl, "shade", "picture");
    }
}
