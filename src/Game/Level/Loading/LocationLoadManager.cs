namespace Korvath;

/// <summary>Leads the player from the hub into a level and back. The hub belongs to the game scene; a level is a scene beside it.
/// One load runs at a time.</summary>
public partial class LocationLoadManager : Component
{
    private const float ShortPause = 0.1f;

    /// <summary>The level whose scene is loaded beside the hub.</summary>
    private Scene? _levelScene;

    private Task _load = Task.CompletedTask;
    private bool _isGoingHome;
    private int _goal;

    /// <summary>A level's scene was asked for; raised with its serial number, never for the hub.</summary>
    public static event Action<int>? onLevelLoadStarted;

    /// <summary>The level with this serial number is there; 0 is the hub.</summary>
    public static event Action<int>? onLevelLoaded;

    public static LocationLoadManager? Instance => SceneInstance<LocationLoadManager>.Get();

    /// <summary>The screen is covered and the player stands still.</summary>
    public static bool IsLoading => Instance.OrNone()?.isLoadingNow == true;

    public bool isLoadingNow { get; private set; }

    public bool isSwitchingNow { get; private set; }

    /// <summary>The player is on his way, from the request to the arrival.</summary>
    public bool IsBusy => !_load.IsCompleted;

    public bool IsGoingHome => IsBusy && _isGoingHome;

    /// <summary>The level into which he is on his way.</summary>
    public LocationDataContainer? Goal => IsBusy && !_isGoingHome ? LocationManager.Instance.OrNone()?.GetLocationContainer(_goal) : null;

    /// <summary>Sends the player into a level of the current group. Refused while another load runs.</summary>
    public void LoadLevel(bool showExitCutscene, int locationSerialNumber, float offsetTime)
    {
        if (IsBusy)
        {
            Log.Warning($"Level {locationSerialNumber} isn't entered: the player is on his way already.", this);
            return;
        }
        _isGoingHome = false;
        _goal = locationSerialNumber;
        _load = Enter(showExitCutscene, locationSerialNumber, offsetTime);
    }

    /// <summary>Ends with the arrival in the hub. Who asks again meanwhile waits for the same arrival.</summary>
    public Task LoadBase(bool showExitCutscene, float offsetTime, bool playTeleportSound)
    {
        if (IsGoingHome)
            return _load;
        _isGoingHome = true;
        return _load = Return(_load, showExitCutscene, offsetTime, playTeleportSound);
    }

    /// <summary>The road itself: covers the screen, changes the level, uncovers it.</summary>
    public async Task LoadTask(int locationSerialNumber, bool playTeleportSound)
    {
        if (string.IsNullOrEmpty(GetSceneName(locationSerialNumber)))
        {
            Log.Error($"Level {locationSerialNumber} has no scene.", this);
            if (_levelScene is null)
                return;
            locationSerialNumber = 0; // he has done with the level in which he is
        }
        isLoadingNow = true;
        FP_Controller.Instance.OrNone()?.MovementPlayerSwitch(false);
        await SafeStep.Run(() => Change(locationSerialNumber, playTeleportSound));
        isLoadingNow = false;
        if (!this.Exists())
            return;
        if (!AbstractCutsceneController.isCutsceneNow)
            FP_Controller.Instance.OrNone()?.MovementPlayerSwitch(true);
        _ = SafeStep.Run(static () => LoadingBarView.Instance.OrNone()?.HideTeleportation(0.5f, 2));
    }

    /// <summary>Changes the level without cover. For the hub all of it happens inside the call.</summary>
    public async Task SwitchLevel(int levelSerialNumber)
    {
        isSwitchingNow = true;
        try
        {
            if (levelSerialNumber == 0)
                SwitchToHub();
            else
                await SwitchToLevel(levelSerialNumber);
        }
        finally
        {
            isSwitchingNow = false;
        }
    }

    /// <summary>Who skips the film doesn't wait for its end.</summary>
    public async Task ShowExitCutscene(CinematicCutsceneType cutsceneType, float timeOffset)
    {
        var length = 0f;
        CinematicCutscenePlayer.Instance.OrNone()?.ShowCutsceneWithTime(cutsceneType, out length);
        var end = Time.RealNow + (length > 0 ? length - timeOffset : ShortPause);
        await Wait.Until(() => Time.RealNow >= end || length > 0 && !AbstractCutsceneController.isCutsceneNow);
    }

    public async Task ShowEnterCutscene()
    {
        if (CinematicCutscenePlayer.Instance.OrNone() is { } player)
            await player.ShowCutsceneAsync(CinematicCutsceneType.LocationIntro);
    }

    private static string? GetSceneName(int serialNumber) =>
        LocationManager.Instance.OrNone()?.GetLocationContainer(serialNumber)?.GetSceneName();

    /// <summary>All listeners hear it; a failing one is logged, and the answer is false.</summary>
    private static bool Announce(Action<int>? listeners, int serialNumber)
    {
        var hasSucceeded = true;
        foreach (var listener in listeners?.GetInvocationList() ?? [])
        {
            try
            {
                ((Action<int>)listener)(serialNumber);
            }
            catch (Exception error)
            {
                Log.Exception(error, listener.Target as EngineObject);
                hasSucceeded = false;
            }
        }
        return hasSucceeded;
    }

    private async Task Enter(bool showExitCutscene, int serialNumber, float offsetTime)
    {
        _ = FirstCalls.Prepare(typeof(Unit).Assembly); // before the outro, so that it doesn't slow the load
        if (showExitCutscene)
            await SafeStep.Run(() => ShowExitCutscene(CinematicCutsceneType.BaseOutro, offsetTime));
        await LoadTask(serialNumber, playTeleportSound: true);
    }

    /// <summary>The group changes after the outro, for whoever reports the exit still asks for the old one.</summary>
    private async Task Return(Task before, bool showExitCutscene, float offsetTime, bool playTeleportSound)
    {
        await before;
        if (showExitCutscene)
            await SafeStep.Run(() => ShowExitCutscene(CinematicCutsceneType.LocationOutro, offsetTime));
        if (LocationManager.Instance.OrNone() is { } levels)
            levels.currentLocationGroupType = LocationGroupType.Classic;
        await LoadTask(0, playTeleportSound);
    }

    private async Task Change(int serialNumber, bool playTeleportSound)
    {
        ReadAhead(serialNumber);
        if (CinematicCutscenePlayer.Instance.OrNone() is { HasJustSkipped: true })
            LoadingBarView.Instance.OrNone()?.StayBlack(); // or he would stand where he was before the film once more
        await SafeStep.Run(() => LoadingBarView.Instance.OrNone()?.ShowTeleportation(alive: true, playTeleportSound));
        if (GameplayManager.Instance.OrNone() is { } game)
            game.finishedLevel = true;
        MainMusicManager.Instance.OrNone()?.StopAllMusic();
        await Wait.RealSeconds(ShortPause);
        if (!this.Exists())
            return;
        if (serialNumber != 0 && _levelScene is null)
            UIManager.DropWindows(); // those of the hub stay there, whichever way he has left it
        CinematicCutscenePlayer.Instance.OrNone()?.EndCutscene(); // it falls behind while the program or the game stands
        await SwitchLevel(serialNumber);
    }

    /// <summary>Reads what the level needs while the cover still rises. Between two levels it would be too early: what both share goes with the old one.</summary>
    private void ReadAhead(int serialNumber)
    {
        if (serialNumber == 0 || _levelScene is not null || GetSceneName(serialNumber) is not { Length: > 0 } name)
            return;
        Host.Current.Scenes.ReadAhead(name);
        _ = ReadCast(serialNumber);
    }

    /// <summary>Reads the units that come in the level, and its films.</summary>
    private static Task ReadCast(int serialNumber)
    {
        var level = LocationManager.Instance.OrNone()?.GetLocationContainer(serialNumber);
        return Task.WhenAll(UnitPlan.ReadSkins(level), CinematicCutscenePlayer.Instance.OrNone()?.Prepare(level) ?? Task.CompletedTask);
    }

    private void SwitchToHub()
    {
        if (LocationManager.Instance.OrNone() is { } levels)
            levels.currentLocationGroupType = LocationGroupType.Classic;
        if (_levelScene is { } old)
        {
            Host.Current.Scenes.Unload(old);
            _ = Garbage.ClearAway();
        }
        _levelScene = null;
        PoolManager.Instance?.WarmUpForBase();
        Announce(onLevelLoaded, 0);
    }

    /// <summary>All levels stand at the same spot, so the one before goes first. If nothing has changed by then, a level without its scene
    /// changes nothing; otherwise, and after a failing listener, the player goes home.</summary>
    private async Task SwitchToLevel(int serialNumber)
    {
        var old = _levelScene;
        _levelScene = null;
        if (old is not null)
        {
            await Host.Current.Scenes.Unload(old);
            _ = Garbage.ClearAway();
        }
        var load = Host.Current.Scenes.LoadAdditive(GetSceneName(serialNumber)!);
        var cast = ReadCast(serialNumber);
        Announce(onLevelLoadStarted, serialNumber);
        await load;
        await cast;
        if (!this.Exists() || load.Scene is null && old is null)
            return;
        _levelScene = load.Scene;
        if (_levelScene is null || !Announce(onLevelLoaded, serialNumber))
            SwitchToHub();
        else
            _ = Garbage.PutOff();
    }
}
