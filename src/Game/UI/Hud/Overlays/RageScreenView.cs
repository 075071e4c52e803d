namespace Korvath;

/// <summary>The player sees red, for daily levels.</summary>
public class RageScreenView : CanvasGroupView
{
    public static RageScreenView? Instance => SceneInstance<RageScreenView>.Get();
}
