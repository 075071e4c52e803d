namespace Korvath;

/// <summary>A level whose story is won goes on without end. Every won wave stays won, and the gate opens after each.</summary>
public partial class FreeMission : WaveMission
{
    public override int Wave => Math.Max(1, Group?.GetLocalWave(GameModeType.FreeMode, currentLevelSerialNumber) ?? 1);

    /// <summary>Counts this visit: nothing shows the player that earlier ones go on.</summary>
    public override int CountedWave => (GameplayManager.Instance.OrNone()?.levelResultData.battleWavesPassed ?? 0) + 1;

    public override string GetGameModeKey() => "freemode";

    public override void StartWave()
    {
        base.StartWave();
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent("FreeMode_Wave", new Dictionary<string, string>
        {
            ["Level"] = $"{currentLevelSerialNumber}",
            ["Wave"] = $"{Wave}",
        });
    }

    protected override void SetParamsWaves()
    {
        if (Level?.freeModeLocationData is not { } free)
            return;
        locationData = free;
        currentWaveData = free.GetWaveData(Wave);
        SetMultipliers();
    }

    protected override void CalculateNextWave()
    {
        base.CalculateNextWave();
        var saved = PlayerDataManager.Data.Locations;
        if (Group is { } group && currentLevelSerialNumber < group.freeWavesOnLevels.Length)
        {
            group.freeWavesOnLevels[currentLevelSerialNumber]++;
            saved.SetFreeWavesOnLevels(group.locationGroupType, group.freeWavesOnLevels);
        }
        saved.FreeModeWavesCombo++;
        ChooseCarriers(); // nobody of the next wave is there yet, so its first kill carries them
    }

    protected override void EndWave()
    {
        _ = KeepCheckpoint();
        Countdown(Settings.openDoorAfterCheckpointTime); // the gate stands open only so long
        HudMessages.ShowFreeModeWaveEndedNotification();
        OpenGate();
    }

    protected override void ShowBattleStart() => HudMessages.ShowBattleStartNotification();

    protected override void ShowWaveStart() => HudMessages.ShowWaveStartedNotification();

    protected override void UpdateBattleUI()
    {
        _guiManager?.battleParamsView.OrNone()?.UpdateWaveView(false, false, -1, -1);
        UpdateSkipTimerButtonView(!isWaveActive);
    }
}
