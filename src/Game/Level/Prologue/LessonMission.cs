namespace Korvath;

/// <summary>A mission whose waves come when a tutorial calls them.</summary>
public abstract class LessonMission : AbstractMission
{
    protected AbstractLocationData.WaveData? _currentWaveData;

    public override void StartWave()
    {
        base.StartWave();
        if (locationData is not null && _currentWaveData is not null)
            _spawnManager?.StartWave(locationData, _currentWaveData);
        ShowZombieCount();
    }

    public override void FinishWave(bool isDead)
    {
        base.FinishWave(isDead);
        HideZombieCount();
        _gameplayManager?.OnWaveStateChanged.Raise(isWaveActive);
    }

    /// <summary>Takes a wave, and what it makes of the units.</summary>
    protected void Take(FreeModeLocationData? data, AbstractLocationData.WaveData? wave)
    {
        (locationData, _currentWaveData) = (data, wave);
        GameplayManager.moneyMultiplier = wave?.zombieRewardMultiplier ?? 1;
        GameplayManager.damageMultiplier = wave?.zombieDamageMultiplier ?? 1;
        GameplayManager.healthMultiplier = wave?.zombieHealthMultiplier ?? 1;
        _guiManager?.battleParamsView.OrNone()?.UpdateWaveView(false, false, -1, -1);
        UpdateSkipTimerButtonView(false);
        PlayerDataManager.Data.Locations.FreeModeWavesCombo = 0;
    }

    /// <summary>Builds all its units ahead.</summary>
    protected void AddEnemyInPool()
    {
        if (locationData is not null)
            _spawnManager?.CreatePoolRuntime(locationData.name);
    }

    protected override void OnUpdate()
    {
        if (_spawnManager is not null)
            WatchWave();
    }
}
