using Engine.Rendering;

namespace Korvath;

/// <summary>A cup on the shelf: a grey shape until the player has it.</summary>
public class CupView : Component
{
    private const float Suspense = 1;
    private const float Flash = 0.05f;

    /// <summary>All that stand on the shelf.</summary>
    public static readonly List<CupView> Cups = [];

    public int id;

    public GameObject model;
    public Material unlockMaterial;
    public Material defaultMaterial;

    /// <summary>Where its light and its button appear.</summary>
    public GameObject point;

    /// <summary>Where the camera stands to look at it.</summary>
    public GameObject cameraPoint;
    public GameObject fxUnlock;

    private bool _isAppearing;

    public int ID => id;

    /// <summary>Its cup is earned, and nobody has seen it yet.</summary>
    public bool IsNews => !_isAppearing && Cup?.IsTempCollected == true;
    public AbstractCup? Cup => RoguelikeManager.RoguelikeMissionData.cups?.GetCup(id);
    public Vector3 Point => point.Transform.Position;
    public Vector3 CameraPoint => cameraPoint.Transform.Position;

    /// <summary>Shows it as the save has it. With <paramref name="unlock"/> a newly earned one appears, and the answer is true.</summary>
    public bool UpdateParams(bool unlock)
    {
        if (Cup is not { } cup)
        {
            Log.Error($"Exeption cup id:{id}");
            return false;
        }
        if (unlock && IsNews && IsActiveAndEnabled)
        {
            _isAppearing = true;
            StartRoutine(Unlock(cup));
            return true;
        }
        PaintedModel.Paint(model, cup.IsUnlock ? defaultMaterial : unlockMaterial);
        return false;
    }

    protected override void OnCreated() => Cups.Add(this);

    protected override void OnStarted() => UpdateParams(false);

    /// <summary>Who leaves before it stands there sees it come the next time.</summary>
    protected override void OnDisabled() => _isAppearing = false;

    protected override void OnDestroyed() => Cups.Remove(this);

    private IEnumerator<Wait> Unlock(AbstractCup cup)
    {
        yield return Wait.Seconds(Suspense);
        fxUnlock.SetActive(false);
        fxUnlock.SetActive(true);
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.ROGUELIKE_TOURNAMENT_PRIZE);
        yield return Wait.Seconds(Flash);
        cup.Unlock();
        _isAppearing = false;
        UpdateParams(false);
        RoguelikeModeWindow.Instance.OrNone()?.UpdateNotification(); // he may be on another page by now
    }
}
