namespace Korvath;

/// <summary>The crosshair with its hit lines.</summary>
public partial class AimScreenView : Component
{
    public static AimScreenView? Instance => SceneInstance<AimScreenView>.Get();

    /// <summary>Flashes the hit marker.</summary>
    public void OnDamage(bool headshot) { }
}
