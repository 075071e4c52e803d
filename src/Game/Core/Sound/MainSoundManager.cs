namespace Korvath;

/// <summary>Plays the sounds that are asked for by key.</summary>
public partial class MainSoundManager : Component
{
    public static MainSoundManager? Instance => SceneInstance<MainSoundManager>.Get();
}
