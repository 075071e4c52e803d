namespace Korvath;

/// <summary>Dirt in the eyes.</summary>
public class DirtScreenView : LingeringScreenView
{
    public static DirtScreenView? Instance => SceneInstance<DirtScreenView>.Get();
}
