using Engine.Input;

namespace Korvath;

/// <summary>The cursor of a gamepad: the left stick moves it, A clicks. It comes when the stick is moved while nobody steers the character,
/// and by itself where a hint can't do without it, but not over a window or a hint that the gamepad's own buttons answer: there A would do two things.</summary>
public class PadCursor : Component
{
    public float speed = 1300;

    /// <summary>Its tip is its upper left corner.</summary>
    public RectTransform cursor;

    private readonly Pointer _pointer = Pointer.Create();
    private Vector2 _place;

    /// <summary>The stick is still held from walking into the place whose window has opened: it says nothing about a cursor yet.</summary>
    private bool _isHeldOver;

    private bool _wasOverWindow;

    public static bool IsShown => SceneInstance<PadCursor>.Get().OrNone()?.cursor.GameObject.ActiveSelf == true;

    protected override void OnUpdate()
    {
        var lean = new Vector2(Axes.Value("Horizontal"), Axes.Value("Vertical"));
        var isAskedFor = TutorialWindow.NeedsCursor || DeviceControls.Instance.OrNone()?.IsCursorFreed == true || WindowKeys.Listening is { CallsCursor: true };
        var hasOtherUse = Mouse.IsCaptured || TutorialWindow.ReplacesCursor || !isAskedFor && WindowKeys.Listening is { ReplacesCursor: true };
        var isOverWindow = UIManager.Topmost is not null;
        var hasDone = _wasOverWindow && !isOverWindow; // what it was called for is gone, and the menu has its own buttons
        _wasOverWindow = isOverWindow;
        _isHeldOver = hasOtherUse || hasDone || _isHeldOver && lean != Vector2.Zero;
        if (hasOtherUse || hasDone || InputSystem.LastUsed != DeviceKind.Gamepad)
        {
            Hide();
            return;
        }
        if (lean != Vector2.Zero && !_isHeldOver || isAskedFor)
            Show();
        if (!cursor.GameObject.ActiveSelf)
            return;
        if (_isHeldOver)
            lean = Vector2.Zero;
        // Small leans move it slowly enough to hit a switch.
        Move(lean * lean.Length() * speed * Screen.Height / 1080 * Time.RealDelta);
        if (Keys.WasPressed(Key.PadA))
            _pointer.Press(_place);
        else if (_pointer.IsDown && !Keys.IsHeld(Key.PadA))
            _pointer.Release();
    }

    protected override void OnDisabled() => Hide();

    private void Show()
    {
        if (cursor.GameObject.ActiveSelf)
            return;
        _place = new Vector2(Screen.Width, Screen.Height) / 2;
        cursor.GameObject.SetActive(true);
    }

    private void Hide()
    {
        if (!cursor.GameObject.ActiveSelf)
            return;
        _pointer.Cancel();
        cursor.GameObject.SetActive(false);
    }

    private void Move(Vector2 way)
    {
        var seen = Screen.Height / 30f; // of what hangs from its tip: at the lower and the right edge it would be out of the picture
        _place = Vector2.Clamp(_place + way, new Vector2(0, seen), new Vector2(Screen.Width - seen, Screen.Height));
        cursor.Position = new Vector3(_place, 0);
        if (_pointer.IsDown)
            _pointer.Move(_place);
    }
}
