namespace Korvath;

/// <summary>Faces the player's hands.</summary>
public class RotateToPlayerCamera : CameraBillboard
{
    protected override Transform? FindCamera() => PlayerWeaponHandsView.Instance.OrNone()?.Transform;
}
