using Engine.Rendering;

namespace Korvath;

/// <summary>Spare: aiming is done by <see cref="AbstractWeapon"/>. Brings what the player holds before his eye while he aims, and lets it sway with his view.</summary>
public class AimScript : Component
{
    private const float SwayDivisor = 10;

    public float aimSpeed = 6.5f;
    public float moveSpeed = 15;
    public float fovSpeed = 15;
    public float zoomFov = 30;
    public float defaultFov = 60;
    public Vector3 defaultPosition;
    public Vector3 zoomPosition;
    public Camera gunCamera;
    public SoundReference aimSound;
    public bool isMelee;

    private bool soundHasPlayed;

    protected override void OnUpdate()
    {
        if (PlayerInputController.Instance is not { } input)
            return;
        var isZooming = input.Zoom() && !isMelee;
        if (isZooming && !soundHasPlayed)
            Sounds.Play(aimSound, GameObject);
        soundHasPlayed = isZooming;
        Transform.LocalPosition = Vector3.Lerp(Transform.LocalPosition, isZooming ? zoomPosition : defaultPosition, Time.Share(moveSpeed));
        gunCamera.FieldOfView = float.Lerp(gunCamera.FieldOfView, isZooming ? zoomFov : defaultFov, Time.Share(fovSpeed));
        var sway = (input.LookInput() + input.ShotInput()) / SwayDivisor;
        Transform.LocalRotation = Quaternion.Slerp(Transform.LocalRotation, Turn.FromAngles(-sway.Y, sway.X, 0), Time.Share(aimSpeed));
    }
}
