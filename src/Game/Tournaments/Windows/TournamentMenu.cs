namespace Korvath;

/// <summary>The hall's page of the tournament: league, time, and everybody's place.</summary>
public partial class TournamentMenu : AbstractCategoryMenu
{
    private const float TimePace = 0.1f;

    public Image leagueImage;
    public Button leagueInformation;
    public Text leagueText;
    public Text timeText;

    /// <summary>Stands where the list would be.</summary>
    public Text noTournamentText;
    public UIAnimationContainer objectAnimationController;
    [OnSameElement] public TournamentLeaderboard leaderboard;

    private bool isInitialize;
    private float _t;

    private static League League => PlayerDataManager.Data.RoguelikeData.League;

    /// <summary>The place has changed, or the tournament is new: asking tells that it has been seen.</summary>
    private static bool IsShowNotification
    {
        get
        {
            if (!TournamentManager.IsActive || TournamentManager.Tournament is not { } tournament)
                return false;
            if (tournament.StartDate != tournament.LastPlayDate)
                return tournament.GetSeenPlace() != PlayerLocalDataController.Instance.TournamentLastPlayerPlace.Value;
            tournament.OnFirstShow();
            TournamentManager.Save();
            return true;
        }
    }

    public override void UpdateNotification(CategoryButtonViewItem button) => button.SetStateNotification(IsShowNotification);

    public override void OnShow()
    {
        base.OnShow();
        TournamentManager.OnTournamentUpdate.Raise();
    }

    public override void OnHide()
    {
        base.OnHide();
        TournamentManager.OnTournamentUpdate.Raise();
    }

    /// <summary>The prize of his run on trial comes before the lesson, which would lie over it.</summary>
    public override void UpdateView()
    {
        if (TournamentManager.CanShowTournamentsTutorial(TutorialManager.isRoguelikeTournamentsTutorialPart2Completed) && !PlayerLocalDataController.Instance.ConfirmationTournamentReward.Value)
            TutorialManager.Instance.OrNone()?.StartTutorial<RoguelikeTutorial_Tournaments_Part2>();
        UpdateStatus();
        if (!isInitialize)
            return;
        objectAnimationController.Animate(this);
        ShowLeaderboard();
    }

    protected override void OnCreated()
    {
        TournamentManager.OnTournamentStart.Add(OnTournamentStart);
        TournamentManager.OnTournamentEnd.Add(UpdateStatus);
        TournamentManager.OnTournamentUpdateBots.Add(UpdateLeaderboard);
        leagueInformation.Clicked.Add(static () => UIManager.DescriptionBoxDialog(Localization.Capitals(MultiLanguages.RATING), MultiLanguages.RATING_DESC));
    }

    protected override void OnDestroyed()
    {
        TournamentManager.OnTournamentStart.Remove(OnTournamentStart);
        TournamentManager.OnTournamentEnd.Remove(UpdateStatus);
        TournamentManager.OnTournamentUpdateBots.Remove(UpdateLeaderboard);
        TournamentManager.OnTournamentUpdate.Raise();
    }

    protected override void OnLateUpdate()
    {
        _t -= Time.RealDelta;
        if (_t >= 0)
            return;
        _t = TimePace;
        timeText.Content = TournamentManager.IsActive ? GetRemainingText(TournamentManager.Tournament) : "";
    }

    private void UpdateStatus()
    {
        isInitialize = TournamentManager.HasOpenTournament;
        noTournamentText.Content = isInitialize ? "" : TournamentManager.Tournament is { IsActive: true } ? MultiLanguages.CONNECTION_ERROR : MultiLanguages.TOURNAMENT_END;
        leaderboard.Root.SetActive(isInitialize);
        leagueText.Content = Localization.Capitals(LeagueNames.Of(League));
        leagueImage.SpriteName = LeagueNames.EmblemOf(League);
    }

    /// <summary>The first one starts with a run, and the hall closes in the same frame.</summary>
    private void OnTournamentStart()
    {
        if (IsDoomed)
            return;
        UpdateStatus();
        if (isInitialize)
            ShowLeaderboard();
    }

    /// <summary>What he doesn't see stays news to him.</summary>
    private void UpdateLeaderboard()
    {
        if (isInitialize && GameObject.IsActive)
            leaderboard.UpdateView();
    }

    /// <summary>Scrolls to the player's own row when he comes back to the page.</summary>
    private void ShowLeaderboard()
    {
        if (!leaderboard.IsInitialize)
        {
            leaderboard.Init();
            return;
        }
        leaderboard.UpdateView();
        leaderboard.OnContentCenterRelativelyPlayer();
    }
}
