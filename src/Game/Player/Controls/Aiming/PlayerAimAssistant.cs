using Engine.Rendering;

namespace Korvath;

/// <summary>Slows the view on a target and fires when the crosshair rests on one, as the player's settings and his weapon allow.</summary>
public class PlayerAimAssistant : Component
{
    [Optional, OnSameElement] public PlayerInputController? playerInput;

    /// <summary>Seconds that an enemy stands in the crosshair of a weapon that doesn't fire by itself, until its trigger is told.</summary>
    private const float Patience = 0.7f;

    /// <summary>Seconds after a shot in which nobody needs to be told.</summary>
    private const float Knowing = 10;

    private WeaponItemData? _currentWeaponData;
    private float _waiting;
    private bool _prevShowAutoshootAim;

    public static PlayerAimAssistant? Instance => SceneInstance<PlayerAimAssistant>.Get();

    private static AutoshootAimView? View => AutoshootAimView.Instance.OrNone();

    private static bool IsLoaded => WeaponItemsManager.Instance.OrNone()?.currentWeaponItem.OrNone() is { } weapon && (weapon.weaponData.isMeleeWeapon || weapon.currentAmmoInMag > 0);

    private static bool IsWanted => DeviceControls.AreThumbsAiming && PlayerHealthController.Instance.OrNone() is not { isDead: true };

    protected override void OnStarted()
    {
        WeaponItemsManager.Instance.OrNone()?.onWeaponChanged.Add(OnWeaponChanged);
        OnWeaponChanged();
    }

    protected override void OnDestroyed() => WeaponItemsManager.Instance.OrNone()?.onWeaponChanged.Remove(OnWeaponChanged);

    protected override void OnUpdate()
    {
        if ((playerInput.OrNone() ?? PlayerInputController.Instance) is not { } input)
            return;
        if (!IsWanted)
        {
            Apply(input, 1, false);
            View?.SetDisabledAimView(false);
            View?.SetTriggerView(false);
            StopAnimation();
            return;
        }
        var isZooming = input.Zoom();
        var eye = Camera.Main;
        var sensitivity = 1f;
        var fires = false;
        bool? show = null;
        var isWaiting = false;
        foreach (var target in AimTargetObject.all)
        {
            target.UpdateProjectionItem(eye);
            target.SetZooming(isZooming);
            target.canvasItem.SetWeaponValues(_currentWeaponData);
            sensitivity = Math.Min(sensitivity, target.canvasItem.GetDynamicSensitivity());
            fires |= target.canvasItem.GetAutoshoot(Time.RealNow, out var isReady, out var isInRange);
            if (isReady)
                show = show == true || isInRange;
            isWaiting |= target.canvasItem.WaitsForTrigger();
        }
        Apply(input, sensitivity, fires);
        Animate(show);
        View?.SetDisabledAimView(show == false);
        TellTrigger(_currentWeaponData is { hasAutoshoot: false } && input.Shoot(), isWaiting && IsLoaded);
    }

    private void OnWeaponChanged()
    {
        if (WeaponItemsManager.Instance.OrNone()?.currentWeaponItem.OrNone() is { } weapon)
            _currentWeaponData = weapon.weaponData;
    }

    /// <summary>Who is used to guns that fire by themselves waits for the others, too.</summary>
    private void TellTrigger(bool isFiring, bool isWaiting)
    {
        _waiting = isFiring ? -Knowing : isWaiting || _waiting < 0 ? _waiting + Time.Delta : 0;
        View?.SetTriggerView(isWaiting && _waiting > Patience);
    }

    private static void Apply(PlayerInputController input, float sensitivity, bool fires)
    {
        input.touchScreenInputs.lookPad.OrNone()?.SetDynamicSensitivity(sensitivity);
        input.SetAutoshoot(fires);
    }

    private void Animate(bool? show)
    {
        if (show != true)
            StopAnimation();
        else if (!_prevShowAutoshootAim)
        {
            _prevShowAutoshootAim = true;
            View?.Animate(_currentWeaponData?.autoshootBorder.activationDelay ?? 0);
        }
    }

    private void StopAnimation()
    {
        if (!_prevShowAutoshootAim)
            return;
        _prevShowAutoshootAim = false;
        View?.Reset();
    }
}
