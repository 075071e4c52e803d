namespace Korvath;

/// <summary>The fight in a place of a run: its waves follow each other without a pause to count down, then the rings open.</summary>
public partial class RoguelikeMission : AbstractMission
{
    private const float WeaponTime = 1;
    private const float UltimateTime = 3;
    private const float LatePerkTime = 1.8f;
    private const float WavePause = 2;
    private const float WayPause = 2;

    protected bool isWaveEnded;

    private AbstractLocationData.SingleWaveData currentWaveData = new();
    private int currentWave;
    private int allZombiesCount;
    private int currentZombiesCount;
    private Routine? _waitCounterCor;

    /// <summary>The place's fight is over, and its rings are open.</summary>
    public bool IsWaveEnded => isWaveEnded;

    private static RoguelikeMissionLocation Place => RoguelikeManager.Mission!;

    private static RoguelikeMissionData Rules => RoguelikeManager.RoguelikeMissionData;

    protected override bool IsFighting => !isWaveEnded;

    protected LocationGroupType Group => _locationManager?.currentLocationGroupType ?? default;

    private bool IsLastWave => currentWave >= Place.MissionWaves.Count - 1;

    public override void StartMission(int currentLevelSerialNumber)
    {
        base.StartMission(currentLevelSerialNumber);
        if (RoguelikeManager.IsRoguelikeNextMission)
            return;
        if (Place.LocationNumber == 0)
            _gameplayManager?.ClearLevelResultData();
        _gameplayManager?.SetBattleMoneyMaxAd(_locationManager?.GetLocationContainer(currentLevelSerialNumber)?.battleMoneyMaxAd ?? 0);
    }

    public override async Task OnEnterMission()
    {
        await base.OnEnterMission();
        if (!RoguelikeManager.IsRoguelikeNextMission)
            RoguelikeManager.StartWeapon();
        Arrive();
        SetParamsWaves();
        _spawnManager?.CreatePoolRuntime(Place);
        PlayAmbient();
        UpdateBattleUI();
        KillCountDownCoroutine();
        _gameplayManager?.CloseDoor();
        BeginWhenReady();
        if (TutorialManager.isRoguelikeTournamentsTutorialPart1Completed && !TutorialManager.isRoguelikeTournamentsTutorialPart2Completed)
            RoguelikeTutorial_Tournaments_Part1.ReportRun();
    }

    public override void StartWave()
    {
        base.StartWave();
        PlayHorn();
        HudMessages.ShowWaveStartedNotification();
        SetParamsWaves();
        if (_gameplayManager is { } game)
            game.currentWaveKilledZombie = 0;
        _spawnManager?.StartWave(locationData!, currentWaveData);
        UpdateBattleUI();
        ShowZombieCount();
        StartRoutine(PlayBattleMusic(LocationMusicType.BattleTheme));
    }

    /// <summary>Also after a won fight the player may still die: that ends the run.</summary>
    public override void FinishWave(bool isDead)
    {
        if (isWaveEnded && !isDead)
            return;
        base.FinishWave(isDead);
        isWaveEnded = true;
        _guiManager?.UpdateRace();
        TournamentManager.AddScoreRace(isDead ? 0 : 1);
        if (isDead)
            Lose();
        else
            Win();
    }

    /// <summary>The next place has loaded, or the hub.</summary>
    public override void FinishMission()
    {
        HudMessages.HideTutorialTask();
        if (_guiManager is { showHpBossBar: true })
            _guiManager.HideHPBoss();
        PathIndicator.RemoveAllIndicators();
        if (_gameplayManager is { currentLevelSerialNumber: 0 } game)
            ComeHome(game);
        base.FinishMission();
    }

    /// <summary>Those of the later waves count too.</summary>
    public override void ShowZombieCount()
    {
        if (_guiManager is not { showHpBossBar: false } || _guiManager.battleParamsView.OrNone() is not { } view)
            return;
        view.Show();
        view.UpdateMainView(BattleObjectiveType.ZombieKills, allZombiesCount);
    }

    public override int GetMissionComplexity()
    {
        var player = _gameplayManager?.GetPlayerPower() ?? 0;
        var asked = Place.PowerMultiplier * Rules.StartPower;
        return Math.Max(0, Settings.complexityLocation.FindLastIndex(percent => asked >= player + player / 100 * percent));
    }

    /// <summary>From here the run goes on if the program ends.</summary>
    protected void Arrive()
    {
        RoguelikeManager.SaveProgress();
        RoguelikeManager.OnEnterMission();
        if (_guiManager is not { } hud)
            return;
        hud.HideHUDRoguelikeZone();
        hud.ShowHUD();
        hud.ShowGUI();
        hud.HideOfferButtons();
        hud.HidePortals();
        hud.UpdateRace();
        EquivalentExchangeBonus.Deliver();
        if (Place.IsPerkDue)
            StartRoutine(OfferLatePerk());
    }

    protected void PlayAmbient()
    {
        _musicManager?.GenerateLocationMusicPlaylists(Group, currentLevelSerialNumber);
        PlayMusic(LocationMusicType.AmbientTheme);
    }

    protected void Lose()
    {
        UniversalEventManager.Instance.OrNone()?.AddEvent($"RogueLike: Run.Die.{Place.Number}");
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent("RogueLike_Run", new Dictionary<string, string> { ["Event"] = "Die", ["Number"] = $"{Place.Number}" });
        RoguelikeManager.FinishMode();
        _guiManager?.HideSkills();
    }

    /// <summary>A unit called into the wave counts like one that was planned.</summary>
    protected override void OnUpdate()
    {
        if (!isWaveActive)
            return;
        var count = GetZombieCount();
        if (count != currentZombiesCount)
        {
            allZombiesCount += count - currentZombiesCount;
            currentZombiesCount = count;
            ShowZombieCount();
        }
        if (count > 0)
            return;
        if (IsLastWave)
            FinishWave(isDead: false);
        else
            countDownCoroutine = StartRoutine(CalculateNextWave());
    }

    private static void ComeHome(GameplayManager game)
    {
        RoguelikeManager.FinishMode(); // does nothing if a ring or a death has ended the run already
        _guiManager?.HideSkills();
        if (game.levelResultData.CollectedAnything())
            _guiManager?.ShowResultWindow();
        else if (TournamentManager.HasOpenRace)
            UIManager.RaceRoguelikeWindow(); // otherwise it opens after the result
    }

    /// <summary>The first place of all introduces itself before anybody comes.</summary>
    private void BeginWhenReady()
    {
        RoguelikeTutorial_LocationIntro.onTutorialFinished.RemoveAll();
        if (TutorialManager.isRoguelikeLocationIntroTutorialCompleted || _tutorialManager is not { } tutorials || !HasFilm(CinematicCutsceneType.Tutorial_Roguelike_LocationIntro))
        {
            OnPlayerReady();
            return;
        }
        RoguelikeTutorial_LocationIntro.onTutorialFinished.Add(OnPlayerReady);
        tutorials.StartTutorial<RoguelikeTutorial_LocationIntro>();
    }

    private static bool HasFilm(CinematicCutsceneType type) => CinematicCutscenePoint.all.Exists(point => point.cutsceneType == type);

    /// <summary>At the start of a run the player gets a moment to take up a weapon that lies there.</summary>
    private void OnPlayerReady()
    {
        if (RoguelikeManager.IsRoguelikeNextMission)
        {
            OnStartCountdown();
            return;
        }
        RoguelikeManager.onSetWeapon.Add(OnTakeUlta);
        WaitFor(WeaponTime, OnTakeUlta);
    }

    /// <summary>Who has bought it begins a run with an ultimate.</summary>
    private void OnTakeUlta()
    {
        RoguelikeManager.onSetWeapon.Remove(OnTakeUlta);
        StopRoutine(_waitCounterCor);
        if (Place.LocationNumber != 0 || RoguelikeManager.Abilities.GetParameter<StartUltGroupPumping>() < 1)
        {
            OnUltaBonusSelected();
            return;
        }
        SelectionBonusWindow.onBonusSelected.Add(OnUltaBonusSelected);
        WaitFor(UltimateTime, OnUltaBonusSelected);
        StartRoutine(ShowSelectionUltaBonusWindow());
    }

    private void OnUltaBonusSelected()
    {
        SelectionBonusWindow.onBonusSelected.Remove(OnUltaBonusSelected);
        StopRoutine(_waitCounterCor);
        OnStartCountdown();
    }

    private void OnStartCountdown()
    {
        KillCountDownCoroutine();
        countDownCoroutine = StartRoutine(StartCountdown(countdownValue: 1, showTimer: false, isPause: true));
        HudMessages.ShowBattleStartNotification();
        _guiManager?.ShowSkills();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        RoguelikeTutorial_LocationIntro.onTutorialFinished.Remove(OnPlayerReady);
        RoguelikeManager.onSetWeapon.Remove(OnTakeUlta);
        SelectionBonusWindow.onBonusSelected.Remove(OnUltaBonusSelected);
    }

    private void WaitFor(float seconds, Action then)
    {
        StopRoutine(_waitCounterCor);
        _waitCounterCor = StartRoutine(IEWaitCounter(seconds, then));
    }

    private static IEnumerator<Wait> IEWaitCounter(float delayTime, Action onComplete)
    {
        yield return Wait.Seconds(delayTime);
        onComplete();
    }

    /// <summary>Not above another window: the game would go on behind that one as soon as he has chosen.</summary>
    private static IEnumerator<Wait> ShowSelectionUltaBonusWindow()
    {
        yield return Wait.RealSeconds(UltimateTime);
        yield return Wait.Until(static () => !AbstractDialog.IsAnyHoldingPlayer);
        UIManager.SelectionUltaBonusWindow();
    }

    /// <summary>Offers the perk that is still due to a player who left a won place by the main menu. He sees first where he is, and nobody comes before he has chosen.</summary>
    private static IEnumerator<Wait> OfferLatePerk()
    {
        yield return Wait.RealSeconds(LatePerkTime);
        yield return Wait.Until(static () => !LocationLoadManager.IsLoading && CharacterKeys.AreHeard);
        UIManager.SelectionLateBonusWindow();
    }

    private void SetParamsWaves()
    {
        TakeWave();
        allZombiesCount = Place.GetWaveData().GetCountAllZombies();
    }

    private void TakeWave()
    {
        locationData = Place.GetLocationData(currentWave);
        currentWaveData = Place.GetWaveData(currentWave);
        currentZombiesCount = currentWaveData.GetCountAllZombies();
        GameplayManager.damageMultiplier = currentWaveData.zombieDamageMultiplier;
        GameplayManager.healthMultiplier = currentWaveData.zombieHealthMultiplier;
    }

    private IEnumerator<Wait> CalculateNextWave()
    {
        isWaveActive = false;
        currentWave++;
        if (IsLastWave)
            StartRoutine(PlayBattleMusic(LocationMusicType.BossTheme));
        yield return Wait.Seconds(WavePause);
        TakeWave();
        isWaveActive = true;
        _spawnManager?.StartWave(locationData!, currentWaveData);
    }

    private void Win()
    {
        PlayHorn();
        HudMessages.ShowRoguelikeModeWaveEndedNotification();
        HudMessages.ShowScoreRoguelikeLocation(Rules.GetScore(Place.Number) + Place.ScoreTemp);
        HideZombieCount();
        Pay();
        PlayMusic(LocationMusicType.AmbientTheme);
        RoguelikeManager.GenerateNextMission(); // the rings show it, so it comes before they open
        RoguelikeManager.KeepWonPlace();
        _gameplayManager?.OpenDoor();
        _gameplayManager?.OnWaveStateChanged.Raise(false);
        ShowWays();
    }

    /// <summary>The first time two films tell where the rings lead, and nobody goes through before.</summary>
    private void ShowWays()
    {
        if (!TutorialManager.isRoguelikePortalsTutorialCompleted)
        {
            UniversalEventManager.Instance.OrNone()?.AddEvent($"RogueLike: Run.Tutorial.{Place.Number}");
            UniversalEventManager.Instance.OrNone()?.LogCloudEvent("RogueLike_Run", new Dictionary<string, string> { ["Event"] = "Tutorial", ["Number"] = $"{Place.Number}" });
            if (_tutorialManager is not null && HasFilm(CinematicCutsceneType.Tutorial_Roguelike_Portal_Next) && HasFilm(CinematicCutsceneType.Tutorial_Roguelike_Portal_Return))
            {
                StartRoutine(ExplainWays());
                return;
            }
            PlayerDataManager.Data.Tutorial.RoguelikeTutorialPortalsCompleted = true;
        }
        _gameplayManager?.ShowIndicatorDoor();
    }

    private static IEnumerator<Wait> ExplainWays()
    {
        yield return Wait.Seconds(WayPause);
        _tutorialManager?.StartTutorial<RoguelikeTutorial_Portals>();
    }

    private void Pay()
    {
        if (_gameplayManager is not { } game)
            return;
        var money = (int)(Place.Reward * RoguelikeManager.RewardMultiplier);
        game.AddPassedWaves();
        game.AddBattleMoney(money);
        game.AddBattleRCoin(Place.RewardRCoin);
        game.AddBattlePassExperience_Battle(Rules.battlePassSettings.For(currentWave));
        HudMessages.ShowMoneyNotification(money);
        HudMessages.ShowRCoinNotification(Place.RewardRCoin);
    }

    private void UpdateBattleUI()
    {
        _guiManager?.battleParamsView.OrNone()?.UpdateWaveView(false, false, -1, -1);
        UpdateSkipTimerButtonView(!isWaveActive);
    }
}
