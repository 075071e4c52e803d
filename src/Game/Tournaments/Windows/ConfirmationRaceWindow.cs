namespace Korvath;

/// <summary>Invites the player to a race: free after some hours, for a ticket at any time.</summary>
public class ConfirmationRaceWindow : AbstractDialog
{
    private const float TimePace = 0.1f;
    private const float ExitDelay = 0.25f;
    private const float CloseDelay = 0.1f;
    private const float TutorialDelay = 1;

    [RunTime] public readonly BindableEvent OnAnimationExit = new();

    public Button startButton;
    public Button closeButton;

    /// <summary>The time until the next free race.</summary>
    public Text cooldawnRace;
    public GameObject cooldawnRaceView;
    public GameObject ticketView;
    public UIAnimationContainer ticketsCount;

    /// <summary>The price in tickets; it reads 0/1 for who has none.</summary>
    public Text priceText;

    /// <summary>Says how many of the shown prizes the winner gets.</summary>
    public Text prizesText;
    public Rows<TournamentRewardItem> rewardItems;
    public UIAnimationContainer closeAnimation;

    private bool _isFree;
    private float _t;

    private static bool HasTicket => PlayerDataManager.Data.RoguelikeData.Tickets > 0;
    private static TournamentData Rules => TournamentManager.TournamentGroupData.race;

    protected override void OnStarted()
    {
        _isFree = TournamentManager.CanStartRace || TournamentManager.Race is null;
        startButton.Clicked.Add(Enter);
        ticketView.SetActive(!_isFree);
        cooldawnRaceView.SetActive(!_isFree);
        priceText.Content = HasTicket ? "1" : "0/1";
        startButton.OnlyTells = !_isFree && !HasTicket;
        var rewards = (_isFree ? Rules.rewards : Rules.rewardsPlus).FirstOrDefault()?.rewards ?? [];
        prizesText.Content = Localization.Fill(MultiLanguages.RACE_PRIZES, Math.Min(Rules.countReward, rewards.Count));
        rewardItems.Show(rewards.Count, (cell, i) => cell.Init(rewards[i], 1, showAnimation: false));
        ShowTime();
        StartRoutine(Explain());
    }

    protected override void OnLateUpdate()
    {
        _t -= Time.RealDelta;
        if (_t >= 0 || _isFree || TournamentManager.CanStartRace || TournamentManager.Race is null)
            return;
        _t = TimePace;
        ShowTime();
    }

    private static IEnumerator<Wait> Explain()
    {
        yield return Wait.RealSeconds(TutorialDelay);
        if (!TutorialManager.isRoguelikeRacesPart1TutorialCompleted)
            TutorialManager.Instance.OrNone()?.StartTutorial<RoguelikeTutorial_Races_Part1>();
    }

    private void ShowTime() => cooldawnRace.Content =
        Localization.Fill(MultiLanguages.FREE_RACE, TournamentMenu.GetFormattedTime(TournamentManager.GetRemainingTimeRace()).ToLowerInvariant());

    private void Enter()
    {
        if (IsLeaving)
            return;
        if (!_isFree)
        {
            if (!HasTicket)
            {
                ticketsCount.Animate(this);
                return;
            }
            PlayerDataManager.Data.RoguelikeData.Tickets--;
        }
        TournamentManager.StartRace(_isFree);
        PlayerDataManager.SaveAtOnce();
        if (RoguelikeModeWindow.Instance.OrNone() is { } hall)
        {
            (hall.CurrentMenu as StartRoguelikeMenu)?.ShowRaceWindow();
            hall.UpdateView();
        }
        Close();
    }

    public override void Close()
    {
        if (IsLeaving)
            return;
        IsLeaving = true;
        StartRoutine(IEClose());
    }

    private IEnumerator<Wait> IEClose()
    {
        closeAnimation.Animate(this);
        yield return Wait.Seconds(ExitDelay);
        OnAnimationExit.Raise();
        yield return Wait.Seconds(CloseDelay);
        base.Close();
    }
}
