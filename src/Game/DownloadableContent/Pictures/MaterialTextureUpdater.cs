using Engine.Rendering;

namespace Korvath;

/// <summary>Spare: models have colours and no textures. Gives the materials of some objects the textures that <see cref="LoadTextureManager"/> has for them.</summary>
public class MaterialTextureUpdater : Component
{
    public List<GameObject> objectsList = [];
    public bool addChildObjects;

    protected override void OnStarted()
    {
        if (LoadTextureManager.Instance is not { } textures)
            return;
        foreach (var renderer in objectsList.Where(item => item.Exists()).SelectMany(RenderersOf).Distinct())
            foreach (var material in renderer.Materials)
                if (material.Texture is { } present && textures.GetTexture(present.Name) is { } replacement)
                    material.Texture = replacement;
    }

    private IEnumerable<Renderer> RenderersOf(GameObject item) =>
        addChildObjects ? item.GetComponentsBelow<Renderer>(withHidden: true) : item.GetComponent<Renderer>() is { } own ? [own] : [];
}
