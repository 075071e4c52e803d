namespace Korvath;

/// <summary>Acid in the eyes.</summary>
public class AcidScreenView : SplashScreenView
{
    public static AcidScreenView? Instance => SceneInstance<AcidScreenView>.Get();
}
