namespace Korvath;

/// <summary>When the counters of the HUD have a button that leads to a shop.</summary>
internal static class ShopAccess
{
    public static bool IsOpen(TutorialObjectDisabler? disabler) =>
        TutorialManager.isBasicTutorialsCompleted && disabler.OrNone()?.currentState != false && !ShootingGalleryTrigger.IsPlayerInside;
}
