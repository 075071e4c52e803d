using Engine.Rendering;

namespace Korvath;

/// <summary>Hands out what has been downloaded: sprites, textures, sounds.</summary>
public partial class DLC_Unpacker : Component
{
    public readonly BindableEvent onSpriteDlcLoaded = new();
    public readonly BindableEvent onSoundDlcLoaded = new();

    public static DLC_Unpacker? Instance => SceneInstance<DLC_Unpacker>.Get();

    /// <summary>Forgets a kept sprite of another name. True if one of this name can be loaded and isn't kept yet.</summary>
    public bool NeedLoadSpriteFromDLC(string name, ref Sprite? kept)
    {
        if (kept?.Name != name)
            kept = null;
        return false;
    }

    public void LoadSpriteFromDLC(string name, Action<Sprite> onLoaded) { }

    public bool IsSpriteDownloaded(string name) => false;

    public bool IsTextureDownloaded(string name) => false;

    /// <summary>The downloaded texture of this name, the newest of several.</summary>
    public Texture? LoadTexture(string name) => null;

    /// <summary>The same in the background; nothing is reported if there is none.</summary>
    public void LoadTextureFromDLC(string name, Action<Texture> onLoaded) { }

    /// <summary>The downloaded bank of sounds of this name.</summary>
    public byte[]? LoadSoundBank(string name) => null;
}
