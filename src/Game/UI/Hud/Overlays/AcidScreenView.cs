namespace Korvath;

/// <summary>Acid that runs down the view.</summary>
public class AcidScreenView : AbstractScreenView
{
    public static AcidScreenView? Instance => SceneInstance<AcidScreenView>.Get();
}
