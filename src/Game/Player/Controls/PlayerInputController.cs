using Engine.Input;

namespace Korvath;

/// <summary>Answers what the player wants in this frame, whatever device says so.</summary>
public partial class PlayerInputController : Component
{
    /// <summary>What sights take from a finger's way.</summary>
    public const float ZoomDivisor = 3;

    /// <summary>What is left of a drunkard's pace ahead, who can't run either. Aside he stumbles as quickly as anybody, or he couldn't answer an attack.</summary>
    private const float DrunkPace = 0.7071f;

    public bool UseMobileInput = true;
    public TouchScreenInputs touchScreenInputs = new();
    public KeyboardInputs keyboardInputs = new();

    [RunTime] public bool isMoveInputNow;
    [RunTime] public bool isLookInputNow;

    private readonly DrunkSway _drunkSway = new();
    private readonly LookStick _lookStick = new();

    /// <summary>Only tells a new pull from a held one; the weapon remembers the click.</summary>
    private EarlyPress _trigger;

    /// <summary>Presses from before this frame weren't meant for him: the key that has answered a window or skipped a film is often still held when he can move again.</summary>
    private int _heardSince;

    /// <summary>Real time: until then a click is the second one on what has just closed.</summary>
    private double _triggerRestsUntil;
    private bool _autoshoot;
    private bool _inverted;

    public PlayerInputController() => (Sights, Running) = (new Sights(this), new Running(this));

    public static PlayerInputController? Instance => SceneInstance<PlayerInputController>.Get();

    internal Sights Sights { get; }

    internal Running Running { get; }

    internal bool IsDrunk { get; private set; }

    /// <summary>A press is meant for him, and not for a window, a film or a cursor.</summary>
    public bool HearsPresses => CharacterKeys.AreObeyed && Time.Frame >= _heardSince;

    /// <summary>Sideways and forward. Each question moves a drunkard's sway on.</summary>
    public Vector3 MoveInput()
    {
        var stick = touchScreenInputs.moveJoystick.MoveInput();
        var input = new Vector3(stick.X + CharacterKeys.Axis("Horizontal"), 0, stick.Z + CharacterKeys.Axis("Vertical"));
        isMoveInputNow = input != Vector3.Zero;
        if (isMoveInputNow && IsDrunk)
            input = (input + Vector3.UnitX * _drunkSway.OfMovement()) * float.Lerp(1, DrunkPace, Math.Abs(input.Z) / input.Length());
        return input;
    }

    /// <summary>How far to turn in this frame. Each question moves a drunkard's sway on.</summary>
    public Vector2 LookInput()
    {
        var input = UseMobileInput ? TouchLook() : new Vector2(Axes.Value("Mouse X"), Axes.Value("Mouse Y")) * keyboardInputs.MouseSensitivity;
        isLookInputNow = input.LengthSquared() >= 1e-10f;
        return IsDrunk ? input + _drunkSway.OfLook() : input;
    }

    /// <summary>The way of the finger that fires, as if the screen had its reference size: it turns the view too.</summary>
    public Vector2 ShotInput() => HasThumbFired ? WayOnTrigger : Vector2.Zero;

    public bool Shoot() => PullsTrigger() || _autoshoot && HasScreenControls;

    /// <summary>He himself, while <see cref="Shoot"/> is also true for a gun that fires by itself.</summary>
    public bool PullsTrigger() => Time.RealNow >= _triggerRestsUntil && (HasScreenControls
        ? IsPressed(touchScreenInputs.shotButton) || IsPressed(touchScreenInputs.shotButton2) || CharacterKeys.IsAnyHeld(keyboardInputs.ShootKeyMobile)
        : CharacterKeys.IsAnyHeld(keyboardInputs.ShootKeyDesktop));

    /// <summary>True once for each pull of the trigger, whichever weapon he has in hand by then.</summary>
    public bool HearPull() => _trigger.Follow(PullsTrigger());

    public bool Action() => CharacterKeys.IsAnyHeld(keyboardInputs.ActionKey) || UseMobileInput && IsPressed(touchScreenInputs.actionButton);

    public bool Reload() => CharacterKeys.IsAnyHeld(keyboardInputs.ReloadKey, _heardSince) || touchScreenInputs.reloadButton.OrNone() is { released: true };

    /// <summary>Never: running is told by <see cref="IsRunActive"/>.</summary>
    public bool Run() => false;

    public bool Jump() => CharacterKeys.IsAnyHeld(keyboardInputs.JumpKey, _heardSince) || IsPressed(touchScreenInputs.jumpButton);

    public bool Crouch() => CharacterKeys.IsAnyHeld(keyboardInputs.CrouchKey) || touchScreenInputs.crouchButton.OrNone() is { toggle: true };

    /// <summary>Ends a crouch that a press has switched on; who holds his key goes on.</summary>
    public void StandUp()
    {
        if (touchScreenInputs.crouchButton.OrNone() is { } button)
            button.toggle = false;
    }

    public bool Zoom() => Sights.AreUp;

    public bool IsRunActive() => Running.IsWanted;

    /// <summary>Lowers the sights whatever device raised them, or gives back what was lowered.</summary>
    public void ZoomSwitch(bool on)
    {
        if (on)
            Sights.Raise();
        else
            Sights.Lower();
    }

    public void JoystickClear() => touchScreenInputs.moveJoystick.Clear();

    public void SetAutoshoot(bool fires) => _autoshoot = fires;

    public void SetInvertedControls(bool inverted) => _inverted = inverted;

    /// <summary>Sways steps and view as the data says; false without data ends it.</summary>
    public void SetDrunkControls(bool drunk, PlayerVisualModifierData? data)
    {
        IsDrunk = drunk;
        _drunkSway.Use(data);
    }

    public void SetRageMoveAcceleration(bool rage) => Running.IsRaging = rage;

    public float GetControlsMultiplier() => _inverted ? -1 : 1;

    /// <summary>The press that closes a window in the next frame isn't meant for him either.</summary>
    protected override void OnLateUpdate()
    {
        if (CharacterKeys.AreObeyed)
            return;
        _heardSince = Time.Frame + 2;
        Sights.RaiseHeld();
        if (Keys.WasPressed(Key.MouseLeft))
            _triggerRestsUntil = Time.RealNow + DeviceControls.DoubleClick;
    }

    private bool HasScreenControls => UseMobileInput && FP_Controller.Instance.OrNone()?.IsStanTimerMoreThanZero() != true;

    /// <summary>In this frame, also if it has left meanwhile.</summary>
    private bool HasThumbFired => touchScreenInputs.shotButton.OrNone() is { isPressed: true } or { released: true };

    private Vector2 WayOnTrigger =>
        UseMobileInput && touchScreenInputs.shotButton.Exists()
            ? touchScreenInputs.shotButton.MoveInput() * FP_Lookpad.ReferenceScreen / new Vector2(Screen.Width, Screen.Height)
            : Vector2.Zero;

    private Vector2 TouchLook()
    {
        var lookPad = touchScreenInputs.lookPad.OrNone();
        var pad = lookPad?.LookInput() ?? Vector2.Zero;
        if (lookPad is { IsTouched: false } && !HasThumbFired) // a finger that only lies on it turns the view as anywhere else, where one at a time does
            pad += WayOnTrigger * lookPad.Sensitivity * lookPad.DynamicSensitivity;
        if (Zoom())
            pad /= ZoomDivisor;
        pad += _lookStick.Way(lookPad?.DynamicSensitivity ?? 1) * (lookPad?.Sensitivity ?? 1);
        return pad * GetControlsMultiplier();
    }

    private static bool IsPressed(FP_Button? button) => button.OrNone() is { isPressed: true };

    /// <summary>The controls on the screen. Only stick and zoom button must be there.</summary>
    public class TouchScreenInputs
    {
        public FP_Joystick moveJoystick;
        [Optional] public FP_Lookpad? lookPad;
        [Optional] public FP_Button? runButton;
        [Optional] public FP_Button? jumpButton;
        [Optional] public FP_Button? crouchButton;
        [Optional] public FP_Button? shotButton;
        [Optional] public FP_Button? shotButton2;
        [Optional] public FP_Button? reloadButton;
        public FP_Button zoomButton;
        [Optional] public FP_Button? actionButton;
    }

    public class KeyboardInputs
    {
        public Key[] CrouchKey = [Key.C];
        public Key[] RunKey = [Key.LeftShift];
        public Key[] JumpKey = [Key.Space];
        public Key[] ReloadKey = [Key.R];
        public Key[] ShootKeyMobile = [Key.LeftControl];
        public Key[] ShootKeyDesktop = [Key.MouseLeft];
        public Key[] ZoomKey = [Key.V];
        public Key[] ActionKey = [Key.E];
        public int MouseSensitivity = 50;
    }
}
