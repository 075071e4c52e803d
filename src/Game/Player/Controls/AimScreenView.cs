namespace Korvath;

/// <summary>The crosshair with its hit lines.</summary>
public partial class AimScreenView : Component
{
    public static AimScreenView? Instance => SceneInstance<AimScreenView>.Get();
}
