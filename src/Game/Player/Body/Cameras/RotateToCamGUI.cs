using Engine.Rendering;

namespace Korvath;

/// <summary>Spare: whatever faces the player has a <see cref="CameraBillboard"/>. Faces the player's hands, or the main camera where there are none.</summary>
public class RotateToCamGUI : CameraBillboard
{
    private const float SecondsBetweenSearches = 0.2f;

    private Pace _searches;

    protected override Transform? FindCamera() => PlayerWeaponHandsView.Instance.OrNone()?.Transform ?? Camera.Main.OrNone()?.Transform;

    protected override bool IsSearchDue() => _searches.IsDue(SecondsBetweenSearches);
}
