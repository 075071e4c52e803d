using Engine.Rendering;

namespace Korvath;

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
