namespace Korvath;

/// <summary>A control button in the layout editor, whose place, size and opacity the player can change.</summary>
public class CustomizableButton : Component, IPressReceiver, IBeginDragReceiver, IDragReceiver, IEndDragReceiver
{
    private const float Step = 0.02f;
    private const float LongestFrame = 0.1f;
    private const float Pull = 10;
    private const float Growth = 4;

    /// <summary>Raised when any button is pressed.</summary>
    public static readonly BindableEvent<CustomizableButton> onButtonSelect = new();

    public int id;
    [OnSameElement] public RectTransform rectTransform;
    [OnSameElement] public LayoutBody rigidBody;
    [OnSameElement] public LayoutCollider circleCollider;
    public AlphaGroup cg;

    /// <summary>Smallest and largest.</summary>
    public Vector2 minMaxSize = new(90, 260);

    public Vector2 minMaxOpacity = new(0.2f, 1);

    [Authored] private float _rigidBodyMaxVelocity = 3000;

    private bool _isDragging;
    private Vector2 _targetPosition;
    private float _time;

    public ButtonParams defaultParamsRight
    {
        get => field ??= ControlLayout.Default(id, isLeftHanded: false);
        set;
    }

    public ButtonParams defaultParamsLeft
    {
        get => field ??= ControlLayout.Default(id, isLeftHanded: true);
        set;
    }

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    public float GetSize() => Store.GetButtonSize(id);

    public float GetOpacity() => Store.GetButtonOpacity(id);

    /// <summary>Takes the stored layout.</summary>
    public void Init()
    {
        if (Store.IsButtonParamsSaved(id))
            UpdateParams(Stored());
        else
            SetDefaults(defaultParamsRight);
    }

    public void Reset(bool rightHandDefaults) => SetDefaults(rightHandDefaults ? defaultParamsRight : defaultParamsLeft);

    public void SetDefaults(ButtonParams defaults)
    {
        Store.SaveButtonParams(id, defaults);
        UpdateParams(Stored());
    }

    public void UpdateParams(ButtonParams place)
    {
        rectTransform.AnchoredPosition = place.anchoredPosition;
        Resize(place.size);
        UpdateOpacity(place.opacity);
    }

    /// <summary>A button that grows gives way to the others, and stops growing where there is no room.</summary>
    public void UpdateSize(float size)
    {
        var before = GetSize();
        rigidBody.velocity = Vector2.Zero;
        Resize(size);
        while (!rigidBody.Move(Step) && size > before)
            Resize(size = Math.Max(before, size - Growth));
        StorePosition();
    }

    public void UpdateOpacity(float opacity)
    {
        cg.Alpha = opacity;
        if (GetOpacity() != opacity)
            Store.SetButtonOpacity(id, opacity);
    }

    public void UpdatePosition(float x, float y) => Store.SetButtonPosition(id, new Vector2(x, y));

    // For whoever lays out the game's own defaults.

    public void SetRightHandDefaults() => defaultParamsRight = Shown();

    public void SetLeftHandDefaults() => defaultParamsLeft = Shown();

    public void ShowRightHandDefaults() => UpdateParams(defaultParamsRight);

    public void ShowLeftHandDefaults() => UpdateParams(defaultParamsLeft);

    protected override void OnCreated() => Init();

    /// <summary>In steps of real time: the fight behind the editor stands still.</summary>
    protected override void OnUpdate()
    {
        if (!_isDragging)
            return;
        var goal = rigidBody.KeepOnScreen(_targetPosition);
        for (_time += Math.Min(Time.RealDelta, LongestFrame); _time >= Step; _time -= Step)
        {
            var velocity = (goal - circleCollider.Centre) * Pull;
            var speed = velocity.Length();
            rigidBody.velocity = speed > _rigidBodyMaxVelocity ? velocity * (_rigidBodyMaxVelocity / speed) : velocity;
            rigidBody.Follow(goal, Step);
        }
    }

    protected override void OnDisabled() => EndDrag();

    void IPressReceiver.OnPointerPress(PointerEvent pointer)
    {
        onButtonSelect.Raise(this);
        _targetPosition = circleCollider.Centre;
        Transform.SiblingIndex = 99;
    }

    void IBeginDragReceiver.OnBeginDrag(PointerEvent pointer) => _isDragging = true;

    void IDragReceiver.OnDrag(PointerEvent pointer)
    {
        var screen = Transform.Parent!;
        _targetPosition = (pointer.Position - new Vector2(screen.Position.X, screen.Position.Y)) / screen.Scale.X;
    }

    void IEndDragReceiver.OnEndDrag(PointerEvent pointer) => EndDrag();

    private void EndDrag()
    {
        if (_isDragging)
            StorePosition();
        _isDragging = false;
    }

    private void StorePosition()
    {
        if (rectTransform.AnchoredPosition is var place && place != Store.GetButtonPosition(id))
            UpdatePosition(place.X, place.Y);
    }

    private void Resize(float size)
    {
        rectTransform.Size = new Vector2(size);
        circleCollider.radius = size / 2;
        if (GetSize() != size)
            Store.SetButtonSize(id, size);
    }

    private ButtonParams Stored() => new() { anchoredPosition = Store.GetButtonPosition(id), size = GetSize(), opacity = GetOpacity() };

    private ButtonParams Shown() => new() { anchoredPosition = rectTransform.AnchoredPosition, size = rectTransform.Width, opacity = cg.Alpha };

    public class ButtonParams
    {
        /// <summary>Canvas units from the bottom centre.</summary>
        public Vector2 anchoredPosition;

        /// <summary>Width and height of the square button in canvas units.</summary>
        public float size;

        public float opacity;
    }
}
