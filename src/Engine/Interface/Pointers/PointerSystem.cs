using Engine.Input;
using Engine.Platform;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Turns mouse and fingers into pointers on the canvases.</summary>
internal sealed class PointerSystem
{
    private const int FirstOfCode = 100;

    /// <summary>What a finger moves without meaning it, as a share of the picture's height.</summary>
    private const float Push = 0.01f;

    private readonly CanvasSet _canvases = new();
    private readonly List<Pointer> _fingers = [];
    private readonly List<WeakReference<Pointer>> _ofCode = [];
    private readonly Pointer _mouse;

    public PointerSystem() => _mouse = new Pointer(this, 0);

    /// <summary>Raised with the element under each press, before anybody there hears it.</summary>
    public event Action<GameObject?>? Pressed;

    /// <summary>The element under the mouse; none while it turns the player's head.</summary>
    public GameObject? Hovered { get; private set; }

    /// <summary>The control that the element belongs to, or the one under the cursor of a gamepad.</summary>
    public GameObject? HoveredControl { get; private set; }

    /// <summary>Whether a pointer has pressed this element or one below it, and still does.</summary>
    public bool IsPressed(GameObject item)
    {
        if (_mouse.Holds(item))
            return true;
        foreach (var finger in _fingers)
            if (finger.Holds(item))
                return true;
        foreach (var entry in _ofCode)
            if (entry.TryGetTarget(out var pointer) && pointer.Holds(item))
                return true;
        return false;
    }

    public Pointer Create()
    {
        var id = FirstOfCode;
        _ofCode.RemoveAll(static entry => !entry.TryGetTarget(out _));
        while (_ofCode.Exists(entry => entry.TryGetTarget(out var other) && other.Id == id))
            id++;
        var pointer = new Pointer(this, id);
        _ofCode.Add(new WeakReference<Pointer>(pointer));
        return pointer;
    }

    public GameObject? Find(Vector2 point, out Canvas? canvas) => TouchSearch.Find(_canvases.Find(CanvasSpace.Screen), point, out canvas);

    public Control? Hover(Vector2 point)
    {
        var control = Find(point, out _)?.GetComponentAbove<Control>();
        HoveredControl = control?.GameObject;
        return control;
    }

    public void OnPress(GameObject? item) => Pressed?.Invoke(item);

    public void Advance()
    {
        CheckPressed();
        for (var i = 0; i < Fingers.All.Count; i++)
            Follow(Fingers.All[i]);
        FollowMouse();
    }

    /// <summary>Pointers whose element is hidden or destroyed let go of it.</summary>
    public void CheckPressed()
    {
        _mouse.Check();
        foreach (var finger in _fingers)
            finger.Check();
        foreach (var entry in _ofCode)
            if (entry.TryGetTarget(out var pointer))
                pointer.Check();
    }

    private void Follow(Finger finger)
    {
        while (_fingers.Count < finger.Id)
            _fingers.Add(new Pointer(this, _fingers.Count + 1));
        var pointer = _fingers[finger.Id - 1];
        if (finger.Phase == FingerPhase.Began)
            pointer.Press(finger.Position);
        else if (FindsHold(pointer, finger))
            pointer.TakeHold(finger.Position);
        else
            pointer.Move(finger.Position);
        if (finger.Phase == FingerPhase.Ended)
            pointer.Release();
        else if (finger.Phase == FingerPhase.Cancelled)
            pointer.Cancel();
    }

    /// <summary>Whether an idle finger has pushed away from where a thumb rests. The hand around a phone only trembles.</summary>
    private bool FindsHold(Pointer pointer, Finger finger)
    {
        if (finger.Movement == default || finger.IsOver)
            return false;
        if (!pointer.IsIdle)
        {
            pointer.Rest = null;
            return false;
        }
        pointer.Rest ??= finger.Position - finger.Movement;
        if (Vector2.Distance(finger.Position, pointer.Rest.Value) < Push * Screen.Height)
            return false;
        if (Find(pointer.Rest.Value, out _)?.GetComponent<PointerEntries>() is { TakesIdleFingers: true })
            return true;
        pointer.Rest = finger.Position;
        return false;
    }

    private void FollowMouse()
    {
        if (Mouse.IsCaptured)
        {
            Hovered = HoveredControl = null;
            _mouse.Cancel();
            return;
        }
        if (Keys.WasPressed(Key.MouseLeft))
            _mouse.Press(Mouse.Position);
        else
            _mouse.Move(Mouse.Position);
        if (Keys.WasLost(Key.MouseLeft))
            _mouse.Cancel();
        else if (Keys.WasReleased(Key.MouseLeft))
            _mouse.Release();

        Hovered = InputSystem.LastUsed == DeviceKind.KeyboardAndMouse ? Find(Mouse.Position, out _) : null;
        HoveredControl = Hovered?.GetComponentAbove<Control>()?.GameObject;
        if (Mouse.Wheel != 0)
            TurnWheel();
    }

    private void TurnWheel()
    {
        var isHeard = false;
        for (var level = Hovered?.Transform; level is not null && !isHeard; level = level.Parent)
            foreach (var component in level.GameObject.ComponentList)
                if (component is IWheelReceiver receiver && component.Enabled)
                {
                    receiver.OnWheel(Mouse.Wheel);
                    isHeard = true;
                }
    }
}
