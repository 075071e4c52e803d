using Engine.Input;

namespace Korvath;

/// <summary>Feeds mouse, keys and gamepad in where fingers come in, so that every device works beside the others at any moment.</summary>
public class DeviceControls : Component
{
    /// <summary>Pad units for each pixel of the mouse, whatever the window's size.</summary>
    private const float PixelWay = 0.3f;
    private const float FarAway = 20000;
    private const float LongestTap = 0.3f;

    /// <summary>Seconds from the first press to the end of the second: many click twice on whatever they close.</summary>
    internal const float DoubleClick = 0.35f;

    /// <summary>Seconds for which no window may have held him, and PLAY not have been pressed: who presses again and again means the one that has just gone.</summary>
    private const float PatienceOfPlay = 0.5f;

    public ControlBindings bindings;

    private readonly List<ButtonKey> _buttonKeys = [];

    /// <summary>Those of the hub's windows, which show before he may walk, while the hub thinks about what to tell him.</summary>
    private readonly List<ButtonKey> _windowKeys = [];
    private ButtonKey _playKey;
    private PlayerInputController _input;
    private Vector2 _finger;
    private bool _wasHeard;
    private bool _hasSlept;
    private double _cursorKeyPressed;
    private float _freeSeconds = PatienceOfPlay;

    public static DeviceControls? Instance => SceneInstance<DeviceControls>.Get();

    /// <summary>The player has called the cursor, and hasn't gone on since.</summary>
    public bool IsCursorFreed { get; private set; }

    /// <summary>A hand on mouse and keys needs no help with aiming, and its shots are its own; a thumb gets what its settings promise.</summary>
    public static bool AreThumbsAiming => InputSystem.LastUsed != DeviceKind.KeyboardAndMouse;

    private static FP_Button? VisiblePlayButton =>
        PlayButtonView.Instance.OrNone() is { cgView.isShowingNow: true, CanShowButton: true } view ? view.playButton : null;

    /// <summary>A film runs, and nothing over it wants a cursor.</summary>
    private static bool IsWatching => AbstractCutsceneController.isCutsceneNow && AbstractDialog.all.Count == 0 && !CheatHUDWindow.IsActive;

    /// <summary>He walks; or turns the view or goes back with a gamepad, whose other stick moves the free cursor.</summary>
    private static bool GoesOn => InputSystem.LastUsed == DeviceKind.Gamepad
        ? Axes.Value("GamepadViewHorizontal") != 0 || Axes.Value("GamepadViewVertical") != 0 || Keys.WasPressed(Key.PadB)
        : FP_Controller.Instance.OrNone()?.IsMovement() == true;

    private FP_Lookpad? Pad => _input.touchScreenInputs.lookPad.OrNone();

    protected override void OnCreated()
    {
        _input = GetComponent<PlayerInputController>()!;
        UseKeys(_input.keyboardInputs);
        var touch = _input.touchScreenInputs;
        _buttonKeys.Add(new ButtonKey(new() { pad = bindings.reload.pad }, () => touch.reloadButton));
        _buttonKeys.Add(new ButtonKey(new() { pad = bindings.crouch.pad }, () => touch.crouchButton));
        _buttonKeys.Add(new ButtonKey(bindings.action, VisibleActions.Find));
        _playKey = new ButtonKey(bindings.play, static () => VisiblePlayButton);
        _buttonKeys.Add(new ButtonKey(bindings.nail, () => VisibleActions.Hud?.nailButton.button, isHeld: true));
        _buttonKeys.Add(new ButtonKey(bindings.ultimate, () => VisibleActions.Hud?.ultaUseButton));
        _buttonKeys.Add(new ButtonKey(bindings.skipCountdown, () => VisibleActions.Hud?.battleParamsView.OrNone()?.skipTimerButton));
        _buttonKeys.Add(new ButtonKey(bindings.skills, () => VisibleActions.Hud?.skillsButtonView.OrNone()));
        _windowKeys.Add(new ButtonKey(bindings.pass, () => VisibleActions.Hud?.battlePassView.OrNone() is { isShowingNow: true } view ? view.button : null));
        _windowKeys.Add(new ButtonKey(bindings.quickShop, () => VisibleActions.Hud?.ammoView.OrNone()?.fastShopButton.OrNone()));
        for (var i = 0; i < bindings.quickSlot.Count; i++)
        {
            var place = i;
            _buttonKeys.Add(new ButtonKey(bindings.quickSlot[i], () => ShortcutManager.Instance.OrNone()?.shortcutsList.ElementAtOrDefault(place)));
        }
    }

    /// <summary>Stands before stick, pad and buttons, so that they measure this frame's movement.</summary>
    protected override void OnUpdate()
    {
        OpenSettings(); // first: under them nobody hears his keys
        var isHeard = CharacterKeys.AreHeard;
        _hasSlept &= !Keys.WasAnyPressed && !AbstractDialog.IsAnyHoldingPlayer && !(isHeard && GameplayManager.IsPlayerOnBase());
        var isCursorFree = IsCursorFree(isHeard); // asked each time: under a window it forgets that he freed it
        Mouse.IsCaptured = isHeard && !isCursorFree || IsWatching; // before anybody asks for its buttons: those of a free one press windows
        var isForButtons = _input.HearsPresses;
        foreach (var key in _buttonKeys)
            key.Follow(isForButtons);
        StandUp(); // after the button that crouches, before the run that a crouch would end
        _input.Running.Follow(bindings.run, isHeard);
        CallWindows(isHeard, isForButtons);
        if (isHeard)
            TellOfTouches();
        if (isForButtons)
            ChangeWeapon();
        TurnView(); // last: sights and trigger slow it
        _wasHeard = isHeard;
    }

    /// <summary>Before the step in which he jumps.</summary>
    protected override void OnFixedUpdate() => StandUp();

    /// <summary>For who asks for them, and for who has gone away from a fight. If a level loads or a film runs, they wait until he would have control, which isn't the one frame between two films.</summary>
    private void OpenSettings()
    {
        _hasSlept |= InputSystem.WasUnplugged; // nobody fights on with empty hands
        var isAwayFromFight = (InputSystem.IsPlayerAway || _hasSlept) && !GameplayManager.IsPlayerOnBase();
        if (isAwayFromFight && _wasHeard || bindings.back.WasPressed && !UIManager.PressBack())
            GameGUIManager.Instance.OrNone()?.OpenSettingsWindow();
    }

    /// <summary>Who runs or jumps ends a crouch that is switched on: a gamepad's B closes windows, too, and after one press too many he crept through a whole level.</summary>
    private void StandUp()
    {
        if (CharacterKeys.AreHeard && (bindings.run.WasPressed || bindings.jump.WasPressed))
            _input.StandUp();
    }

    /// <summary>At a counter PLAY doesn't show, and its key opens the map all the same; in the ring of runs it means that one.</summary>
    private void CallWindows(bool isHeard, bool isForButtons)
    {
        var canLeave = PlayButtonView.CanLeave;
        _freeSeconds = AbstractDialog.IsAnyHoldingPlayer ? 0 : _freeSeconds + Time.RealDelta;
        if (_freeSeconds < PatienceOfPlay && bindings.play.WasPressed)
            _freeSeconds = 0;
        var isMeant = canLeave && _freeSeconds > PatienceOfPlay && !PadCursor.IsShown;
        var isAboutToHear = GameGUIManager.Instance.OrNone() is { IsWordDue: true }; // the speech would come down over the window
        foreach (var key in _windowKeys)
            key.Follow((isForButtons || isMeant) && !isAboutToHear);
        _playKey.Follow(isMeant);
        if (!isMeant || !isHeard || !bindings.map.WasPressed || VisiblePlayButton.Exists())
            return;
        if (RingButtonTrigger.Present is { } ring)
            ring.OpenWindow();
        else
            PlayButtonView.OpenMap();
    }

    /// <summary>The machine's sleep tells no window that he is away. Who wakes it counts as back with the first key that he presses.</summary>
    protected override void OnPaused(bool paused) => _hasSlept |= paused && !InputSystem.IsPlayerAway;

    protected override void OnDisabled()
    {
        Mouse.IsCaptured = false;
        Pad?.Release(FP_Lookpad.DeviceFinger);
        foreach (var key in _buttonKeys.Concat(_windowKeys))
            key.Follow(isHeard: false);
        _playKey.Follow(isHeard: false);
    }

    private void UseKeys(PlayerInputController.KeyboardInputs keys)
    {
        keys.ShootKeyMobile = [.. bindings.shoot.keys, .. bindings.shoot.pad];
        keys.ZoomKey = [.. bindings.zoom.keys, .. bindings.zoom.pad];
        keys.ReloadKey = bindings.reload.keys;
        keys.CrouchKey = bindings.crouch.keys;
        keys.JumpKey = [.. bindings.jump.keys, .. bindings.jump.pad];
        keys.RunKey = [.. bindings.run.keys, .. bindings.run.pad];
        // A stunned player doesn't fire, and actions are pressed on their buttons.
        keys.ShootKeyDesktop = keys.ActionKey = [];
    }

    private bool IsCursorFree(bool isHeard)
    {
        var isAsked = WasCursorKeyTapped() || Keys.WasPressed(Key.PadView);
        IsCursorFreed = isHeard && isAsked != IsCursorFreed && !GoesOn;
        return IsCursorFreed || bindings.freeCursor.IsHeld && !Keys.IsHeld(Key.PadView);
    }

    /// <summary>Alt with another key is no tap: it belongs to the desktop.</summary>
    private bool WasCursorKeyTapped()
    {
        if (Keys.WasPressed(Key.Tab))
            _cursorKeyPressed = Time.RealNow;
        return Keys.WasReleased(Key.Tab) && !Keys.WasLost(Key.Tab) && Time.RealNow - _cursorKeyPressed < LongestTap;
    }

    /// <summary>Whoever waits for a touch of the stick hears each step by any device: he may have set out before.
    /// The same for the pad, where the mouse lies all the time.</summary>
    private void TellOfTouches()
    {
        if (FP_Controller.Instance.OrNone()?.IsMovement() == true)
            _input.touchScreenInputs.moveJoystick.onClick.Raise();
        if (Mouse.Movement != Vector2.Zero || Axes.Value("GamepadViewHorizontal") != 0 || Axes.Value("GamepadViewVertical") != 0)
            Pad?.onClick.Raise();
    }

    private void ChangeWeapon()
    {
        var way = bindings.nextWeapon.WasPressed ? 1 : bindings.previousWeapon.WasPressed ? -1 : 0;
        if (way != 0)
            ShortcutManager.Instance.OrNone()?.Step(way, passesGrenades: true);
        else if (Mouse.Notches != 0)
            ShortcutManager.Instance.OrNone()?.Step(-Mouse.Notches);
    }

    /// <summary>The mouse moves a finger of its own over the pad, which gives way to a real one.</summary>
    private void TurnView()
    {
        if (Pad is not { } pad)
            return;
        if (!Mouse.IsCaptured)
        {
            pad.Release(FP_Lookpad.DeviceFinger);
            return;
        }
        if (!pad.IsPressed || _finger.LengthSquared() > FarAway * FarAway)
            pad.Press(FP_Lookpad.DeviceFinger, _finger = Vector2.Zero);
        _finger += Mouse.Movement * PixelWay * HandOverThumb() * new Vector2(Screen.Width, Screen.Height) / FP_Lookpad.ReferenceScreen;
        pad.Drag(FP_Lookpad.DeviceFinger, _finger);
    }

    /// <summary>Firing halves the turning and sights take two thirds of it, which helps a thumb. A hand on a mouse wants
    /// the crosshair to follow it over the picture as always; only scopes slow it as they slow a thumb.</summary>
    private float HandOverThumb()
    {
        var way = _input.Shoot() ? 2f : 1;
        var scale = Math.Max(AbstractWeapon.PictureScale, 1 / PlayerInputController.ZoomDivisor);
        return way * (_input.Zoom() ? scale * PlayerInputController.ZoomDivisor : scale);
    }
}
