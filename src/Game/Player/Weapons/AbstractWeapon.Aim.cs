using Engine.Rendering;

namespace Korvath;

// Sights and hands.
public abstract partial class AbstractWeapon
{
    private const float HandsSpeed = 15;
    private const float StepReach = 0.014f;

    /// <summary>How much the hands of a shaking player go astray; the same for every weapon.</summary>
    public static float inaccuracyValue;

    private Camera? _gunCamera;
    private Scatter? _scatter;
    private bool _prevAiming;
    private bool _hideAim;
    private bool _hideAimCenterDot;
    private (bool Cross, bool Dot, bool Bars)? _shownAim;

    /// <summary>The weapon was raised to the eye in the last frame.</summary>
    public bool PrevAiming => _prevAiming;

    /// <summary>The skin in use, or the first one.</summary>
    public SkinDataItem currentSkin => SkinManager.GetDataInUse(weaponData);

    /// <summary>What draws the hands. Shots start from it.</summary>
    protected Camera? gunCamera
    {
        get
        {
            if (!_gunCamera.Exists())
                _gunCamera = WeaponCamera.Instance.OrNone()?.Camera;
            return _gunCamera;
        }
    }

    /// <summary>Of a model that shows where its sights are, only the distance is authored.</summary>
    private Vector3 AimedPlace => sight is { } seen ? new Vector3(-seen.X, -seen.Y, currentSkin.handsZoomPosition.Z) : currentSkin.handsZoomPosition;

    /// <summary>From the eye through the middle of the picture.</summary>
    protected Ray AimRay => gunCamera is { } eye
        ? new Ray(eye.DrawnPosition, Vector3.Transform(Vector3.UnitZ, eye.DrawnRotation))
        : new Ray(Transform.Position, Transform.Forward);

    private Scatter Scatter => _scatter ??= new Scatter(weaponData);

    /// <summary>1 is perfect; holding the trigger wears it down.</summary>
    public float GetAccuracy() => Scatter.GetAccuracy(isAiming: !weaponData.isMeleeWeapon && _handsAnim.GetBool("isAiming"), _holdTime);

    public Ray ReturnFireRayWithAccuracy(Ray ray, float accuracy) => Scatter.Apply(ray, accuracy);

    /// <summary>Tells the hands whether they aim.</summary>
    protected virtual void CheckZoom() => _animsContainer.SetBool("isAiming", Input?.Zoom() == true);

    /// <summary>How far a turn may go to move the picture as far as without sights, which enlarge each turn, kick and sway with the target.</summary>
    public static float PictureScale =>
        WeaponItemsManager.Instance.OrNone()?.currentWeaponItem.OrNone() is AbstractWeapon { gunCamera: { } eye } weapon
            ? MathF.Tan(eye.FieldOfView / 2 * Turn.ToRadians) / MathF.Tan(weapon.weaponData.cameraDefaultFov / 2 * Turn.ToRadians)
            : 1;

    protected void KickView() => CameraKick.Instance.OrNone()?.Kick(weaponData.cameraKick * PictureScale, weaponData.cameraClimb * PictureScale);

    private void ResetAim()
    {
        var showsAim = AppConfigManager.Instance.OrNone()?.gameSettingsData is { showWeaponAim: true };
        _hideAim = !showsAim || currentSkin.hideAim;
        _hideAimCenterDot = currentSkin.hideAimCenterDot;
        _prevAiming = false;
        _shownAim = null;
    }

    private void UpdateAim(PlayerInputController input)
    {
        if (_isReloading && !_prevAiming)
            return;
        var isZoomed = input.Zoom() && !weaponData.isMeleeWeapon && !_isDrawing;
        var hands = handsRoot.Transform;
        var place = isZoomed ? AimedPlace : currentSkin.handsDefaultPosition + StepSway();
        hands.LocalPosition = Vector3.Lerp(hands.LocalPosition, place, Time.Share(HandsSpeed));
        NarrowView(isZoomed);
        if (isZoomed != _prevAiming)
            PlaySound(isZoomed ? WeaponSound.AimOn : WeaponSound.AimOff);
        _prevAiming = isZoomed;
        SetAimCrossView(!weaponData.isMeleeWeapon, !weaponData.isMeleeWeapon && !input.Zoom(), !isZoomed || sight is null);
        hands.LocalRotation = Scatter.Sway(hands.LocalRotation, (input.LookInput() + input.ShotInput()) * PictureScale);
    }

    /// <summary>A weapon at the hip lags behind the steps.</summary>
    private static Vector3 StepSway()
    {
        var sway = FP_CameraLook.Instance.OrNone()?.GetStepSway() ?? Vector2.Zero;
        return new Vector3(sway * StepReach, 0);
    }

    private void NarrowView(bool isZoomed)
    {
        if (gunCamera is not { } eye)
            return;
        var wanted = isZoomed ? weaponData.cameraZoomFov : weaponData.cameraDefaultFov;
        eye.FieldOfView += (wanted - eye.FieldOfView) * Time.Share(weaponData.cameraFovSpeed);
    }

    /// <summary>Acts on changes only: each one moves the messages of the HUD.</summary>
    private void SetAimCrossView(bool showAim, bool showCenterDot, bool showBars)
    {
        if (AimScreenView.Instance.OrNone() is not { } cross)
            return;
        var wanted = (showAim && !_hideAim, showCenterDot && !_hideAimCenterDot, showBars);
        if (_shownAim == wanted && cross.isShowingNow == wanted.Item1)
            return;
        _shownAim = wanted;
        cross.SetShown(wanted.Item1);
        cross.SetCenterDotView(wanted.Item2);
        cross.SetBars(wanted.Item3);
    }
}
