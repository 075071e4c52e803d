namespace Korvath;

/// <summary>A level of waves with countdowns between them: what its story and its endless waves have in common.</summary>
public abstract partial class WaveMission : AbstractMission
{
    protected AbstractLocationData.WaveData? currentWaveData;

    protected LocationDataContainer? Level => _locationManager?.GetLocationContainer(currentLevelSerialNumber);

    protected LocationGroupData? Group => _locationManager?.GetCurrentLocationGroupData();

    /// <summary>The number of the wave that comes or runs.</summary>
    public abstract int Wave { get; }

    /// <summary>The same as the player counts it.</summary>
    public virtual int CountedWave => Wave;

    /// <summary>A boss is among those of the wave that comes or runs.</summary>
    public bool HasBoss => currentWaveData?.HasBoss == true;

    protected virtual LocationMusicType BattleMusic => LocationMusicType.BattleTheme;

    private static LootManager? _lootManager => LootManager.Instance.OrNone();

    private static Locations Saved => PlayerDataManager.Data.Locations;

    public override void StartMission(int currentLevelSerialNumber)
    {
        base.StartMission(currentLevelSerialNumber);
        _gameplayManager?.ClearLevelResultData();
        _gameplayManager?.SetBattleMoneyMaxAd(Level?.battleMoneyMaxAd ?? 0);
    }

    public override async Task OnEnterMission()
    {
        await base.OnEnterMission();
        _guiManager?.HideOfferButtons();
        SetParamsWaves();
        if (locationData is not null)
            _spawnManager?.CreatePoolRuntime(locationData.name);
        if (LocationLoadManager.Instance.OrNone() is { } loader)
            await loader.ShowEnterCutscene();
        if (!IsRunning)
            return;

        _musicManager?.GenerateLocationMusicPlaylists(Group?.locationGroupType ?? default, currentLevelSerialNumber);
        PlayMusic(LocationMusicType.AmbientTheme);
        UpdateBattleUI();
        Countdown(Settings.openDoorAfterBaseTime);
        _gameplayManager?.OpenDoor();
        ShowBattleStart();
        SkinManager.Instance.OrNone()?.GenerateWeaponLootSkin();
        _gameplayManager?.CalcTotalSecretsOfLocation();
        _lootManager?.ResetLastDetailDropWaveId();
        _lootManager?.ResetLastAmmoDropWaveId();
        SendStartLevelAnalytics();
    }

    public override void StartWave()
    {
        base.StartWave();
        _gameplayManager?.HideIndicatorDoor();
        PlayHorn();
        SetParamsWaves();
        ShowWaveStart();
        if (_gameplayManager is { } game)
            game.currentWaveKilledZombie = 0;
        if (locationData is not null && currentWaveData is not null)
            _spawnManager?.StartWave(locationData, currentWaveData);
        UpdateBattleUI();
        ShowZombieCount();
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent("GlobalWave_Start", "Wave", $"{_gameplayManager?.currentGlobalWave}");
        StartRoutine(PlayBattleMusic(BattleMusic));
    }

    public override void FinishWave(bool isDead)
    {
        base.FinishWave(isDead);
        if (isDead)
        {
            SendLoseLevelAnalytics();
            return;
        }
        PlayHorn();
        SendFinishWaveAnalytics();
        UpdateBattleUI();
        KillCountDownCoroutine();
        CalculateNextWave();
        _gameplayManager?.AddPassedWaves();
        _gameplayManager?.AddBattlePassExperience_Battle(locationData?.battlePassExperiencePerWave ?? 0);
        PlayMusic(LocationMusicType.AmbientTheme);
        EndWave();
        ResetDoorBlocksInstallCount();
    }

    public override void FinishMission()
    {
        PathIndicator.RemoveAllIndicators();
        if (_gameplayManager is { NeedShowResultWindow: true })
            _guiManager?.ShowResultWindow();
        base.FinishMission();
    }

    public override string GetDoorBlockString() => $"door_blocks: {_doorBlocksInstallCount}";

    /// <summary>Takes the next wave's data, and what it makes of the units.</summary>
    protected abstract void SetParamsWaves();

    protected abstract void UpdateBattleUI();

    protected abstract void ShowBattleStart();

    protected abstract void ShowWaveStart();

    /// <summary>The wave just won is counted and, where it is to last, saved.</summary>
    protected virtual void CalculateNextWave()
    {
        if (_gameplayManager is { } game)
            Saved.GlobalWave = ++game.currentGlobalWave;
        if (PlayerLocalDataController.Instance.IsRateUsCulldownEnded())
            RateUsWindow.passedWavesCount++;
    }

    /// <summary>Decides what follows the wave just won: a countdown, the open gate, or both.</summary>
    protected abstract void EndWave();

    /// <summary>Which kills of the wave may carry gears and ammunition.</summary>
    protected static void ChooseCarriers()
    {
        _lootManager?.GenerateZombieIdWithDetail();
        _lootManager?.GenerateZombieIdWithAmmo();
    }

    protected void OpenGate()
    {
        _gameplayManager?.OpenDoor();
        _gameplayManager?.ShowIndicatorDoor();
        _gameplayManager?.OnWaveStateChanged.Raise(false);
    }

    protected void SetMultipliers(float hardDamage = 1, float hardHealth = 1)
    {
        GameplayManager.moneyMultiplier = (currentWaveData?.zombieRewardMultiplier ?? 1)
            * PlayerLocalDataController.Instance.MoneySubscriptionMultiplier.Value;
        GameplayManager.damageMultiplier = (currentWaveData?.zombieDamageMultiplier ?? 1) * hardDamage;
        GameplayManager.healthMultiplier = (currentWaveData?.zombieHealthMultiplier ?? 1) * hardHealth;
    }

    protected override void OnUpdate() => WatchWave();
}
