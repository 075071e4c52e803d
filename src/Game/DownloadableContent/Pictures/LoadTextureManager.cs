using Engine.Rendering;

namespace Korvath;

/// <summary>Spare: models have colours and no textures. Textures that take the place of others of the same name.</summary>
public class LoadTextureManager : Component
{
    public List<Texture> _texturesList = [];

    public static LoadTextureManager? Instance => SceneInstance<LoadTextureManager>.Get();

    public Texture? GetTexture(string textureName) => _texturesList.Find(texture => texture.Name == textureName);
}
