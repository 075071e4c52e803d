using Engine.Content;

namespace Engine.Rendering;

/// <summary>A shader with values for its properties. Writing a property that the shader lacks does nothing.</summary>
public sealed class Material : DataAsset
{
    private const string MainTexture = "_MainTex";

    private Shader _shader;
    private Vector4[] _values;
    private Texture?[] _textures;

    public Material(Shader shader)
    {
        _shader = shader;
        _values = Array.ConvertAll(shader.Properties, property => property.Default);
        _textures = new Texture?[_values.Length];
    }

    /// <summary>A copy with all values.</summary>
    public Material(Material original)
    {
        name = original.name;
        _shader = original._shader;
        _values = (Vector4[])original._values.Clone();
        _textures = (Texture?[])original._textures.Clone();
    }

    /// <summary>Exchanged, it keeps the values of all properties that both shaders have.</summary>
    public Shader Shader
    {
        get => _shader;
        set
        {
            if (ReferenceEquals(_shader, value))
                return;
            var old = new Material(this);
            _shader = value;
            _values = Array.ConvertAll(value.Properties, property => property.Default);
            _textures = new Texture?[_values.Length];
            TakeValues(old);
        }
    }

    /// <summary>The property "_MainTex".</summary>
    public Texture? Texture
    {
        get => GetTexture(MainTexture);
        set => SetTexture(MainTexture, value);
    }

    /// <summary>The property "_Color".</summary>
    public Vector4 Colour
    {
        get => GetColour("_Color");
        set => SetColour("_Color", value);
    }

    /// <summary>The renderer whose own copy this is.</summary>
    internal Renderer? Owner { get; init; }

    public bool Has(string property) => _shader.Place(property) >= 0;

    public int GetInteger(string property) => (int)GetNumber(property);

    public void SetInteger(string property, int value) => SetNumber(property, value);

    public float GetNumber(string property) => Get(property).X;

    public void SetNumber(string property, float value) => Set(property, new Vector4(value));

    public Vector4 GetColour(string property) => Get(property);

    public void SetColour(string property, Vector4 value) => Set(property, value);

    public Texture? GetTexture(string property) => _shader.Place(property) is >= 0 and var place ? _textures[place] : null;

    public void SetTexture(string property, Texture? texture)
    {
        if (_shader.Place(property) is >= 0 and var place)
            _textures[place] = texture;
    }

    public Vector2 GetTextureScale(string property) => Get(property) is var value ? new Vector2(value.X, value.Y) : default;

    public void SetTextureScale(string property, Vector2 scale) => Set(property, Get(property) with { X = scale.X, Y = scale.Y });

    public Vector2 GetTextureOffset(string property) => Get(property) is var value ? new Vector2(value.Z, value.W) : default;

    public void SetTextureOffset(string property, Vector2 offset) => Set(property, Get(property) with { Z = offset.X, W = offset.Y });

    /// <summary>Takes over the values of all properties that both have.</summary>
    public void TakeValues(Material other)
    {
        for (var i = 0; i < other._values.Length; i++)
            if (_shader.Place(other._shader.Properties[i].Name) is >= 0 and var place)
                (_values[place], _textures[place]) = (other._values[i], other._textures[i]);
    }

    private Vector4 Get(string property) => _shader.Place(property) is >= 0 and var place ? _values[place] : default;

    private void Set(string property, Vector4 value)
    {
        if (_shader.Place(property) is >= 0 and var place)
            _values[place] = value;
    }
}
