namespace Korvath;

/// <summary>Plays and blends the music of menu, hub and levels.</summary>
public partial class MainMusicManager : Component
{
    public static MainMusicManager? Instance => SceneInstance<MainMusicManager>.Get();

    public void StopAllMusic() { }

    public void PlayLocationMusic(LocationGroupType group, int serialNumber, LocationMusicType type) { }

    public void GenerateLocationMusicPlaylists(LocationGroupType group, int serialNumber) { }

    public void SetPauseSound(bool paused) { }
}
