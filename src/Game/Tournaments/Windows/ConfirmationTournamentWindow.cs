namespace Korvath;

/// <summary>Invites the player to the first or the next tournament, with a prize for a good first run. Whoever has seen it takes part with his next run.</summary>
public class ConfirmationTournamentWindow : AbstractDialog
{
    public Button startButton;
    public Button closeButton;
    public Rows<TournamentRewardItem> rewardItems;

    /// <summary>Shakes the tickets that are too few.</summary>
    public UIAnimationContainer ticketsCount;

    private FrameGate _gate;

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    protected override void OnStarted()
    {
        if (!TutorialManager.isRoguelikeTournamentsTutorialPart1Completed)
            TutorialManager.Instance.OrNone()?.StartTutorial<RoguelikeTutorial_Tournaments_Part1>();
        startButton.Clicked.Add(Enter);
        Store.ConfirmationTournamentShowed.Value = true;
        var rewards = TournamentManager.TestRunRewards;
        rewardItems.Show(rewards.Count, (cell, i) => cell.Init(rewards[i], 1, showAnimation: false));
    }

    /// <summary>All is paid before the run begins, since nothing is saved in it.</summary>
    private void Enter()
    {
        if (!_gate.Pass() || GameObject.IsDoomed || LocationLoadManager.Instance.OrNone()?.IsBusy == true)
            return;
        if (PlayerDataManager.Data.RoguelikeData.Tickets < 1)
        {
            ticketsCount.Animate(this);
            return;
        }
        PlayerDataManager.Data.RoguelikeData.Tickets--;
        Store.ConfirmationTournamentReward.Value = true;
        RoguelikeModeWindow.LeaveForRun();
        Close();
        RoguelikeManager.StartMode(0);
    }
}
