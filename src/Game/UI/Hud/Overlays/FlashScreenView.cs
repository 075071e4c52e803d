namespace Korvath;

/// <summary>The white that a flashbang leaves before the eyes.</summary>
public class FlashScreenView : Component
{
    [OnSameElement] public AlphaGroup group;

    public static FlashScreenView? Instance => SceneInstance<FlashScreenView>.Get();
}
