using System.Text;
using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>What a program is built for, beside its shader.</summary>
[Flags]
internal enum SurfaceFeatures
{
    None = 0,
    Figure = 1,
    Shadows = 2,
    Vignette = 4,
    Lamps = 8,
}

/// <summary>A shader made ready for the graphics card.</summary>
internal sealed class SurfaceProgram : IDisposable
{
    public const int ShadowUnit = 0;
    public const int JointUnit = 1;
    public const int FirstTextureUnit = 2;

    /// <summary>Place, size and lamps; after them come the material's values.</summary>
    public const int InstanceVectors = 4;
    public const int FirstInstanceAttribute = 4;

    private readonly GL _gl;

    public SurfaceProgram(GL gl, Shader shader, SurfaceFeatures features)
    {
        _gl = gl;
        var source = shader.Source;
        var defines = Defines(features);
        var vertex = Shader.Text("world.vert")!
            .Replace("//SURFACE", VertexProperties(shader) + source.Vertex)
            .Replace("//PASS", source.Pixel == "" ? "" : PassedValues(source, "passed{0} = value{0};") + "own = corner;");
        var pixel = Shader.Text("world.frag")!
            .Replace("//SURFACE", source.Pixel == "" ? "" : PixelProperties(shader) + source.Pixel)
            .Replace("//PIXEL", source.Pixel == "" ? "" : "pixel(colour, alpha);");
        Id = GlProgram.Build(gl, shader.Name, defines + vertex, defines + pixel);

        gl.UseProgram(Id);
        Point("shadows", ShadowUnit);
        Point("joints", JointUnit);
        foreach (var property in shader.Properties)
            if (property.Kind == PropertyKind.Texture)
                Point(property.Name, FirstTextureUnit + property.Texture);
    }

    public uint Id { get; }

    public void Dispose() => _gl.DeleteProgram(Id);

    private void Point(string sampler, int unit)
    {
        var place = _gl.GetUniformLocation(Id, sampler);
        if (place >= 0)
            _gl.Uniform1(place, unit);
    }

    private static string Defines(SurfaceFeatures features)
    {
        var text = new StringBuilder(Shader.Text("scene.block"));
        foreach (var feature in Enum.GetValues<SurfaceFeatures>())
            if (feature != SurfaceFeatures.None && features.HasFlag(feature))
                text.AppendLine($"#define {feature.ToString().ToUpperInvariant()}");
        return text.ToString();
    }

    private static string VertexProperties(Shader shader)
    {
        var text = new StringBuilder();
        for (var i = 0; i < shader.Source.ValueCount; i++)
            text.AppendLine($"layout(location = {FirstInstanceAttribute + InstanceVectors + i}) in vec4 value{i};");
        if (shader.Source.Pixel != "")
            text.AppendLine(PassedValues(shader.Source, "flat out vec4 passed{0};") + "out vec3 own;");
        return text + Names(shader, "value");
    }

    private static string PixelProperties(Shader shader) =>
        PassedValues(shader.Source, "flat in vec4 passed{0};") + "in vec3 own;\n" + Names(shader, "passed");

    private static string PassedValues(ShaderSource source, string form) =>
        string.Concat(Enumerable.Range(0, source.ValueCount).Select(i => string.Format(form, i) + "\n"));

    /// <summary>Lets the shader write its properties by name, wherever they travel.</summary>
    private static string Names(Shader shader, string values)
    {
        var text = new StringBuilder();
        foreach (var property in shader.Properties)
        {
            var value = values + property.Value;
            text.AppendLine(property.Kind switch
            {
                PropertyKind.Texture => $"uniform sampler2D {property.Name};\n#define {property.Name}_Place {value}",
                PropertyKind.Number => $"#define {property.Name} {value}.{"xyzw"[property.Part]}",
                _ => $"#define {property.Name} {value}",
            });
        }
        return text.ToString();
    }
}
