using System.Runtime.InteropServices;
using Engine.Platform;
using Silk.NET.OpenGL;

namespace Engine.Interface;

/// <summary>Brings the quads of the interface onto the screen with OpenGL.</summary>
internal sealed unsafe class InterfaceRenderer : IDisposable
{
    private const int LetterUnit = BatchPages.Most;

    private readonly GL _gl;
    private readonly List<uint> _pages = [];
    private readonly uint _letters;
    private readonly uint _array;
    private readonly uint _corners;
    private readonly uint _indices;
    private readonly uint _program;
    private readonly int _view;
    private int _indexedQuads;

    public InterfaceRenderer(GL gl, LetterPage letters, PicturePages pictures)
    {
        _gl = gl;
        _program = CreateProgram();
        _view = gl.GetUniformLocation(_program, "view");
        _letters = CreatePage(LetterPage.Size, InternalFormat.R8, PixelFormat.Red);
        letters.Written = WriteLetter;
        pictures.Written = WritePicture;

        _array = gl.GenVertexArray();
        _corners = gl.GenBuffer();
        _indices = gl.GenBuffer();
        gl.BindVertexArray(_array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, _corners);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _indices);
        Attribute(0, 3, VertexAttribPointerType.Float, nameof(Corner.Position));
        Attribute(1, 2, VertexAttribPointerType.Float, nameof(Corner.Place));
        Attribute(2, 4, VertexAttribPointerType.UnsignedByte, nameof(Corner.Colour));
        gl.EnableVertexAttribArray(3);
        gl.VertexAttribIPointer(3, 1, VertexAttribIType.UnsignedInt, (uint)sizeof(Corner), (void*)Marshal.OffsetOf<Corner>(nameof(Corner.Paint)));
        gl.BindVertexArray(0);
    }

    /// <summary>Over whatever the cameras have drawn; one unit is one pixel.</summary>
    public void Draw(DrawList list)
    {
        if (list.Quads == 0)
            return;
        Upload(list);
        _gl.Viewport(0, 0, (uint)Screen.Width, (uint)Screen.Height);
        _gl.Disable(EnableCap.DepthTest);
        _gl.Disable(EnableCap.CullFace);
        _gl.Enable(EnableCap.Blend);
        _gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        _gl.UseProgram(_program);
        var view = Matrix4x4.CreateScale(2f / Screen.Width, 2f / Screen.Height, 0) * Matrix4x4.CreateTranslation(-1, -1, 0);
        _gl.UniformMatrix4(_view, 1, false, (float*)&view);
        Bind(LetterUnit, _letters);
        foreach (ref readonly var batch in list.Batches)
            Draw(batch);
        _gl.Disable(EnableCap.ScissorTest);
        _gl.Disable(EnableCap.Blend);
        _gl.BindVertexArray(0);
    }

    public void Dispose()
    {
        _gl.DeleteProgram(_program);
        _gl.DeleteTexture(_letters);
        foreach (var page in _pages)
            _gl.DeleteTexture(page);
        _gl.DeleteBuffer(_corners);
        _gl.DeleteBuffer(_indices);
        _gl.DeleteVertexArray(_array);
    }

    private void Draw(in Batch batch)
    {
        SetClip(batch.Clip);
        for (var slot = 0; slot < batch.Pages.Count; slot++)
            Bind(slot, _pages[batch.Pages[slot]]);
        _gl.DrawElements(PrimitiveType.Triangles, (uint)batch.Quads * 6, DrawElementsType.UnsignedInt, (void*)(batch.FirstQuad * 6 * sizeof(uint)));
    }

    private void SetClip(Area clip)
    {
        if (clip == Area.Everything)
        {
            _gl.Disable(EnableCap.ScissorTest);
            return;
        }
        var low = Vector2.Clamp(clip.Low, Vector2.Zero, new Vector2(Screen.Width, Screen.Height));
        var high = Vector2.Clamp(clip.High, low, new Vector2(Screen.Width, Screen.Height));
        var (left, lower) = ((int)MathF.Round(low.X), (int)MathF.Round(low.Y));
        _gl.Enable(EnableCap.ScissorTest);
        _gl.Scissor(left, lower, (uint)((int)MathF.Round(high.X) - left), (uint)((int)MathF.Round(high.Y) - lower));
    }

    private void Upload(DrawList list)
    {
        _gl.BindVertexArray(_array);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _corners);
        fixed (Corner* corners = list.Corners)
            _gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(list.Corners.Length * sizeof(Corner)), corners, BufferUsageARB.StreamDraw);
        if (list.Quads <= _indexedQuads)
            return;

        _indexedQuads = Math.Max(1024, list.Quads * 2);
        var indices = new uint[_indexedQuads * 6];
        for (uint quad = 0; quad < _indexedQuads; quad++)
            ((ReadOnlySpan<uint>)[quad * 4, quad * 4 + 1, quad * 4 + 2, quad * 4, quad * 4 + 2, quad * 4 + 3]).CopyTo(indices.AsSpan((int)quad * 6));
        fixed (uint* first = indices)
            _gl.BufferData(BufferTargetARB.ElementArrayBuffer, (nuint)(indices.Length * sizeof(uint)), first, BufferUsageARB.StaticDraw);
    }

    private void WriteLetter(Letter letter, byte[] pixels)
    {
        Bind(LetterUnit, _letters);
        Write(letter.X, letter.Y, letter.Width, letter.Height, PixelFormat.Red, pixels);
    }

    private void WritePicture(int page, int left, int upper, Pixels pixels)
    {
        while (_pages.Count <= page)
            _pages.Add(CreatePage(PicturePages.Size, InternalFormat.Rgba8, PixelFormat.Rgba));
        Bind(0, _pages[page]);
        Write(left, upper, pixels.Width, pixels.Height, PixelFormat.Rgba, pixels.Bytes);
    }

    private void Write(int x, int y, int width, int height, PixelFormat format, byte[] pixels)
    {
        _gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        fixed (byte* first = pixels)
            _gl.TexSubImage2D(TextureTarget.Texture2D, 0, x, y, (uint)width, (uint)height, format, PixelType.UnsignedByte, first);
        _gl.PixelStore(PixelStoreParameter.UnpackAlignment, 4);
    }

    private uint CreatePage(int size, InternalFormat format, PixelFormat pixels)
    {
        var texture = _gl.GenTexture();
        Bind(0, texture);
        var empty = new byte[size * size * (pixels == PixelFormat.Red ? 1 : 4)];
        fixed (byte* first = empty)
            _gl.TexImage2D(TextureTarget.Texture2D, 0, format, (uint)size, (uint)size, 0, pixels, PixelType.UnsignedByte, first);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        return texture;
    }

    private void Bind(int unit, uint texture)
    {
        _gl.ActiveTexture(TextureUnit.Texture0 + unit);
        _gl.BindTexture(TextureTarget.Texture2D, texture);
    }

    private void Attribute(uint index, int parts, VertexAttribPointerType type, string field)
    {
        _gl.EnableVertexAttribArray(index);
        _gl.VertexAttribPointer(index, parts, type, type == VertexAttribPointerType.UnsignedByte, (uint)sizeof(Corner), (void*)Marshal.OffsetOf<Corner>(field));
    }

    private uint CreateProgram()
    {
        using var stream = typeof(InterfaceRenderer).Assembly.GetManifestResourceStream("shaders/interface.glsl")!;
        var parts = new StreamReader(stream).ReadToEnd().Split("\npixel\n");
        var program = _gl.CreateProgram();
        Attach(program, ShaderType.VertexShader, parts[0]["vertex\n".Length..]);
        Attach(program, ShaderType.FragmentShader, parts[1] + "vec4 look(vec4 colour) { return colour; }");
        _gl.LinkProgram(program);
        if (_gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException(_gl.GetProgramInfoLog(program));
        _gl.UseProgram(program);
        for (var slot = 0; slot < BatchPages.Most; slot++)
            _gl.Uniform1(_gl.GetUniformLocation(program, $"page{slot}"), slot);
        _gl.Uniform1(_gl.GetUniformLocation(program, "letters"), LetterUnit);
        return program;
    }

    private void Attach(uint program, ShaderType type, string text)
    {
        var shader = _gl.CreateShader(type);
        _gl.ShaderSource(shader, "#version 330 core\n" + text);
        _gl.CompileShader(shader);
        if (_gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidOperationException(_gl.GetShaderInfoLog(shader));
        _gl.AttachShader(program, shader);
        _gl.DeleteShader(shader);
    }
}
