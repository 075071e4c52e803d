namespace Korvath;

/// <summary>Plays the music of menu, hub and levels; one piece fades into the next.</summary>
public class MainMusicManager : Component
{
    private const float Inaudible = 0.05f;

    public LocationMusicPackList locationMusicPackList;

    private readonly List<MusicItem> _activeMusicItems = [];
    private readonly HashSet<SoundReference> _recentlyLoadedTracks = [];

    public static MainMusicManager? Instance => SceneInstance<MainMusicManager>.Get();

    /// <summary>Changes to a piece of a level's music; without a pack for the level nothing changes.</summary>
    public void PlayLocationMusic(LocationGroupType group, int serialNumber, LocationMusicType type)
    {
        if (locationMusicPackList.GetPack(group, serialNumber) is not { } pack)
            return;
        var isAmbient = type == LocationMusicType.AmbientTheme;
        AddEventInstance(pack.GetMusic(type), startVolume: isAmbient ? 0 : 1, randomizeStartTimeWhenRepeat: isAmbient, deactivateOtherInstances: true);
    }

    /// <summary>Deals a level's battle and boss tracks anew.</summary>
    public void GenerateLocationMusicPlaylists(LocationGroupType group, int serialNumber) =>
        locationMusicPackList.GetPack(group, serialNumber)?.GeneratePlaylists();

    /// <summary>Starts a piece of music, unless it plays already. One that fades out may be started again.</summary>
    public void AddEventInstance(SoundReference sound, float startVolume, bool randomizeStartTimeWhenRepeat, bool deactivateOtherInstances)
    {
        if (!AppUtilities.IsSoundEventValid(sound) || _activeMusicItems.Exists(item => item.IsActive && item.Sound == sound))
            return;
        if (deactivateOtherInstances)
            StopAllMusic();
        var isRepeat = !_recentlyLoadedTracks.Add(sound);
        var music = new MusicItem(sound, startVolume);
        _activeMusicItems.Add(music);
        music.Start(atRandomPlace: isRepeat && randomizeStartTimeWhenRepeat);
    }

    /// <summary>Lets all music fade out.</summary>
    public void StopAllMusic()
    {
        foreach (var item in _activeMusicItems)
            item.Leave();
    }

    /// <summary>Pauses or resumes what sounds at its places: emitters and the units' voices.</summary>
    public void SetPauseSound(bool paused)
    {
        SoundEmitter.SetAllPaused(paused);
        foreach (var sound in UnitSound.All)
            sound.EventInstance.SetPaused(paused);
    }

    protected override void OnUpdate()
    {
        for (var i = _activeMusicItems.Count - 1; i >= 0; i--)
        {
            var item = _activeMusicItems[i];
            item.Fade(Time.Delta);
            if (item.IsActive || item.Volume >= Inaudible)
                continue;
            item.End(SoundStop.AtOnce);
            _activeMusicItems.RemoveAt(i);
        }
    }

    /// <summary>The next scene has a player of its own; this one's music fades out by itself.</summary>
    protected override void OnDestroyed()
    {
        foreach (var item in _activeMusicItems)
            item.End(SoundStop.Fading);
    }
}
