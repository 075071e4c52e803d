namespace Korvath;

/// <summary>Glass that an explosion has cracked.</summary>
public class CrackedScreenView : SplashScreenView
{
    public static CrackedScreenView? Instance => SceneInstance<CrackedScreenView>.Get();
}
