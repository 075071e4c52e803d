using Engine.Rendering;

namespace Korvath;

/// <summary>Gives what some objects show its downloaded form: a surface takes the place of the built-in one of the same name.
/// The first bundle that has any of them decides for good, so all surfaces of one thing belong into one bundle.</summary>
public class DLCTextureLoader : Component
{
    public RendererType rendererType;
    public List<GameObject> objectsList = [];
    public bool addChildObjects = true;

    private readonly List<Renderer?> _rendererList = [];
    private readonly List<Material> _oldMaterials = [];
    private readonly List<Material> _newMaterials = [];

    public enum RendererType
    {
        MeshRenderer,
        SkinnedMeshRenderer,
    }

    private static DLC_Unpacker? Unpacker => DLC_Unpacker.Instance.OrNone();

    /// <summary>Goes on even if this object is switched off.</summary>
    public void OnTextureUpdate() => Unpacker?.StartRoutine(IEUpdateTextures());

    public IEnumerator<Wait> IEUpdateTextures()
    {
        DLC_Manager.Instance.OrNone()?.ShowLoaderNoTasks();
        if (_oldMaterials.Count == 0)
            FindReplacements();
        UpdateMaterials();
        yield return Wait.Frame;
    }

    /// <summary>A material's name may carry an ending that marks a renderer's own copy.</summary>
    public void UpdateMaterials()
    {
        foreach (var replacement in _newMaterials)
            foreach (var renderer in _rendererList)
                if (renderer.Exists() && renderer.SharedMaterial is { } present && present.name.StartsWith(replacement.name, StringComparison.Ordinal))
                    renderer.SharedMaterial = replacement;
    }

    protected override void OnCreated()
    {
        foreach (var item in objectsList)
            if (addChildObjects)
                _rendererList.AddRange(item.GetComponentsBelow<Renderer>(withHidden: true).Where(found => IsMeant(found) && !_rendererList.Contains(found)));
            else
                _rendererList.Add(item.GetComponent<Renderer>() is { } own && IsMeant(own) ? own : null);
    }

    protected override void OnStarted()
    {
        if (Unpacker is not { } unpacker)
            return;
        if (unpacker.assetBundlesTexture.Count > 0)
            OnTextureUpdate();
        else
            unpacker.onTextureDlcLoaded.Add(OnTextureUpdate);
    }

    protected override void OnDestroyed() => Unpacker?.onTextureDlcLoaded.Remove(OnTextureUpdate);

    private bool IsMeant(Renderer renderer) => renderer is FigureRenderer == (rendererType == RendererType.SkinnedMeshRenderer);

    private void FindReplacements()
    {
        foreach (var renderer in _rendererList)
            if (renderer is SpriteRenderer flat)
                flat.Picture = Find(flat.Picture) ?? flat.Picture;
            else if (renderer.Exists() && renderer.SharedMaterial is { } material && Find(material.Texture) is { } texture)
            {
                _oldMaterials.Add(material);
                _newMaterials.Add(new Material(material) { Texture = texture });
            }
    }

    private static Texture? Find(Texture? present) => present is { Name.Length: > 0 } ? Unpacker?.LoadTexture(present.Name) : null;
}
