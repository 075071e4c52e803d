using Engine.Physics;

namespace Korvath;

/// <summary>Where one stands to pull the lever of a secret door.</summary>
public class SecretsTrigger : PlayerVolume
{
    /// <summary>Degrees from where he looks, reckoned half a metre behind him: some levers are pulled with the feet beside them.</summary>
    private const float SightAngle = 70;
    private const float Behind = 0.5f;

    /// <summary>Metres from which it is offered to who stands still and has it before him, and the degrees that his eyes may miss it by.</summary>
    private const float Reach = 3;
    private const float AttentiveAngle = 20;
    private const float Slow = 1;

    /// <summary>Metres above or below him that belong to another floor.</summary>
    private const float Storey = 2;

    public static readonly List<SecretsTrigger> all = [];

    [OnSameElement] public SecretsOpen secretOpen;

    /// <summary>Cleared when the door opens.</summary>
    [RunTime] public bool needShow = true;

    [Authored] private float _colSizeMultDefault = 1;

    /// <summary>Larger while the player is inside, so that the button doesn't flicker at the edge.</summary>
    [Authored] private float _colSizeMultTriggered = 1.1f;

    private BoxCollider? _boxCol;
    private Vector3 _colStartSize;
    private Action? _click;
    private bool _playerInside;

    /// <summary>It is offered to him.</summary>
    public bool playerInside => _playerInside;

    private static GameGUIManager? _guiManager => GameGUIManager.Instance.OrNone();
    private static TutorialManager? _tutorialManager => TutorialManager.Instance.OrNone();

    /// <summary>The lesson points at the button, wherever he looks.</summary>
    private static bool IsExplained => _tutorialManager?.IsActiveNow<SecretTutorial>() == true;

    public void OnSecretButtonClicked()
    {
        _tutorialManager?.NextStage<SecretTutorial>(SecretTutorial.Stage.Lever);
        secretOpen.StartRoutine(secretOpen.OpenSecretDoor());
    }

    public void SetColliderSize(float factor)
    {
        if (_boxCol is not null)
            _boxCol.Size = _colStartSize * factor;
    }

    protected override void OnEnabled() => all.Add(this);

    protected override void OnStarted()
    {
        _boxCol = GetComponent<BoxCollider>();
        _colStartSize = _boxCol?.Size ?? Vector3.Zero;
    }

    protected override void OnPlayerEntered()
    {
        if (needShow && TutorialManager.IsSecretsEnabled)
            _tutorialManager?.NextStage<SecretTutorial>(SecretTutorial.Stage.WayToLever);
        SetColliderSize(_colSizeMultTriggered);
    }

    protected override void OnFixedUpdate()
    {
        if (!needShow || !TutorialManager.IsSecretsEnabled || !(inTrigger ? IsExplained || IsSeen() : IsStudied()))
        {
            ForgetPlayer();
            return;
        }
        if (!_playerInside && _guiManager?.secretButton.button.OrNone() is { } button)
        {
            button.onClick.RemoveAll();
            button.onClick.Add(_click ??= OnSecretButtonClicked);
        }
        _playerInside = true;
        _guiManager?.secretButton.SetShown(true);
    }

    protected override void OnPlayerLeft() => SetColliderSize(_colSizeMultDefault);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        all.Remove(this);
        ForgetPlayer();
    }

    private Transform Lever => secretOpen.leverHandle.OrNone()?.Transform ?? Transform;

    private bool IsSeen() => FP_Controller.Instance.OrNone()?.Transform is not { } player || AngleFrom(player) < SightAngle;

    /// <summary>He wonders what it is. Who runs past, or has something else to press there, isn't bothered; who then comes nearer keeps it.</summary>
    private bool IsStudied()
    {
        if (FP_Controller.Instance.OrNone() is not { } player)
            return false;
        var way = Lever.Position - player.Transform.Position;
        return (way with { Y = 0 }).Length() < Reach && MathF.Abs(way.Y) < Storey
            && (_playerInside || (player.WantedVelocity with { Y = 0 }).Length() < Slow) && AngleFrom(player.Transform) < AttentiveAngle
            && _guiManager is not ({ takeItemButton.view.isShowingNow: true } or { nailButton.view.isShowingNow: true }) && IsInReach();
    }

    private float AngleFrom(Transform player) =>
        Turn.Between(player.Forward, (Lever.Position - player.Position + player.Forward * Behind) with { Y = 0 });

    /// <summary>No wall stands between him and the place from which it is pulled.</summary>
    private bool IsInReach() => FP_CameraLook.Instance.OrNone()?.PlayerHead.Position is not { } eye
        || !Physics.IsBlocked(eye, Transform.Point(_boxCol?.Center ?? Vector3.Zero) with { Y = eye.Y }, GameLayers.Solid);

    private void ForgetPlayer()
    {
        if (_playerInside)
            _guiManager?.secretButton.SetShown(false);
        _playerInside = false;
    }
}
