namespace Korvath;

/// <summary>The view reddens as the player nears his death.</summary>
public class RedScreenView : Component
{
    [OnSameElement] public AlphaGroup cg;

    public static RedScreenView? Instance => SceneInstance<RedScreenView>.Get();

    /// <summary>More than 1 counts as 1.</summary>
    public void SetAlpha(float alpha) => cg.Alpha = alpha;
}
