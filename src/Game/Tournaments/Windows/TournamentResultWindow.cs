namespace Korvath;

/// <summary>How a tournament has ended: the player's row goes to its place, the league changes, and the prize is given.
/// The one button first skips the show, then goes on.</summary>
public partial class TournamentResultWindow : AbstractDialog
{
    private const int Longest = 11; // ticks of a longer way would be a noise

    public GameObject leaderboardRoot;
    public AlphaGroup leaderboardGroup;
    public TournamentLeaderboard leaderboard;

    /// <summary>Lights for the first three places.</summary>
    public List<GameObject> leaderboardViewFX = [];
    public Button passButton;

    private bool isPassed;
    private bool _canGoOn;
    private bool _isLeaving;
    private Tournament? _tournament;
    private int _place;

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;
    private static League League => PlayerDataManager.Data.RoguelikeData.League;
    private static League LastLeague => (League)Store.LastLeague.Value;

    public override void ShowSample()
    {
        TournamentManager.UseSample();
        Store.LastLeague.Value = 2;
        PlayerDataManager.Data.RoguelikeData.League = League.Challenger;
        Store.TournamentLastPlayerPlace.Value = 9;
        TournamentManager.Tournament!.Finish();
    }

    protected override void OnStarted()
    {
        _tournament = TournamentManager.Tournament;
        _place = _tournament?.GetPlayerPlace() ?? 0;
        leaderboardGroup.Alpha = 0;
        ShowLocks();
        ShowBanner(LastLeague);
        CenterLeague((float)LastLeague);
        Play(SoundKeys.ROGUELIKE_TOURNAMENT_RESULT_WINDOW_OPEN);
        StartRoutine(Open());
    }

    private static void Play(string key) => MainSoundManager.Instance.OrNone()?.PlayUISound(key);

    /// <summary>A press during the show ends it at once, one after it leads to the prize.</summary>
    public override void Close()
    {
        if (_canGoOn)
            ShowReward();
        else if (!isPassed)
            OnPass();
    }

    private IEnumerator<Wait> Open()
    {
        yield return Wait.Frame;
        yield return Wait.For(StartRoutine(ScaleBanner(LastLeague, 0, 1)));
        leaderboard.OnViewPlaceEnd += StartAnimationLeague;
        leaderboard.useScrollTick = Math.Abs(Store.TournamentLastPlayerPlace.Value - _place) < Longest;
        AppUtilities.AnimateAlpha(leaderboardGroup, 0, 1, 0.5f, 0, EasingType.linear, true);
        leaderboard.Init();
    }

    /// <summary>The player's row has reached its place.</summary>
    private void StartAnimationLeague()
    {
        ShowPlace();
        if (LastLeague == League)
            _canGoOn = true;
        else
            StartRoutine(ChangeLeague());
    }

    private void ShowPlace()
    {
        if (_place < leaderboardViewFX.Count)
            leaderboardViewFX[_place].SetActive(true);
        Play(_place < leaderboardViewFX.Count ? SoundKeys.ROGUELIKE_TOURNAMENT_RESULT_SCROLL_STOP_TOP_PLACE : SoundKeys.ROGUELIKE_TOURNAMENT_RESULT_SCROLL_STOP);
    }

    /// <summary>Shows at once what the show would have led to.</summary>
    private void OnPass()
    {
        isPassed = true;
        StopAllRoutines();
        leaderboard.ForgetListeners();
        leaderboardGroup.Alpha = 1;
        if (!leaderboard.IsInitialize)
            leaderboard.Init();
        leaderboard.UpdateView();
        leaderboard.OnContentCenterRelativelyPlayer();
        FinishLeague();
        ShowPlace();
        _canGoOn = true;
    }

    private void ShowReward()
    {
        if (_isLeaving)
            return;
        _isLeaving = true;
        Store.MaxLeague.Value = Math.Max(Store.MaxLeague.Value, (int)League);
        if (TournamentManager.TournamentGroupData.tournament.GetReward(_place) is not { } row)
        {
            TournamentManager.Pay(_tournament);
            PlayerDataManager.SaveAtOnce();
            Exit();
            return;
        }
        leaderboardRoot.SetActive(false);
        UIManager.RewardWindow(row.rewards, row.extraRewards, TournamentManager.TournamentGroupData.tournament.GetLeagueMultiplier(),
            () => TournamentManager.Pay(_tournament), Exit);
    }

    private void Exit()
    {
        Play(SoundKeys.ROGUELIKE_TOURNAMENT_RESULT_WINDOW_CLOSE);
        base.Close();
    }
}
