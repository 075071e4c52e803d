namespace Korvath;

/// <summary>A mission whose waves come when a tutorial calls them.</summary>
public abstract class LessonMission : AbstractMission
{
    protected AbstractLocationData.WaveData? _currentWaveData;
    private int currentZombiesCount = -1;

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
        if (!isWaveActive || _spawnManager is null)
            return;
        var count = GetZombieCount();
        if (count != currentZombiesCount)
        {
            currentZombiesCount = count;
            ShowZombieCount();
        }
        if (count == 0)
            FinishWave(isDead: false);
    }
}
