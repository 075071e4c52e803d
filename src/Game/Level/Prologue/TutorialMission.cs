namespace Korvath;

/// <summary>The main tutorial in a level of its own. It stays through all loads until somebody finishes it.</summary>
public class TutorialMission : LessonMission
{
    private const int FirstStageInHub = 2;

    public override void StartMission(int currentLevelSerialNumber)
    {
        base.StartMission(currentLevelSerialNumber);
        _tutorialManager?.StartTutorial<MainTutorial>();
        var isInHub = _tutorialManager?.GetCurrentStage<MainTutorial>() >= FirstStageInHub;
        if (!isInHub)
            BasePrefabObject.Instance.OrNone()?.SetActive(false);
        _ = LocationLoadManager.Instance.OrNone()?.SwitchLevel(isInHub ? 0 : 1);
    }

    public override Task OnEnterMission()
    {
        if (_tutorialManager?.GetCurrentStage<MainTutorial>() == 1)
            _guiManager?.HidePortals();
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
