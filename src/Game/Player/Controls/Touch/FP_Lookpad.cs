namespace Korvath;

/// <summary>The unseen area on which a finger turns the view. It follows one finger at a time.</summary>
public class FP_Lookpad : Component
{
    /// <summary>Stands for the mouse; no finger has this number.</summary>
    public const int DeviceFinger = -2;
    public static readonly Vector2 ReferenceScreen = new(1920, 1080);
    private const int NoPointer = -1;

    [RunTime] public BindableEvent onClick = new();

    private Vector2 touchInput;
    private Vector2 _finger;
    private Vector2 _way; // since the last frame, also of a finger that has left meanwhile
    private int _pointerId = NoPointer;

    public bool IsPressed { get; private set; }

    /// <summary>By a finger, not by the mouse.</summary>
    public bool IsTouched => _pointerId is not (NoPointer or DeviceFinger);

    /// <summary>As the player has set it.</summary>
    public float Sensitivity { get; private set; } = 1;

    /// <summary>What is left of the turning while a target is near the crosshair.</summary>
    public float DynamicSensitivity { get; private set; } = 1;

    /// <summary>How far to turn in this frame.</summary>
    public Vector2 LookInput() => GetRealTouchInput() * Sensitivity * DynamicSensitivity * Time.Delta;

    /// <summary>The finger's speed as if the screen had its reference size.</summary>
    public Vector2 GetRealTouchInput() => touchInput * ReferenceScreen / new Vector2(Screen.Width, Screen.Height);

    public void SetDynamicSensitivity(float multiplier) => DynamicSensitivity = multiplier;

    public void OnSensitivityUpdate(float sensitivity) => Sensitivity = sensitivity;

    /// <summary>The first finger counts until it lifts; the mouse gives way to any.</summary>
    public void Press(int pointerId, Vector2 at)
    {
        if (_pointerId != NoPointer && _pointerId != DeviceFinger)
            return;
        IsPressed = true;
        _finger = at;
        _pointerId = pointerId;
        if (pointerId != DeviceFinger)
            onClick.Raise();
    }

    public void Drag(int pointerId, Vector2 to)
    {
        if (pointerId != _pointerId)
            return;
        _way += to - _finger;
        _finger = to;
    }

    public void Release(int pointerId)
    {
        if (pointerId == _pointerId)
            LetGo();
    }

    protected override void OnStarted()
    {
        this.Rect.DragFrom = 0;
        var entries = GameObject.GetOrAddComponent<PointerEntries>();
        entries.TakesIdleFingers = true;
        entries.Press.Add(pointer =>
        {
            Press(pointer.Id, pointer.Position);
            pointer.IsUsed = true;
        });
        entries.Drag.Add(pointer =>
        {
            Drag(pointer.Id, pointer.Position);
            pointer.IsUsed = true;
        });
        entries.Release.Add(pointer => Release(pointer.Id));
        PlayerLocalDataController.Instance.OrNone()?.touchInpuSensitivity.AddListenerAndRun(this, OnSensitivityUpdate);
    }

    protected override void OnUpdate()
    {
        touchInput = Time.Delta > 0 ? _way / Time.Delta : Vector2.Zero;
        _way = Vector2.Zero;
    }

    protected override void OnDisabled()
    {
        touchInput = _way = Vector2.Zero;
        LetGo();
    }

    private void LetGo()
    {
        IsPressed = false;
        _pointerId = NoPointer;
    }
}
