namespace Korvath;

/// <summary>Dirt in the eyes.</summary>
public class DirtScreenView : SplashScreenView
{
    public static DirtScreenView? Instance => SceneInstance<DirtScreenView>.Get();
}
