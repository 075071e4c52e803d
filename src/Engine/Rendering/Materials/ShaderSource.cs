using Engine.Content;

namespace Engine.Rendering;

internal enum PropertyKind
{
    Number,
    Colour,
    Texture,
}

/// <summary>One property of a shader: which of the material's values holds it. A texture's value is its scale and offset.</summary>
internal sealed record ShaderProperty(string Name, PropertyKind Kind, Vector4 Default, int Value, int Part, int Texture);

/// <summary>
/// A shader file: lines that declare its properties, then a part for each corner (`vertex`) and one for each pixel (`pixel`),
/// or, for effects on the finished picture, the part `screen`.
/// <code>
/// property number _DissolvePower 0.65
/// transparent
/// vertex
/// ...
/// </code>
/// </summary>
internal sealed class ShaderSource
{
    private const int NumbersInValue = 4;

    private readonly List<ShaderProperty> _properties = [];
    private int _numbers;
    private int _numberValue = -1;

    public ShaderSource(string text)
    {
        var parts = new Dictionary<string, List<string>> { ["vertex"] = [], ["pixel"] = [], ["screen"] = [] };
        List<string>? part = null;
        foreach (var line in text.Split('\n'))
        {
            if (parts.TryGetValue(line.Trim(), out var next))
                part = next;
            else if (part is not null)
                part.Add(line);
            else
                Declare(line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries));
        }
        Vertex = string.Join('\n', parts["vertex"]);
        Pixel = string.Join('\n', parts["pixel"]);
        Screen = string.Join('\n', parts["screen"]);
    }

    public ShaderProperty[] Properties => _properties.ToArray();

    public int ValueCount { get; private set; }

    public int TextureCount { get; private set; }

    /// <summary>Drawn after all solid things, from far to near.</summary>
    public bool IsTransparent { get; private set; }

    /// <summary>Sprites and particles below it are drawn as if they swam on it, or nobody would see a mark on the ground.</summary>
    public bool IsWater { get; private set; }

    public string Vertex { get; }

    public string Pixel { get; }

    /// <summary>Of a screen effect: what it makes of the finished picture.</summary>
    public string Screen { get; }

    private void Declare(string[] words)
    {
        switch (words)
        {
            case ["transparent"]:
                IsTransparent = true;
                break;
            case ["water"]:
                IsTransparent = IsWater = true;
                break;
            case ["property", "texture", var name]:
                _properties.Add(new ShaderProperty(name, PropertyKind.Texture, new Vector4(1, 1, 0, 0), ValueCount++, 0, TextureCount++));
                break;
            case ["property", "colour", var name, .. var colour]:
                var c = Array.ConvertAll(colour, WrittenNumber.Read);
                _properties.Add(new ShaderProperty(name, PropertyKind.Colour, new Vector4(c[0], c[1], c[2], c[3]), ValueCount++, 0, -1));
                break;
            case ["property", "number", var name, var value]:
                if (_numbers++ % NumbersInValue == 0)
                    _numberValue = ValueCount++;
                _properties.Add(new ShaderProperty(name, PropertyKind.Number, new Vector4(WrittenNumber.Read(value)), _numberValue, (_numbers - 1) % NumbersInValue, -1));
                break;
        }
    }
}
