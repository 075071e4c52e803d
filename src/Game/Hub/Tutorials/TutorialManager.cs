namespace Korvath;

/// <summary>Knows which tutorial runs and which are done.</summary>
public partial class TutorialManager : Component
{
    public static TutorialManager? Instance => SceneInstance<TutorialManager>.Get();
}
