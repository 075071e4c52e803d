namespace Korvath;

/// <summary>A button of the fight. Place, size and opacity come from the layout that the player made.</summary>
public partial class FP_Button : Component
{
    public float defaultScale = 1;
    public float pressedScale = 0.95f;
    /// <summary>It follows the finger.</summary>
    public bool Dynamic;
    /// <summary>Its number in the layout; -1 stays as the file places it.</summary>
    public int buttonId;
    [Optional] public AlphaGroup? graphicCg;
    /// <summary>Place and opacity come from the layout too, not the size alone.</summary>
    public bool updateParams = true;
    /// <summary>A stored switch shows and hides it.</summary>
    public bool checkVisibilityByPlayerPrefs;
    public string visibilityCheckKey = "";
    [Optional] public AlphaGroup? additionalCG;
    /// <summary>Its finger turns the view, too, so it takes one that lay there before the player could fire.</summary>
    public bool takesIdleFingers;

    public BindableEvent onClick = new();
    public BindableEvent onSoundPlay = new();

    /// <summary>Flips at every press.</summary>
    [RunTime] public bool toggle;

    private readonly List<int> _fingers = []; // on it, in the order of their touch
    private PointerEntries _entries;
    private Vector2 touchInput;
    private Vector2 _way; // of the first finger since the last frame
    private Vector2 dragInput;
    private Vector2 defaultPos;
    private bool _isListening;
    private int _clickedFrame = -1;
    private int _releasedFrame = -1;

    [RunTime] public bool isPressed;

    /// <summary>It was pressed in the last frame.</summary>
    public bool clicked => _clickedFrame == Time.Frame;

    /// <summary>A finger has just left it.</summary>
    public bool released => _releasedFrame == Time.Frame;

    /// <summary>A finger could press it now.</summary>
    public bool IsUsable
    {
        get
        {
            if (!IsActiveAndEnabled || !_isListening)
                return false;
            for (var level = Transform; level is not null; level = level.Parent)
                if (level.GameObject.GetComponent<AlphaGroup>() is { Enabled: true } group && !(group.Interactable && group.BlocksTouches))
                    return false;
            return true;
        }
    }

    /// <summary>The way of the finger on it in this frame, in pixels.</summary>
    public Vector2 MoveInput() => touchInput * Time.Delta;

    /// <summary>Takes place, size and opacity from the layout.</summary>
    public void UpdateView()
    {
        if (buttonId < 0)
            return;
        var place = ControlLayout.Find(buttonId);
        this.Rect.SizeDelta = new Vector2(place.size);
        if (updateParams)
        {
            this.Rect.AnchoredPosition = place.anchoredPosition;
            if (graphicCg.Exists())
                graphicCg.Alpha = place.opacity;
        }
        if (checkVisibilityByPlayerPrefs && additionalCG.Exists())
            SwitchGroup(additionalCG, ControlLayout.IsShown(visibilityCheckKey));
    }

    /// <summary>Hears pointers again after <see cref="Hide"/>.</summary>
    public void Show()
    {
        _isListening = true;
        _entries.RemoveAll();
        _entries.Press.Add(Press);
        _entries.Drag.Add(Drag);
        _entries.Release.Add(Release);
        _entries.Click.Add(Click);
    }

    /// <summary>Hears no pointers, and forgets that it was pressed or switched on.</summary>
    public void Hide()
    {
        _isListening = false;
        _entries.RemoveAll();
        LetGo();
        toggle = false;
        _clickedFrame = _releasedFrame = -1;
    }

    protected override void OnCreated()
    {
        _entries = GameObject.GetOrAddComponent<PointerEntries>();
        _entries.TakesIdleFingers = takesIdleFingers;
    }

    protected override void OnEnabled()
    {
        UpdateView();
        CustomControlsWindow.onUpdateView.Add(UpdateView);
        Show();
    }

    protected override void OnStarted()
    {
        this.Rect.DragFrom = 0;
        defaultPos = this.Rect.AnchoredPosition;
    }

    protected override void OnUpdate()
    {
        touchInput = Time.Delta > 0 ? _way / Time.Delta : Vector2.Zero;
        _way = Vector2.Zero;
        Transform.LocalScale = new Vector3(isPressed ? pressedScale : defaultScale);
        if (!Dynamic)
            return;
        if (isPressed)
            Transform.Position = new Vector3(dragInput, 0);
        else
            this.Rect.AnchoredPosition = defaultPos;
    }

    protected override void OnDisabled()
    {
        CustomControlsWindow.onUpdateView.Remove(UpdateView);
        LetGo();
    }

    internal static void SwitchGroup(AlphaGroup group, bool show)
    {
        group.Alpha = show ? 1 : 0;
        group.Interactable = group.BlocksTouches = show;
    }

    private void Press(PointerEvent pointer)
    {
        if (pointer.IsLate)
            return;
        _fingers.Add(pointer.Id);
        isPressed = true;
        toggle = !toggle;
        dragInput = pointer.Position;
        _clickedFrame = Time.Frame;
        pointer.IsUsed = true;
    }

    /// <summary>A finger that lay there while it was hidden doesn't press it, but has a way.</summary>
    private void Drag(PointerEvent pointer)
    {
        pointer.IsUsed = true;
        if (_fingers.Count > 0 && _fingers[0] != pointer.Id)
            return;
        _way += pointer.Delta;
        dragInput = pointer.Position;
    }

    /// <summary>It stays pressed as long as another finger is on it. One that lay there when it was hidden says nothing any more.</summary>
    private void Release(PointerEvent pointer)
    {
        if (!_fingers.Remove(pointer.Id))
            return;
        isPressed = _fingers.Count > 0; // the rest of the finger's way still counts
        if (!pointer.IsCancelled)
            _releasedFrame = Time.Frame;
    }

    private void Click(PointerEvent pointer)
    {
        onClick.Raise();
        onSoundPlay.Raise();
    }

    private void LetGo()
    {
        _fingers.Clear();
        isPressed = false;
        touchInput = _way = Vector2.Zero;
    }
}
