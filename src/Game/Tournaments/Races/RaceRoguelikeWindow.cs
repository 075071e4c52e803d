namespace Korvath;

/// <summary>How the race stands, and who has won. Whoever has won takes his prize here.</summary>
public class RaceRoguelikeWindow : AbstractDialog
{
    private const float TimePace = 0.1f;
    private const float CloseDelay = 0.3f;

    public RaceViewController raceViewController;
    public Text raceTime;
    public Text gameCount;
    public Button okButton;
    public Button closeButton;
    public GameObject gamePanel;
    public GameObject rewardPanel;
    public Text playerPlace;
    public Image playerPlaceSub;
    public Vector4 playerLoseColor = new(1, 0, 0, 1);
    public Text nameWiner;
    public Rows<TournamentRewardItem> rewardItems;
    public UIAnimationContainer closeAnimation;

    private float _t;
    private Action? onExit;
    private Routine? _sounds;

    private static Race? Race => TournamentManager.Race;
    private static bool IsWon => Race?.GetPlayerPlace() == 0;

    public void Init(Action? onExit) => this.onExit = onExit;

    public override void ShowSample() => TournamentManager.UseSample();

    /// <summary>A race that ends while the window is open sounds as if it had just opened.</summary>
    public void PlayOpenSound()
    {
        StopRoutine(_sounds);
        _sounds = StartRoutine(PlayOpening());
    }

    public void UpdateView(bool updateRealtime)
    {
        if (Race is not { } race)
            return;
        gamePanel.SetActive(race.IsActive);
        rewardPanel.SetActive(!race.IsActive);
        raceTime.GameObject.SetActive(race.IsActive);
        okButton.GameObject.SetActive(!race.IsActive && !RoguelikeManager.IsRoguelikeNow);
        closeButton.GameObject.SetActive(race.IsActive || RoguelikeManager.IsRoguelikeNow);
        playerPlace.Content = Localization.Fill(MultiLanguages.YOUR_PLACE, race.GetPlayerPlace() + 1);
        gameCount.Content = $"{MultiLanguages.ROGUELIKE_PASSED} {race.PlayerScore}/{race.NeedCountLocation}";
        if (!race.IsActive)
            ShowPrize(race);
        raceViewController.UpdateView(race, updateRealtime);
    }

    protected override void OnStarted()
    {
        ShowTime();
        okButton.Clicked.Add(ShowReward);
        UpdateView(updateRealtime: false);
        TournamentManager.OnRaceUpdate.Add(Refresh);
        TournamentManager.OnRaceUpdateBots.Add(Refresh);
        PlayOpenSound();
    }

    protected override void OnDestroyed()
    {
        TournamentManager.OnRaceUpdate.Remove(Refresh);
        TournamentManager.OnRaceUpdateBots.Remove(Refresh);
        base.OnDestroyed();
    }

    protected override void OnLateUpdate()
    {
        _t -= Time.RealDelta;
        if (_t >= 0)
            return;
        _t = TimePace;
        ShowTime();
    }

    private static void Play(string key) => MainSoundManager.Instance.OrNone()?.PlayUISound(key);

    private static IEnumerator<Wait> PlayOpening()
    {
        Play(SoundKeys.ROGUELIKE_RACE_WINDOW_OPEN);
        if (Race is not { IsRewarded: false } race)
            yield break;
        yield return Wait.RealSeconds(race.IsActive ? 0.7f : 0.8f);
        Play(SoundKeys.ROGUELIKE_RACE_WINDOW_OPEN_BUTTONS_SHOW);
        if (race.IsActive)
            yield break;
        yield return Wait.RealSeconds(0.6f);
        Play(SoundKeys.ROGUELIKE_RACE_FINISH_1ST_PLACE_TITLE);
        yield return Wait.RealSeconds(IsWon ? 0.1f : 0.3f);
        Play(IsWon ? SoundKeys.ROGUELIKE_RACE_FINISH_JINGLE_WIN : SoundKeys.ROGUELIKE_RACE_FINISH_JINGLE_LOSE);
    }

    private void Refresh() => UpdateView(updateRealtime: true);

    private void ShowTime() => raceTime.Content = $"{MultiLanguages.TIME} {RaceTimer.Write(TournamentManager.GetRemainingTimeRace())}";

    private void ShowPrize(Race race)
    {
        race.UpdateReward();
        var rewards = race.Rewards?.rewards ?? [];
        rewardItems.Show(rewards.Count, (cell, i) => cell.Init(rewards[i], 1, showAnimation: IsWon));
        var first = race.GetLeaderBoardList()[0];
        nameWiner.Content = first.IsPlayer ? PlayerDataManager.Data.Account.NickName : first.Name;
        if (!IsWon)
            playerPlaceSub.Colour = playerLoseColor;
    }

    /// <summary>A key, a click and a refresh can meet in one frame: only the first counts.</summary>
    private void ShowReward()
    {
        if (IsLeaving || Race is not { IsUnpaid: true } race)
            return;
        if (!IsWon)
        {
            TournamentManager.Pay(race);
            PlayerDataManager.SaveAtOnce();
            CloseRace();
            return;
        }
        IsLeaving = true;
        UIManager.RewardWindow(race.Rewards?.rewards ?? [], race.Rewards?.extraRewards ?? [], 1, () => TournamentManager.Pay(race), OnClaim);
    }

    private void OnClaim()
    {
        onExit?.Invoke();
        base.Close();
        UpdateHall();
    }

    public override void Close() => CloseRace();

    private void CloseRace()
    {
        if (IsLeaving)
            return;
        IsLeaving = true;
        StopRoutine(_sounds);
        Play(Race is { IsActive: true } ? SoundKeys.ROGUELIKE_RACE_WINDOW_CLOSE_IF_TIMER : SoundKeys.ROGUELIKE_RACE_WINDOW_CLOSE_FINISH);
        StartRoutine(IEClose());
    }

    private IEnumerator<Wait> IEClose()
    {
        closeAnimation.Animate(this);
        yield return Wait.RealSeconds(CloseDelay);
        onExit?.Invoke();
        base.Close();
        UpdateHall();
    }

    private static void UpdateHall()
    {
        RoguelikeModeWindow.Instance.OrNone()?.UpdateView();
        RoguelikeModeWindow.Instance.OrNone()?.UpdateAction();
    }
}
