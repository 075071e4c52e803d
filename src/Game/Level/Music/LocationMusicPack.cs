namespace Korvath;

/// <summary>The music of one level: a calm theme, and tracks for battles and bosses that follow each other in shuffled order.</summary>
public class LocationMusicPack : DataAsset
{
    public LocationGroupType locationGroupType;
    public int locationSerialNumber;
    public SoundReference ambientMusicEvent;
    public List<SoundReference> battleMusic = [];
    public List<SoundReference> bossMusic = [];

    /// <summary>How many halftones above A and E the horn blows, so that it agrees with the calm theme and the last chord of the battles.</summary>
    [Range(-6, 6)] public int horn;

    [RunTime] public MusicPlaylist battleMusicPlaylist = new();
    [RunTime] public MusicPlaylist bossMusicPlaylist = new();

    public float HornPitch => MathF.Pow(2, horn / 12f);

    /// <summary>Deals both playlists anew from the tracks that can be played.</summary>
    public void GeneratePlaylists()
    {
        battleMusicPlaylist.Generate(GetValidEventPathList(battleMusic));
        bossMusicPlaylist.Generate(GetValidEventPathList(bossMusic));
    }

    public SoundReference GetMusic(LocationMusicType type) => type switch
    {
        LocationMusicType.BattleTheme => battleMusicPlaylist.GetNextMusic(),
        LocationMusicType.BossTheme => bossMusicPlaylist.GetNextMusic(),
        _ => ambientMusicEvent,
    };

    public static List<SoundReference> GetValidEventPathList(List<SoundReference> tracks) => tracks.FindAll(AppUtilities.IsSoundEventValid);
}

/// <summary>Tracks in shuffled order. The place in it outlasts a new deal.</summary>
public class MusicPlaylist
{
    private List<SoundReference> _trackList = [];
    private int _currentTrackNumber;

    public void Generate(List<SoundReference> tracks)
    {
        _trackList = [.. tracks];
        AppUtilities.ShuffleList(_trackList);
    }

    /// <summary>Empty where the list has become shorter than the place in it.</summary>
    public SoundReference GetNextMusic()
    {
        var track = _currentTrackNumber;
        _currentTrackNumber = IsTrackNumberValid(track + 1) ? track + 1 : 0;
        return IsTrackNumberValid(track) ? _trackList[track] : default;
    }

    public bool IsTrackNumberValid(int number) => number < _trackList.Count;
}
