namespace Korvath;

/// <summary>White over the whole view, which fades: after a flashbang, and for a moment when the player is put elsewhere.</summary>
public class FlashScreenView : Component
{
    private const float Glare = 0.8f;
    private const float GlareTime = 0.6f;

    [OnSameElement] public AlphaGroup group;

    public static FlashScreenView? Instance => SceneInstance<FlashScreenView>.Get();

    public void Glint() => Tween.Value(GameObject, Glare, 0, GlareTime, alpha => group.Alpha = alpha);
}
