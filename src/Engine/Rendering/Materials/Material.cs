/*
 * Holds the numbers, colours and textures that a shader draws with, in arrays laid out as that
 * shader's source declares them. Access by name asks the shader where a value lies: a number is
 * one part of a vector, a colour a whole vector, and a texture has a slot of its own besides a
 * vector for scale and offset. The arrays fit one shader only, so exchanging it makes new ones,
 * and TakeValues carries the values over by name and kind. Read settles the shader first and then
 * fills its properties from the file.
 */
using Engine.Content;

namespace Engine.Rendering;

/// <summary>A shader with values for its properties. Writing a property that the shader lacks does nothing.
/// In a file: <c>&lt;material shader="ice" _IntensityEmmis="0.9" _MainTex="units/walker" _MainTex.scale="0.25 0.5"/&gt;</c>.</summary>
[Element("material")]
public sealed class Material : DataAsset
{
    private const string MainTexture = "_MainTex";
    private const string MainColour = "_Color";
    /// <summary>
    /// Asked for only after Has, since GetNumber gives 0 for a missing property and that would
    /// count as faded out.
    /// </summary>
    private const string Fade = "_Fade";

    private Shader _shader;
    /// <summary>
    /// Up to four numbers share one vector, so the fifth number of a shader begins a second one.
    /// Its length is the shader's ValueCount.
    /// </summary>
    private Vector4[] _values;
    private Texture?[] _textures;

    public Material(Shader shader)
    {
        _shader = shader;
        // Cloned, because all materials of this shader start from the same array and would
        // otherwise write into each other.
        _values = (Vector4[])shader.StartValues.Clone();
        _textures = new Texture?[shader.Source.TextureCount];
    }

    /// <summary>
    /// Needs the shader "solid" to exist, or the constructor it calls fails on null. Read puts the
    /// file's own shader in its place.
    /// </summary>
    private Material() : this(Shader.Find("solid")!) { }

    /// <summary>A copy with all values.</summary>
    public Material(Material original)
    {
        // Owner isn't taken along; whoever makes the copy sets it in the initializer.
        name = original.name;
        _shader = original._shader;
        _values = (Vector4[])original._values.Clone();
        // The copy gets its own slots but shows the same textures.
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
            // The old arrays are laid out for the old shader, so they are kept together with it
            // until their values have been taken over.
            var former = new Material(this);
            _shader = value;
            _values = (Vector4[])value.StartValues.Clone();
            _textures = new Texture?[value.Source.TextureCount];
            TakeValues(former);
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
        get => GetColour(MainColour);
        set => SetColour(MainColour, value);
    }

    /// <summary>Which column of a model's colours it chooses, from 0.</summary>
    internal int Variant => Place(MainTexture) is { X: > 0 } place ? (int)MathF.Round(place.Z / place.X) : 0;

    /// <summary>Faded out altogether. Drawn nevertheless, its depth would cut a hole into shades and smoke behind it.</summary>
    internal bool IsUnseen => _shader.Source.IsTransparent && (Colour.W <= 0 || Has(Fade) && GetNumber(Fade) <= 0);

    /// <summary>The renderer whose own copy this is.</summary>
    internal Renderer? Owner { get; init; }

    /// <summary>As the shader reads them for each thing that it draws.</summary>
    internal ReadOnlySpan<Vector4> Values => _values;

    internal ReadOnlySpan<Texture?> Textures => _textures;

    public bool Has(string property) => _shader.Property(property) is not null;

    /// <summary>
    /// Cuts off towards zero: 2.9 gives 2 and -2.9 gives -2.
    /// </summary>
    public int GetInteger(string property) => (int)GetNumber(property);

    public void SetInteger(string property, int value) => SetNumber(property, value);

    /// <summary>
    /// Gives 0 if the shader lacks the property or has it as another kind.
    /// </summary>
    public float GetNumber(string property) =>
        _shader.Property(property) is { Kind: PropertyKind.Number } found ? _values[found.Value][found.Part] : 0;

    public void SetNumber(string property, float value)
    {
        // NaN and infinity are ignored, and the former number stays.
        if (_shader.Property(property) is { Kind: PropertyKind.Number } found && float.IsFinite(value))
            _values[found.Value][found.Part] = value;
    }

    public Vector4 GetColour(string property) =>
        _shader.Property(property) is { Kind: PropertyKind.Colour } found ? _values[found.Value] : default;

    public void SetColour(string property, Vector4 value)
    {
        if (_shader.Property(property) is { Kind: PropertyKind.Colour } found)
            _values[found.Value] = value;
    }

    public Texture? GetTexture(string property) =>
        _shader.Property(property) is { Kind: PropertyKind.Texture } found ? _textures[found.Texture] : null;

    public void SetTexture(string property, Texture? texture)
    {
        if (_shader.Property(property) is { Kind: PropertyKind.Texture } found)
            _textures[found.Texture] = texture;
    }

    public Vector2 GetTextureScale(string property) => new(Place(property).X, Place(property).Y);

    /// <summary>
    /// Scale is the first half of the vector and offset the second; "with" leaves the offset as it
    /// was.
    /// </summary>
    public void SetTextureScale(string property, Vector2 scale) => SetPlace(property, Place(property) with { X = scale.X, Y = scale.Y });

    public Vector2 GetTextureOffset(string property) => new(Place(property).Z, Place(property).W);

    public void SetTextureOffset(string property, Vector2 offset) => SetPlace(property, Place(property) with { Z = offset.X, W = offset.Y });

    /// <summary>Takes over the values of all properties that both have.</summary>
    public void TakeValues(Material other)
    {
        foreach (var from in other._shader.Properties)
        {
            // A property of the same name but another kind is passed over and keeps its value
            // here.
            if (_shader.Property(from.Name) is not { } to || to.Kind != from.Kind)
                continue;
            // Only the one part is written, since other numbers may share the vector and the same
            // number may lie elsewhere in the other shader.
            if (to.Kind == PropertyKind.Number)
                _values[to.Value][to.Part] = other._values[from.Value][from.Part];
            else
                _values[to.Value] = other._values[from.Value];
            // The vector copied above was its scale and offset; the picture itself lies in a
            // separate slot.
            if (to.Kind == PropertyKind.Texture)
                _textures[to.Texture] = other._textures[from.Texture];
        }
    }

    protected internal override void Read(ContentNode node)
    {
        // Comes before the properties, because the shader decides which names are looked for in
        // the node.
        if (node.TryGet<Shader>("shader", out var shader))
        {
            Shader = shader;
            TakeValues(new Material(shader)); // what the file leaves out starts as this shader has it
        }
        foreach (var property in _shader.Properties)
        {
            // The present value serves as the fallback, so what the file leaves out stays
            // unchanged.
            if (property.Kind == PropertyKind.Number)
                SetNumber(property.Name, node.Get(property.Name, GetNumber(property.Name)));
            else if (property.Kind == PropertyKind.Colour)
                SetColour(property.Name, node.Get(property.Name, GetColour(property.Name)));
            else
                ReadTexture(property, node);
        }
        // Comes last, when all properties of the shader have been asked for.
        node.ReportUnused();
    }

    private void ReadTexture(ShaderProperty property, ContentNode node)
    {
        if (node.TryGet<Texture>(property.Name, out var texture))
            _textures[property.Texture] = texture;
        // Read even if the file names no texture, so a scale or offset can stand alone.
        SetTextureScale(property.Name, node.Get($"{property.Name}.scale", GetTextureScale(property.Name)));
        SetTextureOffset(property.Name, node.Get($"{property.Name}.offset", GetTextureOffset(property.Name)));
    }

    /// <summary>
    /// X and Y are the scale, Z and W the offset. A missing property gives zeros, which Variant
    /// takes as column 0; a scale of 0.25 with an offset of 0.5 gives column 2.
    /// </summary>
    private Vector4 Place(string property) =>
        _shader.Property(property) is { Kind: PropertyKind.Texture } found ? _values[found.Value] : default;

    private void SetPlace(string property, Vector4 place)
    {
        if (_shader.Property(property) is { Kind: PropertyKind.Texture } found)
            _values[found.Value] = place;
    }
}
