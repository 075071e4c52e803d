namespace Korvath;

/// <summary>A level of the day: one wave, then the way home is open.</summary>
public class DailyMission : AbstractMission
{
    private AbstractLocationData.SingleWaveData currentWaveData = new();

    private static DailyMissionManager? Daily => DailyMissionManager.Instance.OrNone();

    private static LocationGroupType Group => _locationManager?.currentLocationGroupType ?? default;

    /// <summary>Only the first win of this level brings its prizes.</summary>
    public override bool IsPaid => Daily is { } daily && !daily.IsDailyMissionPassed(daily.currentDailyMission.index);

    /// <summary>The wave is won, and the way home is open.</summary>
    public bool HasWon => _gameplayManager is { levelResultData.battleWavesPassed: > 0 };

    public override void StartMission(int currentLevelSerialNumber)
    {
        base.StartMission(currentLevelSerialNumber);
        _gameplayManager?.ClearLevelResultData();
        _gameplayManager?.SetBattleMoneyMaxAd(_locationManager?.GetLocationContainer(currentLevelSerialNumber)?.battleMoneyMaxAd ?? 0);
    }

    public override async Task OnEnterMission()
    {
        await base.OnEnterMission();
        Daily?.ApplyModifiers();
        _guiManager?.ShowHUD();
        _guiManager?.HideInventory();
        _guiManager?.HideOfferButtons();
        TaskDisplayManager.Instance.OrNone()?.SetTaskCompleted(TaskDisplayItemType.GoUnstablePortal); // he was to enter it, not to win
        SetParamsWaves();
        if (locationData is not null)
            _spawnManager?.CreatePoolRuntime(locationData, currentWaveData);
        if (LocationLoadManager.Instance.OrNone() is { } loader)
            await loader.ShowEnterCutscene();
        if (!IsRunning)
            return;
        _musicManager?.GenerateLocationMusicPlaylists(Group, currentLevelSerialNumber);
        PlayMusic(LocationMusicType.AmbientTheme);
        UpdateBattleUI();
        Countdown(Settings.openDoorAfterBaseTime);
        _gameplayManager?.OpenDoor();
        HudMessages.ShowBattleStartNotification();
    }

    public override void StartWave()
    {
        base.StartWave();
        PlayHorn();
        HudMessages.ShowWaveStartedNotification();
        SetParamsWaves();
        _gameplayManager?.CloseDoor();
        if (_gameplayManager is { } game)
            game.currentWaveKilledZombie = 0;
        if (locationData is not null)
            _spawnManager?.StartWave(locationData, currentWaveData);
        UpdateBattleUI();
        ShowZombieCount();
        StartRoutine(PlayBattleMusic(LocationMusicType.BattleTheme));
    }

    public override void FinishWave(bool isDead)
    {
        base.FinishWave(isDead);
        if (isDead)
        {
            RateUsWindow.passedWavesCount = 0; // nobody is asked how he likes the game right after it
            return;
        }
        PlayHorn();
        UpdateBattleUI();
        CancelCountdown();
        _gameplayManager?.AddPassedWaves();
        AddExperience();
        if (IsPaid)
            _ = KeepCheckpoint(Daily!.GivePrizes);
        PlayMusic(LocationMusicType.AmbientTheme);
        _gameplayManager?.OpenDoor();
        _gameplayManager?.ShowIndicatorDoor();
        _gameplayManager?.OnWaveStateChanged.Raise(false);
        HudMessages.ShowReturnToBaseNotification();
    }

    /// <summary>The result's window reads which level it was, so it comes before that is over.</summary>
    public override void FinishMission()
    {
        PathIndicator.RemoveAllIndicators();
        if (_gameplayManager is { NeedShowResultWindow: true } game)
            ShowResult(game);
        Daily?.ResetModifiers();
        base.FinishMission();
    }

    public override int GetMissionComplexity() => 0;

    protected override void OnUpdate() => WatchWave();

    /// <summary>The prizes are for who has won the wave. Whoever went before it came keeps what he found.</summary>
    private void ShowResult(GameplayManager game)
    {
        if (HasWon)
        {
            _guiManager?.ShowDailyResultWindow();
            return;
        }
        if (IsPaid)
            game.SaveResultData();
        game.ClearLevelResultData();
    }

    private void SetParamsWaves()
    {
        if (Daily is not { } daily)
            return;
        locationData = daily.currentDailyMission.locationData;
        currentWaveData = daily.currentDailyMission.scenarioData?.waveData ?? currentWaveData;
        GameplayManager.damageMultiplier = currentWaveData.zombieDamageMultiplier * daily.zombieDamageMultiplier;
        GameplayManager.healthMultiplier = currentWaveData.zombieHealthMultiplier * daily.zombieHealthMultiplier;
        PlayerDataManager.Data.Locations.FreeModeWavesCombo = 0;
        UpdateBattleUI();
    }

    private void AddExperience()
    {
        if (Daily is not { } daily)
            return;
        PlayerLocalDataController.Instance.Add_BattlePass_DailyPassCount(daily.currentDailyMission.index);
        _gameplayManager?.AddBattlePassExperience_Battle(daily.GetCurrentBattlePassExperience());
    }

    private void UpdateBattleUI()
    {
        _guiManager?.battleParamsView.OrNone()?.UpdateWaveView(false, false, -1, -1);
        UpdateSkipTimerButtonView(false);
    }
}
