/*
 * Finds shaders by name among the assembly's resources and keeps each one for later calls. Find
 * goes through Known to Read, which loads the text and has ShaderSource parse it; the constructor
 * then lays out the start values that materials clone.
 */
using System.Collections.Concurrent;

namespace Engine.Rendering;

/// <summary>A way to draw surfaces, with the properties that materials give it. Found by its name.</summary>
public sealed class Shader
{
    /// <summary>
    /// Names without a shader are kept as well, with null, so their resource isn't looked for
    /// again.
    /// </summary>
    private static readonly ConcurrentDictionary<string, Shader?> Known = new();

    private Shader(string name, ShaderSource source)
    {
        Name = name;
        Source = source;
        // The source makes a new array at each call, so one is kept here.
        Properties = source.Properties;
        StartValues = new Vector4[source.ValueCount];
        foreach (var property in Properties)
        {
            // Only its own part is set, or it would overwrite numbers that share the vector.
            if (property.Kind == PropertyKind.Number)
                StartValues[property.Value][property.Part] = property.Default.X;
            else
                StartValues[property.Value] = property.Default;
        }
    }

    public string Name { get; }

    internal ShaderSource Source { get; }

    internal ShaderProperty[] Properties { get; }

    /// <summary>
    /// Shared by all materials of this shader: clone it before writing.
    /// </summary>
    internal Vector4[] StartValues { get; }

    /// <summary>None if there is no shader of this name.</summary>
    public static Shader? Find(string name) => Known.GetOrAdd(name, Read);

    /// <summary>Content files write a shader by its name.</summary>
    public static bool TryParse(string text, out Shader? shader) => (shader = Find(text)) is not null;

    public override string ToString() => Name;

    internal ShaderProperty? Property(string name)
    {
        foreach (var property in Properties)
            if (property.Name == name)
                return property;
        return null;
    }

    internal static string? Text(string file)
    {
        using var stream = typeof(Shader).Assembly.GetManifestResourceStream($"shaders/{file}");
        return stream is null ? null : new StreamReader(stream).ReadToEnd();
    }

    /// <summary>
    /// The name "ice" leads to the resource "shaders/ice.glsl".
    /// </summary>
    private static Shader? Read(string name) => Text(name + ".glsl") is { } text ? new Shader(name, new ShaderSource(text)) : null;
}
