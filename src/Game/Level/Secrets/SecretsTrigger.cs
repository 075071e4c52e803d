using Engine.Physics;

namespace Korvath;

/// <summary>Where one stands to pull the lever of a secret door.</summary>
public class SecretsTrigger : Component
{
    /// <summary>Degrees from where he looks, reckoned half a metre behind him: some levers are pulled with the feet beside them.</summary>
    private const float SightAngle = 70;
    private const float Behind = 0.5f;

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

    protected override void OnEntered(Collider other)
    {
        if (!other.IsPlayer())
            return;
        if (needShow && TutorialManager.IsSecretsEnabled)
            _tutorialManager?.NextStage<SecretTutorial>(SecretTutorial.Stage.WayToLever);
        SetColliderSize(_colSizeMultTriggered);
    }

    protected override void OnInside(Collider other)
    {
        if (!other.IsPlayer())
            return;
        var isOffered = needShow && TutorialManager.IsSecretsEnabled && (IsExplained || IsSeen());
        if (isOffered && !_playerInside && _guiManager?.secretButton.button.OrNone() is { } button)
        {
            button.onClick.RemoveAll();
            button.onClick.Add(_click ??= OnSecretButtonClicked);
        }
        _playerInside = isOffered;
        ButtonVisible(isOffered);
    }

    protected override void OnLeft(Collider other)
    {
        if (!other.IsPlayer())
            return;
        ForgetPlayer();
        SetColliderSize(_colSizeMultDefault);
    }

    protected override void OnDisabled()
    {
        all.Remove(this);
        ForgetPlayer();
    }

    private bool IsSeen()
    {
        if (FP_Controller.Instance.OrNone()?.Transform is not { } player)
            return true;
        var lever = secretOpen.leverHandle.OrNone()?.Transform ?? Transform;
        var way = lever.Position - player.Position + player.Forward * Behind;
        return Turn.Between(player.Forward, way with { Y = 0 }) < SightAngle;
    }

    private void ForgetPlayer()
    {
        if (_playerInside)
            ButtonVisible(false);
        _playerInside = false;
    }

    private static void ButtonVisible(bool show)
    {
        if (_guiManager is { } hud && hud.secretButton.view.OrNone() is { } view && view.isShowingNow != show)
            view.SetShown(show);
    }
}
