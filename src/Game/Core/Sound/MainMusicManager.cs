namespace Korvath;

/// <summary>Plays and blends the music of menu, hub and levels.</summary>
public partial class MainMusicManager : Component
{
    public static MainMusicManager? Instance => SceneInstance<MainMusicManager>.Get();

    public void StopAllMusic() { }
}
