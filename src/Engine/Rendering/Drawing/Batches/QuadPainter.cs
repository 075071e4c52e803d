using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>Draws flat pieces over the solid world.</summary>
internal sealed unsafe class QuadPainter : IDisposable
{
    /// <summary>Where clouds read how far the world is behind them.</summary>
    public const int DepthUnit = SurfaceProgram.FirstTextureUnit + 1;

    private readonly GL _gl;
    private readonly CardStore _card;
    private readonly uint _array;
    private readonly uint _corners;
    private readonly uint _indices;
    private readonly uint[] _programs;
    private readonly uint _quickLook;
    private readonly Texture _plain = new("plain", 2, 2, [.. Enumerable.Repeat<byte>(255, 16)]);
    private uint[] _upload = new uint[96];

    public QuadPainter(GL gl, CardStore card)
    {
        _gl = gl;
        _card = card;
        _programs = [Build("false", ""), Build("true", ""), Build("false", "#define CLOUD"), Build("true", "#define CLOUD")];
        // The software driver takes twice as long to blend between the pixels of a picture, and smoke fills the screen several times over.
        _quickLook = gl.GenSampler();
        gl.SamplerParameter(_quickLook, SamplerParameterI.MinFilter, (int)TextureMinFilter.NearestMipmapNearest);
        gl.SamplerParameter(_quickLook, SamplerParameterI.MagFilter, (int)TextureMagFilter.Nearest);
        _array = gl.GenVertexArray();
        _corners = gl.GenBuffer();
        _indices = gl.GenBuffer();
        gl.BindVertexArray(_array);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _indices);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, _corners);
        var size = (uint)sizeof(QuadCorner);
        gl.VertexAttribPointer(0, 3, VertexAttribPointerType.Float, false, size, (void*)0);
        gl.VertexAttribPointer(1, 2, VertexAttribPointerType.Float, false, size, (void*)12);
        gl.VertexAttribPointer(2, 4, VertexAttribPointerType.Float, false, size, (void*)20);
        for (var i = 0u; i < 3; i++)
            gl.EnableVertexAttribArray(i);
    }

    /// <param name="hasDepths">The world's depths can be read; without them clouds are cut off by what they touch.</param>
    public void Draw(QuadBatch batch, bool hasDepths)
    {
        _gl.BindVertexArray(_array);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _corners);
        _gl.Fill(BufferTargetARB.ArrayBuffer, batch.Corners);
        _gl.Fill(BufferTargetARB.ElementArrayBuffer, Triangles(batch.Order));

        _gl.UseProgram(_programs[(batch.Adds ? 1 : 0) + (hasDepths && batch.Kind == QuadKind.Cloud ? 2 : 0)]);
        _gl.ActiveTexture(TextureUnit.Texture0 + SurfaceProgram.FirstTextureUnit);
        _gl.BindTexture(TextureTarget.Texture2D, _card.Get(batch.Picture ?? _plain).Id);
        _gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        _gl.BindSampler(SurfaceProgram.FirstTextureUnit, batch.Kind == QuadKind.Lasting ? 0 : _quickLook);
        _gl.DrawElements(PrimitiveType.Triangles, (uint)batch.Count * 6, DrawElementsType.UnsignedInt, null);
        _gl.BindSampler(SurfaceProgram.FirstTextureUnit, 0);
    }

    public void Dispose()
    {
        _gl.DeleteVertexArray(_array);
        _gl.DeleteBuffer(_corners);
        _gl.DeleteBuffer(_indices);
        _gl.DeleteSampler(_quickLook);
        foreach (var program in _programs)
            _gl.DeleteProgram(program);
    }

    private ReadOnlySpan<uint> Triangles(ReadOnlySpan<uint> order)
    {
        if (_upload.Length < order.Length * 6)
            _upload = new uint[order.Length * 12];
        for (var i = 0; i < order.Length; i++)
        {
            var first = order[i] * 4;
            var into = _upload.AsSpan(i * 6);
            (into[0], into[1], into[2], into[3], into[4], into[5]) = (first, first + 1, first + 2, first, first + 2, first + 3);
        }
        return _upload.AsSpan(0, order.Length * 6);
    }

    private uint Build(string adds, string kind)
    {
        var start = $"{Shader.Text("scene.block")}\n#define ADDS {adds}\n{kind}\n";
        var program = GlProgram.Build(_gl, "quads", start + Shader.Text("quads.vert"), start + Shader.Text("quads.frag"));
        _gl.UseProgram(program);
        _gl.Uniform1(_gl.GetUniformLocation(program, "picture"), SurfaceProgram.FirstTextureUnit);
        _gl.Uniform1(_gl.GetUniformLocation(program, "depths"), DepthUnit);
        return program;
    }
}
