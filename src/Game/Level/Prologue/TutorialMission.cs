namespace Korvath;

/// <summary>Spare: the main tutorial is begun by <see cref="BaseMission"/>. The same as a mission of its own. It stays through all loads until somebody finishes it.</summary>
public class TutorialMission : LessonMission
{
    public override void StartMission(int currentLevelSerialNumber)
    {
        base.StartMission(currentLevelSerialNumber);
        _tutorialManager?.StartTutorial<MainTutorial>();
        _ = LocationLoadManager.Instance.OrNone()?.SwitchLevel(0);
    }

    public override Task OnEnterMission()
    {
        _guiManager?.HideOfferButtons();
        var group = _locationManager?.currentLocationGroupType ?? default;
        _musicManager?.GenerateLocationMusicPlaylists(group, 0);
        _musicManager?.PlayLocationMusic(group, 0, LocationMusicType.AmbientTheme);
        SetParamsWaves();
        AddEnemyInPool();
        return Task.CompletedTask;
    }

    private void SetParamsWaves()
    {
        var next = Math.Max(1, PlayerDataManager.Data.Locations.GlobalWave);
        Take(_locationManager?.tutorialData, _locationManager?.tutorialData?.basicWavesCycle.Find(entry => entry.wave == next));
    }
}
