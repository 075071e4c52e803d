namespace Korvath;

/// <summary>Hands out what has been downloaded: sprites, textures, sounds.</summary>
public partial class DLC_Unpacker : Component
{
    public readonly BindableEvent onSpriteDlcLoaded = new();

    public static DLC_Unpacker? Instance => SceneInstance<DLC_Unpacker>.Get();

    /// <summary>Forgets a kept sprite of another name. True if one of this name can be loaded and isn't kept yet.</summary>
    public bool NeedLoadSpriteFromDLC(string name, ref Sprite? kept)
    {
        if (kept?.Name != name)
            kept = null;
        return false;
    }

    public void LoadSpriteFromDLC(string name, Action<Sprite> onLoaded) { }
}
