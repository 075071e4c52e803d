namespace Korvath;

/// <summary>Runs the play of one level. Its kinds decide which waves come and what happens between them.</summary>
public abstract partial class AbstractMission : Component
{
    /// <summary>Ticks of the countdown in a second.</summary>
    private const int timerFrequency = 10;

    /// <summary>Ticks that the wave waits for a player who runs out at the last moment.</summary>
    private const int LastTicks = 8;

    private const float BattleMusicDelay = 2;

    [RunTime] public bool isWaveActive;

    protected bool isMissionActive;
    protected int currentLevelSerialNumber;

    /// <summary>The running countdown; whoever starts one keeps it here.</summary>
    protected Routine? countDownCoroutine;

    private int currCountdownValue;
    private int _shownCount = -1;

    /// <summary>A checkpoint was kept, and no wave has begun since.</summary>
    private bool _isAtCheckpoint;

    /// <summary>The game stands still while somebody explains something.</summary>
    public virtual bool IsHaltedByHints => true;

    /// <summary>The player gets what he has found.</summary>
    public virtual bool IsPaid => true;

    public bool IsMissionActive => isMissionActive;

    /// <summary>A countdown runs: the next wave comes by itself.</summary>
    public bool IsWaveDue => countDownCoroutine is { IsRunning: true };

    public int CurrentLevelSerialNumber => currentLevelSerialNumber;

    /// <summary>The waves of the level, once it has been entered.</summary>
    public AbstractLocationData? LocationData => locationData;

    /// <summary>The seconds that are left, as the HUD shows them.</summary>
    public int currentCountdownTimerValue { get; private set; } = 1;

    protected AbstractLocationData? locationData { get; set; }

    protected static GameplayManager? _gameplayManager => GameplayManager.Instance.OrNone();
    protected static GameGUIManager? _guiManager => GameGUIManager.Instance.OrNone();
    protected static SpawnManager? _spawnManager => SpawnManager.Instance.OrNone();
    protected static LocationManager? _locationManager => LocationManager.Instance.OrNone();
    protected static TutorialManager? _tutorialManager => TutorialManager.Instance.OrNone();
    protected static MainMusicManager? _musicManager => MainMusicManager.Instance.OrNone();

    protected static GameSettingsData Settings => GameplayManager.gameSettings;

    /// <summary>True between two pushes of a wave, too.</summary>
    protected virtual bool IsFighting => isWaveActive;

    /// <summary>The mission is the one that is played; the player may have left since the last wait.</summary>
    protected bool IsRunning => this.Exists() && isMissionActive && _gameplayManager?.mission == this;

    /// <summary>The level has loaded; the player isn't in it yet.</summary>
    public virtual void StartMission(int currentLevelSerialNumber)
    {
        isMissionActive = true;
        this.currentLevelSerialNumber = currentLevelSerialNumber;
        Plank.onPlankInstalled.Add(OnDoorBlockInstalled);
        PoolManager.DespawnAll();
    }

    /// <summary>The player stands in the level.</summary>
    public virtual Task OnEnterMission()
    {
        _guiManager?.HidePortals();
        _guiManager?.ShowControls();
        _guiManager?.ShowInventory();
        _gameplayManager?.OnPlayerLocationEntered.Raise();
        return Task.CompletedTask;
    }

    public virtual void StartWave()
    {
        isWaveActive = true;
        _isAtCheckpoint = false;
        _gameplayManager?.CloseDoor();
        _gameplayManager?.OnWaveStateChanged.Raise(true);
        _gameplayManager?.OnWaveStarted.Raise();
    }

    /// <summary>The wave is won, or the player has died; between two waves too.</summary>
    public virtual void FinishWave(bool isDead)
    {
        isWaveActive = false;
        if (isDead)
            CancelCountdown();
        _gameplayManager?.OnWaveFinished.Raise(!isDead);
    }

    /// <summary>The next level has loaded.</summary>
    public virtual void FinishMission()
    {
        isMissionActive = false;
        KillCountDownCoroutine();
        _spawnManager?.ClearGlobalPool();
        Plank.onPlankInstalled.Remove(OnDoorBlockInstalled);
        Destroy(this);
    }

    /// <summary>Who leaves for the menu ends no mission, so it stops listening here.</summary>
    protected override void OnDestroyed() => Plank.onPlankInstalled.Remove(OnDoorBlockInstalled);

    /// <summary>A boss's bar stands in place of the panel until he falls.</summary>
    public virtual void ShowZombieCount()
    {
        if (_guiManager?.battleParamsView.OrNone() is not { } view)
            return;
        if (!_guiManager.showHpBossBar)
            view.Show();
        view.UpdateMainView(BattleObjectiveType.ZombieKills, GetZombieCount());
    }

    public virtual void HideZombieCount() => _guiManager?.battleParamsView.OrNone()?.Hide();

    /// <summary>Those that still wait count too.</summary>
    public virtual int GetZombieCount() => _spawnManager?.UnitsCount ?? 0;

    /// <summary>The last threshold above the power of the player's weapons that the level's power reaches.</summary>
    public virtual int GetMissionComplexity()
    {
        if (locationData is null || _gameplayManager is not { } game)
            return 0;
        var player = game.GetPlayerPower();
        return Math.Max(0, Settings.complexityLocation.FindLastIndex(percent => locationData.power >= player + player / 100 * percent));
    }

    /// <summary>Counts down in whole seconds and starts the wave as soon as the level has places for units.</summary>
    public virtual IEnumerator<Wait> StartCountdown(int countdownValue, bool showTimer, bool isPause)
    {
        currCountdownValue = countdownValue * timerFrequency;
        if (showTimer)
            ShowTimer(countdownValue);
        else
            HideZombieCount();
        while (currCountdownValue > 0)
        {
            yield return Wait.Seconds(1f / timerFrequency);
            currCountdownValue--;
            if (currCountdownValue >= 0 && showTimer)
                ShowTimer(currCountdownValue / timerFrequency + 1);
        }
        currCountdownValue = 0;
        for (var tick = 0; tick < LastTicks && LoadLevelTrigger.IsPlayerLeaving; tick++)
            yield return Wait.Seconds(1f / timerFrequency);
        while (_spawnManager is null || _spawnManager.GetTotalSpawnPointsCount() == 0)
            yield return Wait.Seconds(1);
        HideZombieCount();
        StartWave();
    }

    public void KillCountDownCoroutine() => StopRoutine(countDownCoroutine);

    /// <summary>No wave comes any more, and the HUD tells of none.</summary>
    public void CancelCountdown()
    {
        KillCountDownCoroutine();
        HideZombieCount();
    }

    /// <summary>Cuts a long countdown short and a short one off.</summary>
    public void SkipTimer()
    {
        var rest = (int)(Settings.skipTimerButtonTime * timerFrequency);
        currCountdownValue = currCountdownValue > rest ? rest : 0;
        UpdateSkipTimerButtonView(false);
    }

    public void UpdateSkipTimerButtonView(bool show) => _guiManager?.battleParamsView.OrNone()?.UpdateSkipTimerButtonView(show);

    /// <summary>Replaces the running countdown by a new one.</summary>
    protected void Countdown(float seconds)
    {
        KillCountDownCoroutine();
        countDownCoroutine = StartRoutine(StartCountdown((int)seconds, showTimer: true, isPause: true));
    }

    /// <summary>Tells the HUD of each that falls, and ends the wave with the last one.</summary>
    protected void WatchWave()
    {
        if (!isWaveActive)
            return;
        var count = GetZombieCount();
        if (count != _shownCount)
        {
            _shownCount = count;
            ShowZombieCount();
        }
        if (count == 0)
            FinishWave(isDead: false);
    }

    /// <summary>What was won up to here and what it brought reach the disk, both or neither: who ends the program now is paid at the next start.</summary>
    protected async Task KeepCheckpoint(Action<LevelResultData>? givePrizes = null)
    {
        await Wait.Frame; // the frame of the last shot stays free of it
        if (!IsRunning || _gameplayManager is not { } game)
            return;
        givePrizes?.Invoke(game.levelResultData);
        game.KeepResult(game.levelResultData);
        _isAtCheckpoint = true;
        if (await PlayerDataManager.SaveAtOnce())
            OnCheckpointKept();
        else
            UnsavedNotice.Remind();
    }

    /// <summary>What he picks up between a checkpoint and the next wave belongs to it: he could carry it home through the gate.</summary>
    public void KeepLaterFinds()
    {
        if (_isAtCheckpoint && _gameplayManager is { } game)
            game.KeepResult(game.levelResultData);
    }

    protected virtual void OnCheckpointKept() { }

    protected void PlayMusic(LocationMusicType type) =>
        _musicManager?.PlayLocationMusic(_locationManager?.currentLocationGroupType ?? default, currentLevelSerialNumber, type);

    /// <summary>Silence first: the horn is to be heard.</summary>
    protected IEnumerator<Wait> PlayBattleMusic(LocationMusicType theme)
    {
        _musicManager?.StopAllMusic();
        yield return Wait.Seconds(BattleMusicDelay);
        if (IsFighting)
            PlayMusic(theme);
    }

    /// <summary>In the key of the level's music, which sounds below it.</summary>
    protected void PlayHorn() => MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.WAVE_HORN,
        _musicManager?.locationMusicPackList.GetPack(_locationManager?.currentLocationGroupType ?? default, currentLevelSerialNumber)?.HornPitch ?? 1);

    private void ShowTimer(int seconds)
    {
        currentCountdownTimerValue = seconds;
        if (_guiManager?.battleParamsView.OrNone() is not { } view)
            return;
        view.Show();
        view.UpdateMainView(BattleObjectiveType.Timer, seconds);
    }
}
