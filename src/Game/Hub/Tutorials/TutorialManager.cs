namespace Korvath;

/// <summary>Knows which tutorial runs and which are done.</summary>
public partial class TutorialManager : Component
{
    public static TutorialManager? Instance => SceneInstance<TutorialManager>.Get();

    /// <summary>The first tutorial of this class runs now.</summary>
    public bool IsActiveNow<T>() => false;
}
