namespace Korvath;

/// <summary>A weapon lies on the way: the player takes it for the one that he carries, or leaves it. The game waits until he knows.</summary>
public class SelectionWeaponWindow : AbstractDialog
{
    private const float TutorialDelay = 0.5f;

    /// <summary>The weapon that was found, and the one that is carried.</summary>
    public SelectWeaponUI theirs;
    public SelectWeaponUI ours;

    /// <summary>What stands over them.</summary>
    public LocalizationText theirsTitle;
    public LocalizationText oursTitle;

    public Button theirsTakeButton;
    public Button closeButton;

    /// <summary>What the two answers do. Set by who opens it.</summary>
    [RunTime] public Action? OnTake;
    [RunTime] public new Action? OnLeft;

    private bool _awaitsTutorial;
    private bool _isAnswered;

    /// <summary>Nothing can be answered while the player is told what there is to choose. A tutorial that can't start holds nobody up.</summary>
    private bool IsExplaining => _awaitsTutorial || TutorialManager.Instance.OrNone()?.IsActiveNow<RoguelikeTutorial_Weapon>() == true;

    /// <summary>Not while another tutorial runs: this one would have to wait for it, and the window couldn't be answered.</summary>
    public static bool CanShowWeaponTutorial() => !TutorialManager.isRoguelikeWeaponTutorialCompleted && TutorialManager.Instance.OrNone()?.IsAnyTutorialNow != true;

    public void Init(Weapon theirs, int theirsSkinID, Weapon ours, int oursSkinID)
    {
        this.theirs.Init(theirs, theirsSkinID);
        this.ours.Init(ours, oursSkinID);
    }

    public override void ShowSample() => Init(WeaponSamples.Found, 2, WeaponSamples.Carried, 0);

    public override void Close() => Answer(OnLeft);

    protected override void OnStarted()
    {
        theirsTakeButton.Clicked.Add(() => Answer(OnTake));
        GameplayManager.Instance.OrNone()?.HideIndicatorDoor();
        if (CanShowWeaponTutorial())
            StartRoutine(StartTutorial());
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (GameplayManager.Instance.OrNone() is not { } game)
            return;
        if (game.mission.OrNone() is RoguelikeBaseMission)
            RoguelikeManager.SaveProgress();
        else if (game.mission.OrNone() is RoguelikeMission { IsWaveEnded: true })
            game.ShowIndicatorDoor();
    }

    private IEnumerator<Wait> StartTutorial()
    {
        _awaitsTutorial = true;
        yield return Wait.RealSeconds(TutorialDelay);
        TutorialManager.Instance.OrNone()?.StartTutorial<RoguelikeTutorial_Weapon>();
        _awaitsTutorial = false;
    }

    /// <summary>The window lives to the end of the frame, and only the first press counts.</summary>
    private void Answer(Action? action)
    {
        if (IsExplaining || _isAnswered)
            return;
        _isAnswered = true;
        action?.Invoke();
        base.Close();
    }
}
