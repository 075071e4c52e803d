using System.Runtime.InteropServices;
using Engine.Platform;
using Engine.Rendering;
using Silk.NET.OpenGL;
using Shader = Engine.Rendering.Shader;

namespace Engine.Interface;

/// <summary>Brings the quads of the interface onto the screen with OpenGL.</summary>
internal sealed unsafe class InterfaceRenderer : IDisposable
{
    public const int LetterUnit = BatchPages.Most;

    private static readonly string[] OfWindows = ["grey", "outline", "shine"];

    private readonly GL _gl;
    private readonly List<uint> _pages = [];
    private readonly List<CardCanvas> _models = [];
    private readonly uint _letters;
    private readonly uint _array;
    private readonly uint _corners;
    private readonly uint _indices;
    private readonly Dictionary<(Shader? Shader, int Pages, bool HasLetters), LookProgram> _looks = [];
    private readonly HashSet<bool> _rehearsed = []; // true for canvases in the world
    private int _indexedQuads;

    public InterfaceRenderer(GL gl, LetterPage letters, PicturePages pictures)
    {
        _gl = gl;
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
        _gl.Disable(EnableCap.DepthTest);
        Draw(list, Matrix4x4.CreateScale(2f / Screen.Width, 2f / Screen.Height, 0) * Matrix4x4.CreateTranslation(-1, -1, 0), inWorld: false);
        _gl.Disable(EnableCap.ScissorTest);
    }

    /// <summary>Draws the things that the next picture shows in its windows.</summary>
    public void DrawModels(DrawList list, StagePainter stage)
    {
        if (list.Models.Count == 0)
            return;
        for (var i = 0; i < list.Models.Count; i++)
        {
            if (_models.Count == i)
                _models.Add(new CardCanvas(_gl, hasDepth: true));
            list.Models[i].Draw(stage, _models[i]);
        }
        CardCanvas.BindWindow(_gl);
    }

    /// <summary>In the world: what is nearer hides it.</summary>
    public void DrawInWorld(DrawList list, Matrix4x4 view)
    {
        _gl.DepthMask(false);
        Draw(list, view, inWorld: true);
        _gl.DepthMask(true);
    }

    private void Draw(DrawList list, Matrix4x4 view, bool inWorld)
    {
        if (list.Quads == 0)
            return;
        Upload(list);
        _gl.Disable(EnableCap.CullFace);
        _gl.Enable(EnableCap.Blend);
        _gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        Bind(LetterUnit, _letters);
        if (_rehearsed.Add(inWorld))
            _gl.DrawUnseen(() => Rehearse(inWorld));
        foreach (ref readonly var batch in list.Batches)
            Draw(batch, view);
        _gl.Disable(EnableCap.Blend);
        _gl.Enable(EnableCap.CullFace);
        _gl.BindVertexArray(0);
    }

    public void Dispose()
    {
        foreach (var look in _looks.Values)
            look.Dispose();
        _gl.DeleteTexture(_letters);
        foreach (var page in _pages)
            _gl.DeleteTexture(page);
        foreach (var model in _models)
            model.Dispose();
        _gl.DeleteBuffer(_corners);
        _gl.DeleteBuffer(_indices);
        _gl.DeleteVertexArray(_array);
    }

    private void Draw(in Batch batch, Matrix4x4 view)
    {
        var look = LookOf(batch);
        look.Use(view, batch.Material);
        SetClip(batch.Clip);
        BindPages(look, batch.Pages);
        _gl.DrawElements(PrimitiveType.Triangles, (uint)batch.Quads * 6, DrawElementsType.UnsignedInt, (void*)(batch.FirstQuad * 6 * sizeof(uint)));
    }

    /// <summary>Fills all slots: for another kind of texture, left there by others, the software driver compiles the program anew.</summary>
    private void BindPages(LookProgram look, BatchPages pages)
    {
        for (var slot = 0; slot < look.Pages; slot++)
            Bind(slot, slot < pages.Count ? TextureOf(pages[slot]) : _pages.Count > 0 ? _pages[0] : _letters);
    }

    private uint TextureOf(int page) => page < PicturePages.Most ? _pages[page] : _models[page - PicturePages.Most].Colour;

    /// <summary>Three programs for what most calls read, and one that reads everything.</summary>
    private LookProgram LookOf(in Batch batch)
    {
        var isSimple = batch.Material is null && batch.Pages.Count <= 1;
        var pages = !isSimple ? BatchPages.Most : batch.HasLetters ? 1 : batch.Pages.Count;
        return LookOf(batch.Material?.Shader, pages, !isSimple || batch.HasLetters);
    }

    private LookProgram LookOf(Shader? shader, int pages, bool hasLetters)
    {
        var key = (shader, pages, hasLetters);
        if (!_looks.TryGetValue(key, out var look))
            _looks[key] = look = new LookProgram(_gl, shader, pages, hasLetters);
        return look;
    }

    /// <summary>The first call with a program halts the picture, so all have theirs with the first list.</summary>
    private void Rehearse(bool inWorld)
    {
        List<LookProgram> looks = [LookOf(null, 0, false), LookOf(null, 1, false), LookOf(null, 1, true), LookOf(null, BatchPages.Most, true)];
        if (!inWorld)
            looks.AddRange(OfWindows.Select(name => LookOf(Shader.Find(name)!, BatchPages.Most, true)));
        foreach (var look in looks)
        {
            look.Use(Matrix4x4.Identity, null);
            BindPages(look, default);
            _gl.DrawElements(PrimitiveType.Triangles, 6, DrawElementsType.UnsignedInt, null);
        }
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
        _gl.Fill(BufferTargetARB.ArrayBuffer, list.Corners);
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
}
