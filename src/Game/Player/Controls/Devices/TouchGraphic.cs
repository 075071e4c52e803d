using Engine.Input;

namespace Korvath;

/// <summary>What is large for a finger's sake: it stands back while other devices play, and comes forward when a hint speaks of it
/// or, unless a key does the same, when a cursor can press it.</summary>
public class TouchGraphic : Component
{
    private const float FadeTime = 0.2f;
    private const int Lessons = 10;

    public float touchAlpha = 1;
    public float quietAlpha = 0.55f;
    public float quietScale = 0.62f;

    /// <summary>The control in <see cref="ControlBindings"/> that does the same. Who has used it often enough needs no reminder on the screen.</summary>
    public string control = "";

    /// <summary>Tells the key, and goes with the graphic.</summary>
    [Optional] public AlphaGroup keyHint;

    /// <summary>Takes no room while nothing shows, so that its neighbours close up.</summary>
    [Optional] public GameObject room;

    /// <summary>The finger's button for the same control. What the weapon in hand lacks hides it, and is not told of here either.</summary>
    [Optional] public AbstractView button;

    private AlphaGroup _group;
    private ControlBindings.Binding? _binding;
    private int _uses;
    private float _presence = 1;
    private float _reminder = 1;

    private bool IsWanted =>
        InputSystem.LastUsed == DeviceKind.Touch || control.Length == 0 && CharacterKeys.AreHeard && !Mouse.IsCaptured || TutorialWindow.IsPointingAt(Transform);

    private bool IsLearned => _uses >= Lessons;

    /// <summary>Nor is a key told that a hint holds back: its picture stood there alone.</summary>
    private bool HasReminder => !IsLearned && !(button.Exists() && !button.isShowingNow) && !TutorialWindow.HoldsBack(Transform);

    protected override void OnCreated()
    {
        _group = GetComponent<AlphaGroup>() ?? GameObject.AddComponent<AlphaGroup>();
        _binding = ControlBindings.Find(control);
        if (_binding is not null)
            _uses = PlayerLocalDataController.Instance.GetKeyUses(control);
    }

    /// <summary>Whether a cursor is free is decided only when the player may walk: until then it isn't for him.</summary>
    protected override void OnEnabled() => Show(InputSystem.LastUsed == DeviceKind.Touch ? 1 : 0, HasReminder ? 1 : 0);

    protected override void OnUpdate()
    {
        if (!IsLearned && _binding is { WasPressed: true } && CharacterKeys.AreHeard)
            PlayerLocalDataController.Instance.SetKeyUses(control, ++_uses);
        var (presence, reminder) = (Follow(_presence, IsWanted), Follow(_reminder, HasReminder));
        if (presence != _presence || reminder != _reminder)
            Show(presence, reminder);
    }

    private static float Follow(float share, bool isWanted) => Math.Clamp(share + (isWanted ? 1 : -1) * Time.RealDelta / FadeTime, 0, 1);

    private void Show(float presence, float reminder)
    {
        (_presence, _reminder) = (presence, reminder);
        _group.Alpha = float.Lerp(quietAlpha * reminder, touchAlpha, presence);
        Transform.LocalScale = new Vector3(float.Lerp(quietScale, 1, presence));
        if (room.Exists())
            room.SetActive(_group.Alpha > 0);
        if (keyHint.Exists())
            keyHint.Alpha = MathF.Max(presence, quietAlpha > 0 ? reminder : 0);
    }
}
