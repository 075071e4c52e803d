namespace Korvath;

/// <summary>Plays the sounds that are asked for by key.</summary>
public partial class MainSoundManager : Component
{
    public static MainSoundManager? Instance => SceneInstance<MainSoundManager>.Get();

    /// <summary>A sound of the interface, which has no place.</summary>
    public void PlayUISound(string soundKey) { }
}
