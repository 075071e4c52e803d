using Engine.Interface;
using Engine.Scenes;
using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>Meshes, textures and programs on the graphics card. What wasn't drawn for a while is let go.</summary>
internal sealed class CardStore(GL gl) : IDisposable
{
    public const double KeptSeconds = 60;

    private readonly Dictionary<Mesh, GpuMesh> _meshes = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<Texture, GpuTexture> _textures = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<(Shader, SurfaceFeatures), SurfaceProgram> _programs = [];
    private readonly Texture _none = new("none", 1, 1, new byte[4]) { IsSharp = true };
    private double _nextCleaning = KeptSeconds;
    private int _views;

    /// <summary>A number for what is gathered next, by which batches know whose things they hold.</summary>
    public int NextView() => ++_views;

    public GpuMesh Get(Mesh mesh)
    {
        if (!_meshes.TryGetValue(mesh, out var found))
            _meshes[mesh] = found = new GpuMesh(gl, mesh);
        found.LastUsed = Time.RealNow;
        return found;
    }

    /// <summary>Where there is no texture, an unseen one.</summary>
    public GpuTexture Get(Texture? texture)
    {
        texture ??= _none;
        if (!_textures.TryGetValue(texture, out var found))
            _textures[texture] = found = new GpuTexture(gl, texture);
        found.LastUsed = Time.RealNow;
        return found;
    }

    public SurfaceProgram Get(Shader shader, SurfaceFeatures features)
    {
        if (!_programs.TryGetValue((shader, features), out var found))
            _programs[(shader, features)] = found = new SurfaceProgram(gl, shader, features);
        return found;
    }

    public void Clean()
    {
        if (Time.RealNow < _nextCleaning)
            return;
        _nextCleaning = Time.RealNow + KeptSeconds;
        foreach (var (mesh, card) in _meshes)
            if (Time.RealNow - card.LastUsed > KeptSeconds)
                Drop(_meshes, mesh, card);
        foreach (var (texture, card) in _textures)
            if (Time.RealNow - card.LastUsed > KeptSeconds)
                Drop(_textures, texture, card);
    }

    public void Dispose()
    {
        foreach (var mesh in _meshes.Values)
            mesh.Dispose();
        foreach (var texture in _textures.Values)
            texture.Dispose();
        foreach (var program in _programs.Values)
            program.Dispose();
    }

    private static void Drop<TKey, TCard>(Dictionary<TKey, TCard> store, TKey key, TCard card) where TKey : notnull where TCard : IDisposable
    {
        store.Remove(key);
        card.Dispose();
    }
}

/// <summary>A texture on the graphics card.</summary>
internal sealed class GpuTexture : IDisposable
{
    /// <summary>How much finer an enlarged table is, so that each colour keeps its middle.</summary>
    private const int Finer = 4;

    private readonly GL _gl;

    public GpuTexture(GL gl, Texture texture)
    {
        _gl = gl;
        Id = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, Id);
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        var pixels = texture.Read() ?? new Pixels(1, 1, new byte[4]);
        if (texture.IsSharp)
            pixels = Enlarged(pixels);
        Upload(pixels, level: 0);
        // The card could make these smaller copies, but takes several frames for the first.
        for (var level = 1; !texture.IsSharp && (pixels.Width > 1 || pixels.Height > 1); level++)
            Upload(pixels = Halved(pixels), level);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)(texture.IsSharp ? TextureMinFilter.Nearest : TextureMinFilter.LinearMipmapLinear));
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)(texture.IsSharp ? TextureMagFilter.Nearest : TextureMagFilter.Linear));
    }

    public uint Id { get; }

    public double LastUsed { get; set; }

    public void Dispose() => _gl.DeleteTexture(Id);

    private void Upload(Pixels pixels, int level) =>
        _gl.TexImage2D<byte>(TextureTarget.Texture2D, level, InternalFormat.Rgba8, (uint)pixels.Width, (uint)pixels.Height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, pixels.Bytes);

    /// <summary>The software driver builds its programs anew for sizes that aren't powers of two, and tables have any. Their colours stay where they are.</summary>
    private static Pixels Enlarged(Pixels from)
    {
        var (width, height) = (SizeFor(from.Width), SizeFor(from.Height));
        if ((width, height) == (from.Width, from.Height))
            return from;
        var bytes = new byte[width * height * 4];
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
                from.Bytes.AsSpan(((2 * y + 1) * from.Height / (2 * height) * from.Width + (2 * x + 1) * from.Width / (2 * width)) * 4, 4).CopyTo(bytes.AsSpan((y * width + x) * 4));
        return new Pixels(width, height, bytes);

        static int SizeFor(int size) => BitOperations.IsPow2(size) ? size : (int)BitOperations.RoundUpToPowerOf2((uint)size) * Finer;
    }

    private static Pixels Halved(Pixels from)
    {
        var (width, height) = (Math.Max(1, from.Width / 2), Math.Max(1, from.Height / 2));
        var bytes = new byte[width * height * 4];
        for (var y = 0; y < height; y++)
        {
            var (low, high) = (y * 2 * from.Width, Math.Min(y * 2 + 1, from.Height - 1) * from.Width);
            for (var x = 0; x < width; x++)
            {
                var (left, right) = (x * 2, Math.Min(x * 2 + 1, from.Width - 1));
                for (var part = 0; part < 4; part++)
                    bytes[(y * width + x) * 4 + part] = (byte)((2 + from.Bytes[(low + left) * 4 + part] + from.Bytes[(low + right) * 4 + part]
                        + from.Bytes[(high + left) * 4 + part] + from.Bytes[(high + right) * 4 + part]) / 4);
            }
        }
        return new Pixels(width, height, bytes);
    }
}
