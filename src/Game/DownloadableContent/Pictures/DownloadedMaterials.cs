using Engine.Rendering;

namespace Korvath;

public static partial class AppUtilities
{
    /// <summary>A copy with the downloaded texture; without one, the material itself.</summary>
    public static Material GetMaterialFromDLC(Material targetMaterial) =>
        targetMaterial.Texture is { } texture && DLC_Unpacker.Instance is { } unpacker && unpacker.IsTextureDownloaded(texture.Name)
            ? new Material(targetMaterial) { Texture = unpacker.LoadTexture(texture.Name) }
            : targetMaterial;

    /// <summary>Gives the renderer a plain material with the downloaded texture of a skin, as soon as it is loaded.</summary>
    public static IEnumerator<Wait> IEUpdateSkinTextureFromDLC(SkinDataItem skin, Renderer renderer)
    {
        if (skin.material?.Texture is not { } texture || DLC_Unpacker.Instance is not { } unpacker || !unpacker.IsTextureDownloaded(texture.Name))
            yield break;
        Texture? loaded = null;
        unpacker.LoadTextureFromDLC(texture.Name, found => loaded = found);
        yield return Wait.Until(() => loaded is not null || !unpacker.Exists());
        if (loaded is not null && renderer.Exists())
            renderer.Material = new Material(Shader.Find("solid")!) { name = skin.material.name, Texture = loaded };
    }
}
