using Engine.Rendering;

namespace Korvath;

public enum MaterialPropertyType
{
    BOOL = 0,
    FLOAT = 1,
}

/// <summary>A skin's normal material, whose texture is an atlas of several clothes.</summary>
public class SkinMaterial
{
    [Optional] public Material? material;

    /// <summary>The textures of the shader that take the atlas cell.</summary>
    public List<string> materialPropertyNames = [];

    public int rowsCount = 1;
    public int columnsCount = 1;
    public List<AtlasItem> skinTextureList = [];
}

/// <summary>The cells that show one texture.</summary>
public class AtlasItem
{
    public string skinTextureName = "";
    public List<TextureCoord> textureCoords = [];
}

/// <summary>A cell, counted from 1.</summary>
public class TextureCoord
{
    public int row = 1;
    public int col = 1;
}

/// <summary>Values of the material that skills switch by a name.</summary>
public class SkinEffect
{
    public string effectName = "";
    public List<MaterialProperty> properties = [];
}

public class MaterialProperty
{
    public string propertyName = "";
    public PropertyItem activePropertyValue = new();
    public PropertyItem inactivePropertyValue = new();
}

public class PropertyItem
{
    public MaterialPropertyType type;
    public bool b;
    public float f;
    public float changeTime = 0.5f;

    /// <summary>As the shader takes it.</summary>
    public float Final => type == MaterialPropertyType.FLOAT ? f : b ? 1 : 0;
}
