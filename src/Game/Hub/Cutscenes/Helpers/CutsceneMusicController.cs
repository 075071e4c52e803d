namespace Korvath;

/// <summary>Spare: lessons and films set their music by <see cref="MainMusicManager"/>. Lets all music fade out when a film calls it.</summary>
public class CutsceneMusicController : Component
{
    public void StopMusic() => MainMusicManager.Instance.OrNone()?.StopAllMusic();
}
