namespace Korvath;

/// <summary>Spare: films are chosen and played by a <see cref="CinematicCutscenePlayer"/>. Stands for all films of a scene.</summary>
public class CinematicCutsceneManager : Component
{
    public static CinematicCutsceneManager? Instance => SceneInstance<CinematicCutsceneManager>.Get();
}
