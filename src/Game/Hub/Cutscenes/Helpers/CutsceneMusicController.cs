namespace Korvath;

/// <summary>Lets all music fade out when a film calls it.</summary>
public class CutsceneMusicController : Component
{
    public void StopMusic() => MainMusicManager.Instance.OrNone()?.StopAllMusic();
}
