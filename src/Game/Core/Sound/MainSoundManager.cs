namespace Korvath;

/// <summary>Plays the sounds that are asked for by key.</summary>
public class MainSoundManager : Component
{
    public List<SoundPackList> uiSoundPackLists = [];
    public List<SoundPackList> itemSoundPackLists = [];

    /// <summary>The shot of every firearm that has none of its own.</summary>
    public SoundReference defaultWeaponShotSoundEvent;

    public static MainSoundManager? Instance => SceneInstance<MainSoundManager>.Get();

    /// <summary>A sound of the interface, which has no place.</summary>
    public void PlayUISound(string soundKey)
    {
        if (soundKey.Length > 0 && Find(uiSoundPackLists, soundKey) is { } sound)
            PlayOneShotUI(sound);
    }

    /// <summary>As above, higher or lower by a factor.</summary>
    public void PlayUISound(string soundKey, float pitch)
    {
        if (Find(uiSoundPackLists, soundKey) is not { } sound || !IsPlayable(sound))
            return;
        var tone = Sounds.Create(sound);
        tone.SetParameter("pitch", pitch);
        tone.Start();
        tone.Release();
    }

    public void PlayItemSound(string soundKey, Vector3 position)
    {
        if (soundKey.Length > 0 && Find(itemSoundPackLists, soundKey) is { } sound)
            PlayOneShotItem(sound, position);
    }

    public void PlayOneShotUI(SoundReference sound)
    {
        if (IsPlayable(sound))
            Sounds.Play(sound);
    }

    public void PlayOneShotItem(SoundReference sound, Vector3 position)
    {
        if (IsPlayable(sound))
            Sounds.Play(sound, position);
    }

    private static bool IsPlayable(SoundReference sound)
    {
        if (AppUtilities.IsSoundEventValid(sound))
            return true;
        Log.Once(LogLevel.Warning, $"There is no sound '{sound}'.");
        return false;
    }

    private static SoundReference? Find(List<SoundPackList> packs, string soundKey)
    {
        foreach (var pack in packs)
            if (pack.GetSoundItem(soundKey) is { } item)
                return item.soundEvent;
        Log.Once(LogLevel.Warning, $"NO SOUND WITH KEY {soundKey}");
        return null;
    }
}
