using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>Takes the staircases off the edges of a finished picture. Several samples for each pixel would take the software driver four times as long.</summary>
internal sealed class EdgeSmoother(GL gl) : IDisposable
{
    private readonly uint _array = gl.GenVertexArray();
    private uint _wholePixels;
    private uint _finder;
    private uint _smoother;

    /// <summary>Onto whatever is bound, which must have the picture's size and depths to write over.</summary>
    public void Draw(CardCanvas picture)
    {
        if (_finder == 0)
            (_finder, _smoother, _wholePixels) = (Build("#define FINDS\n"), Build(""), BuildSampler());
        gl.ActiveTexture(TextureUnit.Texture0 + SurfaceProgram.FirstTextureUnit);
        gl.BindTexture(TextureTarget.Texture2D, picture.Colour);
        gl.BindSampler(SurfaceProgram.FirstTextureUnit, _wholePixels);
        gl.BindVertexArray(_array);
        gl.DepthFunc(DepthFunction.Always);
        gl.UseProgram(_finder);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        gl.DepthMask(false);
        gl.DepthFunc(DepthFunction.Greater);
        gl.UseProgram(_smoother);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        gl.DepthFunc(DepthFunction.Less);
        gl.DepthMask(true);
        gl.BindSampler(SurfaceProgram.FirstTextureUnit, 0);
    }

    public void Dispose()
    {
        gl.DeleteVertexArray(_array);
        gl.DeleteProgram(_finder);
        gl.DeleteProgram(_smoother);
        gl.DeleteSampler(_wholePixels);
    }

    private uint Build(string define) => GlProgram.BuildForScreen(gl, "edges", "picture", "#version 330 core\n" + define);

    private uint BuildSampler()
    {
        var sampler = gl.GenSampler();
        gl.SamplerParameter(sampler, SamplerParameterI.MinFilter, (int)TextureMinFilter.Nearest);
        gl.SamplerParameter(sampler, SamplerParameterI.MagFilter, (int)TextureMagFilter.Nearest);
        gl.SamplerParameter(sampler, SamplerParameterI.WrapS, (int)TextureWrapMode.ClampToEdge);
        gl.SamplerParameter(sampler, SamplerParameterI.WrapT, (int)TextureWrapMode.ClampToEdge);
        return sampler;
    }
}
