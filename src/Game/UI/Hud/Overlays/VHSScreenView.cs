namespace Korvath;

/// <summary>The view of a worn tape, for daily levels.</summary>
public class VHSScreenView : CanvasGroupView
{
    public static VHSScreenView? Instance => SceneInstance<VHSScreenView>.Get();
}
