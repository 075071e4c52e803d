using Engine.Input;

namespace Korvath;

/// <summary>When the player runs: while he goes ahead and holds the key, or has pressed a gamepad's stick once; and while his thumb is at the rim of the stick on the screen.
/// Running and aiming end each other: the key that went down later counts.</summary>
internal sealed class Running(PlayerInputController input)
{
    /// <summary>The frame in which the key last went down.</summary>
    private int _pressed;

    /// <summary>A gamepad's stick was pressed, and leans ahead since: nobody holds it pressed for a whole way.</summary>
    private bool _isStickOn;
    private bool _wasWanted;

    /// <summary>In a rage each step is a run.</summary>
    public bool IsRaging { private get; set; }

    /// <summary>He wants to, and can: not in the air, and not while his hands fire or load.</summary>
    public bool IsOn(bool isInAir) => IsWanted && !isInAir && !input.Shoot()
        && WeaponItemsManager.Instance.OrNone()?.currentWeaponItem.OrNone() is not { isReloading: true };

    /// <summary>A drunkard never does.</summary>
    public bool IsWanted => !input.IsDrunk
        && (input.touchScreenInputs.moveJoystick.IsRunActive() || input.isMoveInputNow && IsRaging || _isStickOn || IsKeyHeld && !HasAimedSince);

    private bool IsKeyHeld => CharacterKeys.IsAnyHeld(input.keyboardInputs.RunKey)
        && input.touchScreenInputs.moveJoystick.MoveInput().Z + CharacterKeys.Axis("Vertical") > 0;

    /// <summary>Who takes aim as he runs may have the key for running still held: he runs on when he has lowered the sights, or presses it anew.</summary>
    private bool HasAimedSince => input.Sights.IsKeyHeld(_pressed);

    /// <summary>Hears of the key in each frame, after the buttons: one of them crouches, and that ends a run.</summary>
    public void Follow(ControlBindings.Binding key, bool isHeard)
    {
        if (key.WasPressed)
            _pressed = Time.Frame;
        _isStickOn = isHeard && (_isStickOn || key.pad.Any(Keys.IsHeld)) && Axes.Value("Vertical") > 0
            && !input.PullsTrigger() && !input.Zoom() && !HasAimedSince && !input.Crouch();
        if (_wasWanted && !IsWanted)
            input.Sights.RaiseHeld();
        _wasWanted = IsWanted;
    }
}
