namespace Korvath;

/// <summary>A secret door with its lever. It is shut at each visit.</summary>
public class SecretsOpen : Component
{
    private const float SilentLever = 1;
    private const float BeforeFanfare = 0.5f;
    private const float AfterFanfare = 1;

    [RunTime] public static int lastOpenedSecretId;

    public int secretID;
    [Optional] public LootZone? lootZone;
    [Optional] public Animator? leverHandle;

    /// <summary>They move when the lever has.</summary>
    public List<Animator> secretDoor = [];

    [RunTime] public bool isOpened;

    private readonly List<(Transform Part, Vector3 Place, Quaternion Rotation)> _closed = [];
    private SecretsTrigger? secretTrigger;

    public SoundReference leverSoundEvent { get; set; }
    public SoundReference doorSoundEvent { get; set; }
    public SoundReference fanfareSoundEvent { get; set; }

    private static TutorialManager? _tutorialManager => TutorialManager.Instance.OrNone();

    /// <summary>Only the first call does anything: keys can come twice before the button is gone.</summary>
    public IEnumerator<Wait> OpenSecretDoor()
    {
        if (isOpened)
            yield break;
        lastOpenedSecretId = secretID;
        isOpened = true;
        secretTrigger?.needShow = false;
        Move(leverHandle);
        yield return Wait.Seconds(PlayLever());
        foreach (var leaf in secretDoor)
            Move(leaf);
        Play(doorSoundEvent);
        Introduce();
        GameplayManager.Instance.OrNone()?.AddBattleSecret(secretID);
        if (lootZone.OrNone() is { isTimerStart: true } emptied)
            HudMessages.ShowEmptySecret(InternetChecker.isDateTimeSyncronized ? TimeSpan.FromSeconds(emptied.timerSeconds) : null);
        UniversalEventManager.Instance.OrNone()?.AddEvent("Secret: Open");
        UniversalEventManager.Instance.OrNone()?.AddEvent($"Secret: Open.{secretID}");
        yield return Wait.Seconds(BeforeFanfare);
        if (AppUtilities.IsSoundEventValid(fanfareSoundEvent))
            MainSoundManager.Instance.OrNone()?.PlayOneShotUI(fanfareSoundEvent);
        yield return Wait.Seconds(AfterFanfare);
        GetComponent<InteractionTrigger>()?.ActivateTrigger();
    }

    /// <summary>Holds lever and door in the pose in which they stand.</summary>
    public void DisableAnimation()
    {
        leverHandle.OrNone()?.Enabled = false;
        foreach (var leaf in secretDoor)
            leaf.OrNone()?.Enabled = false;
    }

    protected override void OnCreated()
    {
        secretTrigger = GetComponent<SecretsTrigger>();
        DisableAnimation();
        foreach (var mover in secretDoor.Append(leverHandle).OfType<Animator>())
            foreach (var part in mover.Transform.Children)
                _closed.Add((part, part.LocalPosition, part.LocalRotation));
        if (secretDoor.Count == 0)
            Log.Warning($"The secret {secretID} has no door.", this);
    }

    /// <summary>The hub is only hidden while the player is away: its door must be found shut, too.</summary>
    protected override void OnEnabled()
    {
        DisableAnimation();
        foreach (var (part, place, rotation) in _closed)
            (part.LocalPosition, part.LocalRotation) = (place, rotation);
        isOpened = false;
        secretTrigger?.needShow = true;
    }

    protected override void OnDisabled() => DisableAnimation();

    private static void Move(Animator? part) => part.OrNone()?.Enabled = true;

    /// <summary>The seconds that it takes.</summary>
    private float PlayLever()
    {
        Play(leverSoundEvent);
        return leverSoundEvent.Length > 0 ? leverSoundEvent.Length / 1000f : SilentLever;
    }

    private void Play(SoundReference sound)
    {
        if (AppUtilities.IsSoundEventValid(sound))
            Sounds.Play(sound, GameObject);
    }

    private static void Introduce()
    {
        if (TutorialManager.isSecretTutorialCompleted)
            return;
        if (GameplayManager.IsPlayerOnBase() && _tutorialManager?.IsActiveNow<SecretTutorial>() == true)
            _tutorialManager.NextStage<SecretTutorial>(SecretTutorial.Stage.Film);
        else
            _tutorialManager?.StartTutorial<SecretTutorial>(SecretTutorial.Short);
    }
}
