namespace Korvath;

/// <summary>A sliding door of the overrun base.</summary>
public class PrologueTutorialDoorController : AbstractDoorController
{
    public static PrologueTutorialDoorController? Instance => SceneInstance<PrologueTutorialDoorController>.Get();
}
