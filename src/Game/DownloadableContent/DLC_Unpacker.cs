using Engine.Rendering;

namespace Korvath;

public enum DLCUnpackerState
{
    Await,
    Extracting,
}

/// <summary>Files what has arrived by its kind, one bundle a frame, tells everybody who shows such things, and hands them out by name.</summary>
public partial class DLC_Unpacker : Component
{
    [RunTime] public readonly BindableEvent onSoundDlcLoaded = new();
    [RunTime] public readonly BindableEvent onTextureDlcLoaded = new();
    [RunTime] public readonly BindableEvent onSpriteDlcLoaded = new();
    [RunTime] public readonly BindableEvent<string> onSceneDlcLoaded = new();

    [RunTime] public readonly List<ContentBundle> assetBundlesToExtract = [];
    [RunTime] public readonly List<ContentBundle> assetBundlesSprite = [];
    [RunTime] public readonly List<ContentBundle> assetBundlesTexture = [];
    [RunTime] public readonly List<ContentBundle> assetBundlesSoundBank = [];
    [RunTime] public readonly List<ContentBundle> assetBundlesScene = [];
    [RunTime] public DLCUnpackerState currentState;

    // Who shows a picture asks in every frame whether a newer one has come.
    private readonly Dictionary<string, ContentBundle> _sprites = [];
    private readonly Dictionary<string, ContentBundle> _textures = [];

    public static DLC_Unpacker? Instance => SceneInstance<DLC_Unpacker>.Get();

    public void AddAssetBundlesInStack(ContentBundle? bundle)
    {
        if (bundle is not null && !assetBundlesToExtract.Contains(bundle))
            assetBundlesToExtract.Add(bundle);
    }

    /// <summary>Files a bundle at once.</summary>
    public void SortAssetBundles(ContentBundle bundle)
    {
        if (!bundle.IsGone && DLC_Manager.Instance.OrNone() is { } manager)
            foreach (var item in manager.assetBundleItemsList.FindAll(item => item.assetBundleName == bundle.Name))
            {
                File(bundle, item.assetBundleType);
                manager.ForgetOlder(item);
            }
        assetBundlesToExtract.Remove(bundle);
    }

    public static void CheckAndRemoveNulls(List<ContentBundle> bundles) => bundles.RemoveAll(static bundle => bundle.IsGone);

    public bool IsSpriteDownloaded(string name) => _sprites.TryGetValue(name, out var bundle) && !bundle.IsGone;

    public bool IsTextureDownloaded(string name) => _textures.TryGetValue(name, out var bundle) && !bundle.IsGone;

    /// <summary>Forgets a kept sprite of another name. True if one of this name can be loaded and isn't kept yet.</summary>
    public bool NeedLoadSpriteFromDLC(string name, ref Sprite? kept)
    {
        if (kept?.Name != name)
            kept = null;
        return kept is null && IsSpriteDownloaded(name);
    }

    /// <summary>The first bundle that can give the sprite does; without one nothing is told.</summary>
    public void LoadSpriteFromDLC(string name, Action<Sprite>? onLoaded) => StartRoutine(IELoadSprite(name, onLoaded));

    /// <summary>The downloaded texture of this name, the newest of several.</summary>
    public Texture? LoadTexture(string name) => IsTextureDownloaded(name) ? _textures[name].LoadTexture(name) : null;

    /// <summary>The same in the background; nothing is reported if there is none.</summary>
    public void LoadTextureFromDLC(string name, Action<Texture> onLoaded) => StartRoutine(IELoadTexture(name, onLoaded));

    /// <summary>The downloaded bank of sounds of this name.</summary>
    public byte[]? LoadSoundBank(string name) => assetBundlesSoundBank.FindLast(bundle => !bundle.IsGone && bundle.Name == name)?.PackedSounds;

    protected override void OnLateUpdate()
    {
        if (currentState == DLCUnpackerState.Await && assetBundlesToExtract.Count > 0)
            StartRoutine(IEExtract(assetBundlesToExtract[0]));
    }

    private IEnumerator<Wait> IEExtract(ContentBundle bundle)
    {
        currentState = DLCUnpackerState.Extracting;
        try
        {
            SortAssetBundles(bundle);
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
            assetBundlesToExtract.Remove(bundle);
        }
        yield return Wait.EndOfFrame;
        currentState = DLCUnpackerState.Await;
    }

    private void File(ContentBundle bundle, string type)
    {
        switch (type)
        {
            case DLC_Manager.AssetBundleItem.Sprite:
                Append(bundle, assetBundlesSprite);
                Index(_sprites, assetBundlesSprite, firstWins: true);
                onSpriteDlcLoaded.Raise();
                break;
            case DLC_Manager.AssetBundleItem.Texture:
                Append(bundle, assetBundlesTexture);
                Index(_textures, assetBundlesTexture, firstWins: false);
                onTextureDlcLoaded.Raise();
                break;
            case DLC_Manager.AssetBundleItem.SoundBank:
                Append(bundle, assetBundlesSoundBank);
                onSoundDlcLoaded.Raise();
                break;
            case DLC_Manager.AssetBundleItem.Scene:
                Append(bundle, assetBundlesScene);
                onSceneDlcLoaded.Raise(bundle.Name);
                break;
        }
    }

    private static void Append(ContentBundle bundle, List<ContentBundle> filed)
    {
        CheckAndRemoveNulls(filed);
        filed.Add(bundle);
    }

    private static void Index(Dictionary<string, ContentBundle> names, List<ContentBundle> filed, bool firstWins)
    {
        names.Clear();
        foreach (var bundle in filed)
            foreach (var name in bundle.PictureNames)
                if (!firstWins || !names.ContainsKey(name))
                    names[name] = bundle;
    }

    private IEnumerator<Wait> IELoadSprite(string name, Action<Sprite>? onLoaded)
    {
        foreach (var bundle in assetBundlesSprite.ToArray())
        {
            if (!bundle.Contains(name))
                continue;
            var load = Background.Run(() => bundle.LoadSprite(name));
            yield return Wait.For(load);
            if (!load.IsCompletedSuccessfully || load.Result is not { } sprite)
                continue;
            sprite.Name = name;
            onLoaded?.Invoke(sprite);
            yield break;
        }
    }

    private IEnumerator<Wait> IELoadTexture(string name, Action<Texture> onLoaded)
    {
        var load = Background.Run(() => LoadTexture(name));
        yield return Wait.For(load);
        if (load.IsCompletedSuccessfully && load.Result is { } texture)
            onLoaded(texture);
    }
}
