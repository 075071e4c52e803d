namespace Korvath;

/// <summary>The first fight of a new player, in the overrun base. Its tutorial says what comes when.</summary>
public partial class PrologueMission : LessonMission
{
    public const int SerialNumber = -1;

    private bool _isEntered;

    /// <summary>The player's eyes are shut until his level is there.</summary>
    public override void StartMission(int currentLevelSerialNumber)
    {
        base.StartMission(currentLevelSerialNumber);
        _ = Enter(currentLevelSerialNumber);
        _tutorialManager?.StartTutorial<PrologueTutorial>();
        PlayerCameraStateController.Instance.OrNone()?.SetBlindState();
        _guiManager?.HideMainHUDCanvas();
        SetPlayerStats_Start();
    }

    /// <summary>Only now may the hub go: he has stood on its floor.</summary>
    public override Task OnEnterMission()
    {
        _isEntered = true;
        BasePrefabObject.Instance.OrNone()?.SetActive(false);
        _guiManager?.HidePortals();
        _guiManager?.HideOfferButtons();
        _musicManager?.GenerateLocationMusicPlaylists(_locationManager?.currentLocationGroupType ?? default, 0);
        _musicManager?.StopAllMusic();
        SetParamsWaves(1);
        AddEnemyInPool();
        return Task.CompletedTask;
    }

    public override void StartWave() => Log.Error("PrologueMission.StartWave()", this);

    public void StartWave(int waveId)
    {
        if (SetParamsWaves(waveId))
            base.StartWave();
    }

    public override void FinishMission()
    {
        HideZombieCount();
        SetPlayerStats_End();
        base.FinishMission();
    }

    private bool SetParamsWaves(int waveId)
    {
        var data = _locationManager?.prologueData;
        if (data?.basicWavesCycle.Find(entry => entry.wave == waveId) is not { } wave)
        {
            Log.Error("PrologueMission.SetParamsWaves() error: _currenWaveData is null", this);
            return false;
        }
        Take(data, wave);
        return true;
    }

    /// <summary>Without its level there is no first fight, and the player goes on in the hub.</summary>
    private async Task Enter(int serialNumber)
    {
        if (LocationLoadManager.Instance.OrNone() is { } loader)
            await loader.SwitchLevel(serialNumber);
        if (!this.Exists() || _isEntered)
            return;
        Log.Error("The first level can't be entered.", this);
        _tutorialManager?.Finish<PrologueTutorial>();
    }
}
