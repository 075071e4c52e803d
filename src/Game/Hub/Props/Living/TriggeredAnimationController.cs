using Engine.Physics;

namespace Korvath;

/// <summary>Somebody who does one of several things when the player comes near, never the same twice in a row.</summary>
public class TriggeredAnimationController : Component
{
    [Optional] public Animator? animator;

    /// <summary>The machine's trigger that starts an animation, and its number that says which.</summary>
    public string triggerName = "Act";
    public string stateName = "ActId";
    [Optional] public GameObject? soundSourceObject;
    public List<TriggeredAnimationItem> itemsList = [];

    /// <summary>While a film introduces the shop, he always does the same.</summary>
    public bool hasStateIdForTutorial;
    public int stateIdForTutorial;
    public float triggerDelay;

    /// <summary>For trials: he does nothing but this.</summary>
    public bool debugMode;
    public int debugStateId;

    private TriggeredAnimationItem? _currentAnimationItem;
    private int _lastStateId;
    private bool _isAnimationPlaying;

    private static bool IsIntroduced => CinematicCutscenePlayer.Instance.OrNone()?.currentCutsceneType
        is CinematicCutsceneType.Tutorial_Bank or CinematicCutsceneType.Tutorial_Workshop or CinematicCutsceneType.Tutorial_WeaponSkin;

    /// <summary>The animation is over.</summary>
    public void CompleteAnim()
    {
        HideObjects();
        _currentAnimationItem = null;
        _isAnimationPlaying = false;
    }

    protected override void OnStarted() => HideObjects();

    protected override void OnEntered(Collider other)
    {
        if (other.IsPlayer() && !_isAnimationPlaying && animator.Exists())
            StartRoutine(Act(animator));
    }

    /// <summary>Hiding him ends what he does.</summary>
    protected override void OnDisabled() => CompleteAnim();

    private IEnumerator<Wait> Act(Animator figure)
    {
        _isAnimationPlaying = true;
        yield return Wait.Seconds(triggerDelay);
        if ((_currentAnimationItem = Choose()) is not { } item)
        {
            _isAnimationPlaying = false;
            yield break;
        }
        _lastStateId = item.stateId;
        foreach (var behaviour in figure.Behaviours.OfType<TriggeredAnimationStateBehaviour>())
        {
            behaviour.onStateExit.Remove(CompleteAnim);
            behaviour.onStateExit.Add(CompleteAnim);
        }
        figure.SetInt(stateName, item.stateId);
        figure.SetTrigger(triggerName);
        if (!item.soundEvent.IsEmpty)
            Sounds.Play(item.soundEvent, soundSourceObject.OrNone() ?? GameObject);
        item.connectedObject.OrNone()?.SetActive(true);
    }

    /// <summary>Who can do one thing only does it again.</summary>
    private TriggeredAnimationItem? Choose()
    {
        if (hasStateIdForTutorial && IsIntroduced)
            return itemsList.Find(item => item.stateId == stateIdForTutorial);
        if (debugMode)
            return itemsList.Find(item => item.stateId == debugStateId);
        var others = itemsList.FindAll(item => item.stateId != _lastStateId);
        var candidates = others.Count > 0 ? others : itemsList;
        return candidates.Count > 0 ? candidates[Chance.Range(0, candidates.Count)] : null;
    }

    private void HideObjects()
    {
        foreach (var item in itemsList)
            item.connectedObject.OrNone()?.SetActive(false);
    }

    public class TriggeredAnimationItem
    {
        /// <summary>From 1 on.</summary>
        public int stateId;

        /// <summary>What he uses meanwhile.</summary>
        [Optional] public GameObject? connectedObject;
        [Optional] public SoundReference soundEvent;
    }
}

/// <summary>Tells when a state is left.</summary>
public class TriggeredAnimationStateBehaviour : StateBehaviour
{
    [RunTime] public BindableEvent onStateExit = new();

    public override void OnLeft(Animator animator, AnimatorState state) => onStateExit.Raise();
}
