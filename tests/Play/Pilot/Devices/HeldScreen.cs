using System.Numerics;
using Engine.Input;
using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Piloting;

/// <summary>Thumbs on the glass: they press what is drawn there, and wander while they lie.</summary>
internal sealed class HeldScreen(InputSource source, int seed) : HeldByThumbs(source, seed)
{
    private const long StickThumb = 1;
    private const long LookThumb = 2;

    /// <summary>Those on buttons have the key's number behind it.</summary>
    private const long FirstFinger = 10;

    /// <summary>In pixels of a screen that is 1080 high, as all here: how far a thumb wanders.</summary>
    private const float Stray = 20;

    /// <summary>How far he pushes the stick, and moves for a degree.</summary>
    private const float Push = 90;
    private const float DegreeWay = 5;

    /// <summary>Seconds for which a thumb stays where he has turned the view, or on a stick that doesn't lead where he pushes.</summary>
    private const float Patience = 0.3f;

    private readonly Random _chance = new(seed);

    /// <summary>Where each means to be, and since when it lies there.</summary>
    private readonly Dictionary<long, (Vector2 Place, double Since)> _fingers = [];

    private Vector2 _stick;
    private double _turned;
    private double _led;
    private RectTransform? _reached;

    public override bool CanPoint => true;

    private static float Unit => Screen.Height / 1080f;

    /// <summary>On the right for who is left-handed.</summary>
    private static Vector2 StickPlace => FP_Joystick.Instance.OrNone() is { } stick ? MiddleOf(stick.joystickBase) : new Vector2(270) * Unit;

    /// <summary>A thumb that has no room left begins anew.</summary>
    public override void Turn(Vector2 degrees)
    {
        _turned = Time.RealNow;
        var screen = new Vector2(Screen.Width, Screen.Height);
        var (middle, room) = (new Vector2(StickPlace.X < screen.X / 2 ? 0.7f : 0.3f, 0.65f) * screen, 0.15f * screen);
        if (!_fingers.TryGetValue(LookThumb, out var thumb) || Vector2.Clamp(thumb.Place, middle - room, middle + room) != thumb.Place)
            Put(LookThumb, middle);
        else
            _fingers[LookThumb] = thumb with { Place = thumb.Place + degrees * DegreeWay * Unit };
    }

    public override bool Reach(RectTransform element)
    {
        _reached = element;
        return true;
    }

    public override void Tremble()
    {
        MoveStick();
        if (Time.RealNow > _turned + Patience)
            Lift(LookThumb);
        foreach (var (finger, (place, since)) in _fingers)
            Source.MoveFinger(finger, place + (Hand.Slow((int)finger, Time.RealNow) - Hand.Slow((int)finger, since)) * Stray * Unit);
    }

    protected override Action? Begin(Key key, ControlBindings.Binding? control)
    {
        var all = ControlBindings.Current;
        if (control == all.run || control == all.shoot && !_reached.Exists() && GameGUIManager.IsFireAutomatic)
            return static () => { }; // the stick runs when it is held ahead, the weapon fires when it meets somebody
        var button = key == Key.MouseLeft && _reached.Exists() ? _reached : control is not null ? FindButton(control) : null;
        _reached = null;
        if (button is null)
            return CharacterKeys.AreHeard && control is not null && control != all.back ? static () => { } : null; // it shows where it is of use
        var finger = FirstFinger + (long)key;
        Put(finger, AnyPlaceOn(button));
        return () => Lift(finger);
    }

    /// <summary>The one on which the control's key would be written.</summary>
    private static RectTransform? FindButton(ControlBindings.Binding control)
    {
        var all = ControlBindings.Current;
        var buttons = control == all.play ? [PlayButtonView.Instance.OrNone()?.playButton]
            : control == all.decline ? [UIManager.Topmost?.escButton]
            : GameObject.FindAll<KeyHint>().Where(hint => ControlBindings.Find(((KeyHint)hint).control) == control).Select(FindButton);
        return buttons.Select(static button => button.OrNone()?.Rect).FirstOrDefault(static rect => rect is not null && Pointer.Reaches(rect));
    }

    private static Component? FindButton(Component hint) =>
        hint.GetComponentAbove<Button>() ?? hint.GetComponentAbove<FP_Button>() ?? (Component?)hint.GetComponentAbove<ShortcutViewItem>();

    /// <summary>Nobody meets the very middle.</summary>
    private Vector2 AnyPlaceOn(RectTransform button) => MiddleOf(button) + new Vector2(_chance.NextSingle() - 0.5f, _chance.NextSingle() - 0.5f) * button.Size * Unit / 2;

    /// <summary>It comes to where the thumb goes down, and sometimes begins anew under it.</summary>
    private void MoveStick()
    {
        if (!_fingers.ContainsKey(StickThumb) || FP_Joystick.Instance.OrNone() is { } stick && Vector2.Dot(stick.Coordinates, Way) > Way.LengthSquared() / 2)
            _led = Time.RealNow;
        if (Way.Length() < 0.1f || Time.RealNow > _led + Patience)
            Lift(StickThumb);
        else if (_fingers.TryGetValue(StickThumb, out var thumb))
            _fingers[StickThumb] = thumb with { Place = _stick + Way * Push * Unit };
        else
            Put(StickThumb, _stick = StickPlace + new Vector2(_chance.Next(-50, 50), _chance.Next(-50, 50)) * Unit);
    }

    private void Put(long finger, Vector2 place)
    {
        _fingers[finger] = (place, Time.RealNow);
        Source.Touch(finger, place);
    }

    private void Lift(long finger)
    {
        if (_fingers.Remove(finger))
            Source.Lift(finger);
    }
}
