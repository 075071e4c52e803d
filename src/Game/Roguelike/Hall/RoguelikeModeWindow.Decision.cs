namespace Korvath;

// What comes first whenever something may have changed.
public partial class RoguelikeModeWindow
{
    /// <summary>He has seen the invitation since he opened the hall, so it doesn't come again, and the next thing gets its turn.</summary>
    private bool _wasInvitedToRace;
    private bool _wasInvitedToTournament;

    /// <summary>Something has changed while another window lay over the hall.</summary>
    private bool _isDecisionDue;

    private StartRoguelikeMenu? StartMenu => CurrentMenu as StartRoguelikeMenu;

    /// <summary>Contests are fought in runs: who can't pay one isn't invited.</summary>
    private static bool CanRun => PlayerDataManager.Data.RoguelikeData.Tickets > 0;

    /// <summary>One thing after the other: what is due while another window lies over the hall comes when that has closed.
    /// Each tab is chosen once at most, or two that both have news would send the player to and fro.</summary>
    public void UpdateAction()
    {
        _isDecisionDue = UIManager.Topmost != this || AbstractDialog.all.Exists(static window => window.IsLeaving);
        if (_isDecisionDue)
            return;
        var (wasAtTournaments, wasAtAwards) = (false, false);
        while (true)
        {
            var now = ReadState();
            if (now is { CanExplainTournaments: true, HasTournament: false })
                Store.IsRoguelikeTournamentsTutorialStartFailed.Value = true;
            var step = HallDecision.Next(now);
            if (step == HallStep.ShowTournaments && !wasAtTournaments && tournamentMenu.Exists())
                Open(TournamentTab);
            else if (step == HallStep.ShowAwards && !wasAtAwards && awardsMenu.Exists())
                Open(AwardsTab);
            else
            {
                Act(step);
                return;
            }
            wasAtTournaments |= _currentTab == TournamentTab;
            wasAtAwards |= _currentTab == AwardsTab;
        }
    }

    protected override void OnLateUpdate()
    {
        if (_isDecisionDue)
            UpdateAction();
    }

    private HallState ReadState() => new()
    {
        RunWaits = RoguelikeManager.ContinueGame,
        IsAtStart = StartMenu is not null,
        IsAtTournaments = _currentTab == TournamentTab,
        IsAtAwards = _currentTab == AwardsTab,
        HasUnpaidRace = TournamentManager.HasUnpaidRace && !UIManager.IsActiveWindow("RaceRoguelikeWindow"),
        HasUnpaidTournament = TournamentManager.HasUnpaidTournament,
        TestRunRewardWaits = Store.ConfirmationTournamentReward.Value,
        CanExplainRaces = CanRun && !_wasInvitedToRace && TournamentManager.CanShowRacesTutorial(TutorialManager.isRoguelikeRacesPart1TutorialCompleted),
        CanStartRace = CanRun && !_wasInvitedToRace && TournamentManager.CanStartRace,
        CanConfirmTournament = CanRun && !_wasInvitedToTournament && TournamentManager.CanShowConfirmationTournament,
        CanExplainTournaments = TournamentManager.CanShowTournamentsTutorial(TutorialManager.isRoguelikeTournamentsTutorialPart2Completed),
        HasTournament = TournamentManager.HasOpenTournament,
        IsPlaceNews = TournamentManager.IsPlaceNews,
        HasNewCup = awardsMenu.OrNone() is IHasNews { HasNews: true },
    };

    private void Act(HallStep step)
    {
        switch (step)
        {
            case HallStep.ShowRace:
                ShowRace();
                break;
            case HallStep.ShowTournamentResult:
                ShowTournamentResult();
                break;
            case HallStep.GiveTestRunReward:
                UIManager.RewardWindow(TournamentManager.TestRunRewards, [], 1, TournamentManager.PayTestRun, () =>
                {
                    UpdateView(); // a lesson has waited for it
                    UpdateAction();
                });
                break;
            case HallStep.ConfirmTournament:
                _wasInvitedToTournament = true;
                UIManager.ConfirmationTournamentWindow();
                break;
        }
    }

    private void ShowRace()
    {
        StartMenu?.ShowRaceWindow();
        if (UIManager.GetActiveWindow(nameof(ConfirmationRaceWindow)) is not { } invitation)
            return;
        _wasInvitedToRace = true;
        invitation.OnBackClick += () =>
        {
            if (!UIManager.IsActiveWindow(nameof(RaceRoguelikeWindow))) // else he has accepted
                UpdateAction();
        };
    }

    /// <summary>The hall stands back until the result is read.</summary>
    private void ShowTournamentResult()
    {
        if (UIManager.TournamentResultWindow() is not { } result)
            return;
        content.Alpha = 0;
        result.OnBackClick += () =>
        {
            content.Alpha = 1;
            UpdateNotification();
            ShowMenu(TournamentTab);
        };
    }
}

/// <summary>A page of the hall that has something which the player hasn't seen.</summary>
public interface IHasNews
{
    bool HasNews { get; }
}
