namespace Engine.Rendering;

internal enum PropertyKind
{
    Number,
    Colour,
    Texture,
}

/// <summary>One property of a shader; a texture's value holds its scale and offset.</summary>
internal sealed record ShaderProperty(string Name, PropertyKind Kind, Vector4 Default);

/// <summary>A way to draw surfaces, with the properties that materials give it.</summary>
public sealed class Shader
{
    private static readonly Vector4 WholeTexture = new(1, 1, 0, 0);

    private static readonly Shader[] Known =
    [
        new("solid", Colour("_Color", 1), Colour("_EmissionColor", 0), Number("_EmissionIntensity", 1), Number("_IntensityEmmis", 1)),
        new("figure", Texture("_MainTex"), Number("_IntensityEmmis", 1), Texture("_Emission")),
        new("dissolve", Texture("_MainTex"), Number("_DissolvePower", 0.65f), Texture("_DissolveTex"), Colour("_DissolveEmissionColor", 0), Number("_DissolveEmissionThickness", 0)),
        new("ice", Texture("_MainTex"), Texture("_Emission"), Number("_IntensityEmmis", 1)),
        new("hands", Texture("_MainTex"), Colour("_ShieldColor", 0), Texture("_ShieldTex"), Number("_ShieldPower", 0)),
        new("fade", Colour("_Color", 1), Number("_Fade", 1)),
        new("particle", Texture("_MainTex"), Colour("_EmisColor", 1)),
        new("line", Texture("_MainTex"), Colour("_EmisColor", 1)),
        new("sky", Colour("_Top", 0.4f), Colour("_Horizon", 0.6f), Colour("_Ground", 0.2f), Number("_Glow", 1)),
    ];

    private Shader(string name, params ShaderProperty[] properties) => (Name, Properties) = (name, properties);

    public string Name { get; }

    internal ShaderProperty[] Properties { get; }

    public static Shader? Find(string name) => Array.Find(Known, shader => shader.Name == name);

    public override string ToString() => Name;

    internal int Place(string property)
    {
        for (var i = 0; i < Properties.Length; i++)
            if (Properties[i].Name == property)
                return i;
        return -1;
    }

    private static ShaderProperty Number(string name, float value) => new(name, PropertyKind.Number, new Vector4(value));

    private static ShaderProperty Colour(string name, float grey) => new(name, PropertyKind.Colour, new Vector4(grey, grey, grey, 1));

    private static ShaderProperty Texture(string name) => new(name, PropertyKind.Texture, WholeTexture);
}
