namespace Korvath;

/// <summary>Glass that an explosion has cracked.</summary>
public class CrackedScreenView : AbstractScreenView
{
    public static CrackedScreenView? Instance => SceneInstance<CrackedScreenView>.Get();
}
