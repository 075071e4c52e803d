namespace Korvath;

/// <summary>A level's story: what is won up to a checkpoint stays won.</summary>
public partial class StoryMission : WaveMission
{
    private const int FirstWavesWithoutSkip = 2;
    private const float LookAround = 2;

    private bool _checkpointWave;
    private bool _lastWave;

    public override int Wave => Group?.GetLocalWave(GameModeType.StoryMode, currentLevelSerialNumber) ?? 1;

    protected override LocationMusicType BattleMusic => _checkpointWave ? LocationMusicType.BossTheme : base.BattleMusic;

    /// <summary>The last wave was a checkpoint, and no other has begun since.</summary>
    public bool HasWonCheckpoint { get; private set; }

    public bool HasWonLevel => HasWonCheckpoint && _lastWave;

    /// <summary>Where the player begins again if he falls now: what he has won since the gate was last open is lost.</summary>
    public int WaveAfterFall => _locationManager?.GetLocationContainer(currentLevelSerialNumber) is { } level ? Math.Max(1, level.GetPassedStoryWavesCount(level)) : 1;

    /// <summary>The player prepares for the next wave, and his tutorial calls it.</summary>
    private static bool IsHeldByTutorial => _tutorialManager?.GetCurrentStage<MainTutorialPart2>()
        is >= MainTutorialPart2.Stage.FirstWave and < MainTutorialPart2.Stage.NextWave;

    private StoryModeLocationData? Story => locationData as StoryModeLocationData;

    public override string GetGameModeKey() => "storymode";

    /// <summary>From here on the spawner plans the level's units.</summary>
    public int GetStartIndexWaveStoreMode() => Wave;

    /// <summary>The waves left, with the next checkpoint.</summary>
    public int GetCountWaveToEnd() => (Story?.GetNextCheckpoint(Wave) ?? 0) - Wave + 1;

    public override async Task OnEnterMission()
    {
        await base.OnEnterMission();
        if (IsRunning)
            StartRoutine(BeginTutorial());
    }

    public override void StartWave()
    {
        HasWonCheckpoint = false;
        base.StartWave();
        ChooseCarriers();
        if (_checkpointWave)
            StartRoutine(TellOfCheckpoint());
    }

    protected override void SetParamsWaves()
    {
        if (Level?.storyModeLocationData is not { } story)
            return;
        locationData = story;
        var wave = Wave;
        currentWaveData = story.GetWaveData(wave);
        SetMultipliers(story.GetHardModeZombieDamageMultiplier(wave), story.GetHardModeZombieHealthMultiplier(wave));
        _checkpointWave = story.IsCheckpointWave(wave);
        _lastWave = story.IsLastWave(wave);
        if (story.IsHardModeEnabled(wave))
            CountHardAttempt();
        PlayerDataManager.Data.Locations.FreeModeWavesCombo = 0;
    }

    /// <summary>A long countdown: who has boarded up a door had no time yet to look for a medkit.</summary>
    public void CountAfterLesson() => Countdown(Settings.openDoorAfterCheckpointTime);

    protected override void CalculateNextWave()
    {
        if (Group is { } group && currentLevelSerialNumber < group.storyWavesOnLevels.Length)
            group.storyWavesOnLevels[currentLevelSerialNumber]++;
        base.CalculateNextWave();
        if (_checkpointWave && Group is { } won)
            PlayerDataManager.Data.Locations.SetStoryWavesOnLevels(won.locationGroupType, won.storyWavesOnLevels);
    }

    protected override void EndWave()
    {
        if (_checkpointWave)
            _ = KeepCheckpoint();
        if (_lastWave)
        {
            HudMessages.ShowStoryModeLastWaveEndedNotification();
            UniversalEventManager.Instance.OrNone()?.LogCloudEvent("StoryMode_Wave", new Dictionary<string, string>
            {
                ["Level"] = $"{currentLevelSerialNumber}",
                ["Wave"] = $"{_gameplayManager?.currentGlobalWave}",
            });
            OpenGate();
            HideZombieCount();
            SendLevelCompleteAnalytics();
        }
        else if (_checkpointWave)
        {
            OpenGate();
            if (!IsHeldByTutorial)
                Countdown(Settings.openDoorAfterCheckpointTime);
        }
        else if (!IsHeldByTutorial) // the tutorial calls the wave itself
        {
            HudMessages.ShowBattleEndWaveNotificationOnStoryMode(GetCountWaveToEnd());
            Countdown(Settings.openDoorBetweenWavesTime);
        }
        HasWonCheckpoint = _checkpointWave;
        if (_checkpointWave)
            _tutorialManager?.NextStage<MainTutorialPart2>(MainTutorialPart2.Stage.LastWave);
    }

    /// <summary>Only now may the player be told that it is saved.</summary>
    protected override void OnCheckpointKept()
    {
        if (!_lastWave)
            HudMessages.ShowStoryModeCheckpointWaveEndedNotification();
    }

    protected override void ShowBattleStart() => HudMessages.ShowBattleStartNotificationOnStoryMode(GetCountWaveToEnd());

    protected override void ShowWaveStart()
    {
        if (_checkpointWave)
            HudMessages.ShowStoryModeCheckpointWaveStartedNotification();
        else
            HudMessages.ShowWaveStartedNotification();
    }

    protected override void UpdateBattleUI()
    {
        if (isWaveActive)
            _guiManager?.battleParamsView.OrNone()?.UpdateWaveView(true, _checkpointWave, Wave, Story?.zombieWaves.Count ?? 0);
        else
            _guiManager?.battleParamsView.OrNone()?.UpdateWaveView(false, false, -1, -1);
        var isVeryFirst = currentLevelSerialNumber == 1 && Group?.locationGroupType == LocationGroupType.Classic && Wave <= FirstWavesWithoutSkip;
        UpdateSkipTimerButtonView(!isWaveActive && !_lastWave && !isVeryFirst);
    }

    private static IEnumerator<Wait> BeginTutorial()
    {
        yield return Wait.Seconds(LookAround);
        if (!TutorialManager.isMainTutorialPart2Completed)
            _tutorialManager?.StartTutorial<MainTutorialPart2>();
    }

    private static IEnumerator<Wait> TellOfCheckpoint()
    {
        yield return Wait.Seconds(LookAround);
        _tutorialManager?.NextStage<MainTutorialPart2>(MainTutorialPart2.Stage.NextWave);
    }

    /// <summary>Entering and each start of a wave count; the multipliers were taken before.</summary>
    private void CountHardAttempt()
    {
        var saved = PlayerDataManager.Data.Locations;
        var group = _locationManager!.currentLocationGroupType;
        saved.SetHardWavesOnLevels(group, currentLevelSerialNumber, saved.GetHardWavesOnLevels(group, currentLevelSerialNumber) + 1);
    }
}
