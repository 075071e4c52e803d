using System.Numerics;
using Engine.Input;
using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Piloting;

/// <summary>Plays for the first time. He knows no stages: he reads hints, presses what they point at, and follows the arrow.</summary>
public sealed class Newcomer(HeldDevice device, PilotSkill skill, int seed)
{
    private const float LettersPerSecond = 18;

    /// <summary>What somebody tries who won't be told.</summary>
    private static readonly Key[] Whims =
    [
        Key.S, Key.Space, Key.MouseLeft, Key.Escape, Key.Enter, Key.S, Key.R, Key.Digit1, Key.Digit2, Key.Digit3, Key.Digit4, Key.Digit5, Key.Digit6, Key.Digit7, Key.C, Key.F,
        Key.A, Key.Q, Key.E, Key.Tab, Key.N, Key.I, Key.P, Key.MouseRight, Key.D, Key.H, Key.X, Key.Escape, Key.Backspace, Key.M, Key.S, Key.G, Key.LeftAlt, Key.W,
    ];

    private int _frame;
    private Key _pressed;
    private RectTransform? _aim;
    private TutorialWindow? _hint;
    private double _readUntil;
    private AbstractDialog? _window;
    private double _windowSince;
    private double _defiesUntil;
    private int _whims = seed;
    private bool _wasLed;

    public Newcomer(InputSource keysAndMouse, PilotSkill skill, int seed = 1) : this(new HeldDevice(keysAndMouse, seed), skill, seed)
    {
    }

    /// <summary>Frames in which a key is down.</summary>
    private static int Held => Math.Max(1, Host.Current.FrameRate / 15);

    /// <summary>Frames until he presses the next one.</summary>
    private static int Rest => Host.Current.FrameRate / 3;

    /// <summary>The screen waits for an answer.</summary>
    public static bool IsAsked => TutorialWindow.Instance is { needDisableControl: true };

    /// <summary>Somebody explains something, here or on the way.</summary>
    public static bool IsLed => IsAsked || TutorialManager.Instance.OrNone()?.IsAnyTutorialNow == true;

    public Pilot Pilot { get; } = new(device, skill, seed);

    /// <summary>He doesn't wait for the end of films.</summary>
    public bool SkipsFilms { get; set; }

    /// <summary>So many seconds he looks at a window that nobody explains, before he closes it.</summary>
    public float Surprise { get; set; } = 1.5f;

    /// <summary>Where nobody leads him, he goes for what lies about.</summary>
    public bool IsCurious { get; set; }

    /// <summary>So long he does anything but what he is asked to.</summary>
    public void Defy(float seconds) => _defiesUntil = Time.RealNow + seconds;

    /// <summary>Once a frame: does what is asked of him as long as he is led, then lets go of the keys.</summary>
    public bool Follow(bool isLed)
    {
        if (isLed)
            Act();
        else if (_wasLed)
            LetGo();
        return _wasLed = isLed;
    }

    /// <summary>Once a frame.</summary>
    public void Act()
    {
        if (TutorialWindow.Instance is { } hint && hint != _hint)
            (_hint, _readUntil) = (hint, Time.RealNow + (hint.bubbleWindowRoot.IsActive ? hint.messageText.Content.Length / LettersPerSecond : 0));
        var beat = _frame++ % (Held + Rest);
        if (beat == Held)
            device.Release(_pressed);
        if (Time.RealNow < _defiesUntil)
        {
            var whim = beat == 0 ? Whims[_whims++ % Whims.Length] : Key.None;
            if (whim != Key.None && !(whim == Key.MouseLeft && UIManager.Topmost is SettingsWindow)) // he doesn't give up: MAIN MENU is there
                Press(whim);
            return;
        }
        if (Read() is { } answer)
        {
            Pilot.Rest();
            if (beat == 0)
            {
                _aim = null;
                answer();
            }
            if (_aim.Exists() && device.Reach(_aim))
            {
                _aim = null;
                Press(Key.MouseLeft);
            }
            return;
        }
        Pilot.Goal = OffScreenIndicator.Instance.OrNone()?.Targets.Select(static target => (Vector3?)target.Position).FirstOrDefault()
            ?? (IsCurious ? GameObject.FindFirst<AbstractLoot>()?.Transform.Position : null);
        Pilot.Act();
    }

    /// <summary>What the screen asks for, or nothing.</summary>
    private Action? Read()
    {
        if (AbstractCutsceneController.isCutsceneNow)
            return () => { if (SkipsFilms) CinematicCutscenePlayer.Instance!.SkipCutscene(); };
        if (IsInWrongWindow())
            return () => Press(_window switch { LevelMapWindow => Key.Enter, SelectionBonusWindow => Key.Digit1, _ => Key.Escape }); // he was sent to the map, and has to take a perk
        if (TutorialAimView.Instance is { isShowingNow: true })
            return () => Press(Key.MouseLeft);
        if (TutorialControlsView.Instance is { isShowingNow: true } controls && (controls.joystickView.isShowingNow || controls.lookpadView.isShowingNow))
            return () => { device.Turn(new Vector2(2, 0)); Press(Key.W); };
        if (TutorialWindow.Instance is not { } hint || !CharacterKeys.AreHeard && !AbstractDialog.IsAnyHoldingPlayer)
            return null;
        if (Time.RealNow < _readUntil)
            return static () => { };
        if (hint.okButtonsList.Find(static button => button.GameObject.IsActive && button.IsUsable) is { } ok
            && (hint.bubbleWindowRoot.IsActive || hint.uiTutorialWindowController.smallBubbleWindowCG.Alpha > 0))
            return () => _aim = ok.Rect;
        if (CanvasObject.all.Find(static item => TutorialWindow.IsPointingAt(item.Transform))?.Rect is not { } target || !Pointer.Reaches(target))
            return null;
        return device.CanPoint ? () => _aim = target : () => Press(Key.E); // who is free to walk away has no cursor, and reads the key
    }

    /// <summary>He has opened something that nobody explains.</summary>
    private bool IsInWrongWindow()
    {
        var window = UIManager.Topmost;
        if (window != _window)
            (_window, _windowSince) = (window, Time.RealNow);
        return window is not (null or TutorialWindow) && Time.RealNow - _windowSince > Surprise;
    }

    private void LetGo()
    {
        device.Release(_pressed);
        _frame = 0;
        Pilot.Goal = null;
        Pilot.Rest();
    }

    private void Press(Key key)
    {
        _pressed = key;
        device.Press(key);
    }
}
