namespace Korvath;

/// <summary>The shooting gallery of the hub.</summary>
public partial class ShootingGalleryTrigger : Component
{
    /// <summary>Its buttons take the place of the shop buttons then.</summary>
    public static bool IsPlayerInside => SceneInstance<ShootingGalleryTrigger>.Get().OrNone()?.isPlayerInTrigger == true;

    public bool isPlayerInTrigger { get; set; }
}
