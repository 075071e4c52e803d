namespace Korvath;

/// <summary>Spare: music is played by <see cref="MainMusicManager"/>. Takes the music of its object along into the next scene, until somebody stops it.</summary>
public class MusicScript : Component
{
    public void StopMusic() => Destroy(GameObject);

    protected override void OnCreated() => Host.Current.Scenes.Keep(GameObject);
}
