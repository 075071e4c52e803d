using Engine.Animation;
using Engine.Input;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;

namespace Tests.Level;

public sealed class FilmTests : IDisposable
{
    private readonly GameWorld _world = new();

    private static CinematicCutscenePlayer Films => CinematicCutscenePlayer.Instance!;

    public void Dispose() => _world.Dispose();

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(4.4f)]
    [InlineData(4.45f)]
    public void After_a_film_all_is_as_before_whenever_it_is_skipped(float moment)
    {
        var eye = Camera.Main;
        var heard = new List<string>();
        Films.onCutsceneEnded.Add(() => heard.Add("ended"));
        Films.onCutsceneSkipped.Add(() => heard.Add("skipped"));
        BeginFarm();
        _world.Run(moment);
        Assert.True(eye != Camera.Main);

        GameGUIManager.Instance!.SwitchControl(true); // as a window does that closes late
        Films.ShowCutsceneWithTime(CinematicCutsceneType.LocationIntro, out var second);
        Assert.Equal((false, 0f), (FP_Controller.Instance!.canControl, second));

        Films.SkipCutscene();
        Assert.Equal(["ended", "skipped"], heard);
        AssertPlays(eye);
    }

    /// <summary>Not the cannon's, which begins with a lesson.</summary>
    [Fact]
    public void Each_place_of_the_hub_that_calls_the_player_shows_him_a_film()
    {
        _world.Run(1);
        foreach (var place in AbstractTutorialZone.all.Where(static place => place is not CannonTutorialZone).ToArray())
        {
            _ = place.ShowCutscene();
            _world.Run(0.5f);
            Assert.Equal((place, true, place.cutscenePoint.cutsceneType), (place, AbstractCutsceneController.isCutsceneNow, Films.currentCutsceneType));
            Films.SkipCutscene();
            _world.Run(0.5f);
        }
    }

    [Fact]
    public void A_film_ends_by_itself_or_by_its_key_when_that_is_held_long_enough()
    {
        var eye = Camera.Main;
        BeginFarm();
        _world.Device.Press(Key.E);
        _world.Run(0.4f);
        _world.Device.Release(Key.E);
        _world.Run(1);
        Assert.True(AbstractCutsceneController.isCutsceneNow);
        _world.Device.Press(Key.E);
        _world.Run(1.1f);
        _world.Device.Release(Key.E);
        AssertPlays(eye);

        _world.GoHome();
        BeginFarm();
        Assert.InRange(_world.RunUntil(() => !AbstractCutsceneController.isCutsceneNow, atMost: 6), 4.3f, 4.6f);
        AssertPlays(eye);
    }

    /// <summary>He is told but once what a place is for.</summary>
    [Theory]
    [InlineData('a', 10, 3)]
    [InlineData('a', 90, 7)]
    [InlineData('门', 30, 5)]
    public void A_film_stays_until_its_caption_has_been_read(char letter, int length, float seconds)
    {
        var eye = Camera.Main;
        _world.Run(1);
        CinematicCutsceneUI.Instance!.Show(new string(letter, length), 0.5f);
        Films.ShowCutscene(CinematicCutsceneType.Tutorial_Secret);
        Assert.InRange(_world.RunUntil(static () => !AbstractCutsceneController.isCutsceneNow, atMost: 10), seconds - 0.2f, seconds + 0.2f);
        AssertPlays(eye);
    }

    /// <summary>Shots change by a cut: a camera that hurries from one to the next smears over some pictures.</summary>
    [Fact]
    public void No_film_rushes_from_shot_to_shot()
    {
        const float Step = 1 / 240f;
        const float Fastest = 30; // metres a second
        const float WidestTurn = 200; // degrees a second
        var rushes = new SortedSet<string>();
        foreach (var film in Films.cutsceneItemsList.SelectMany(static item => item.cutsceneList).Select(static entry => entry.film))
        {
            var shown = film.Find()!.Copy();
            var (clip, eye) = (shown.GetComponent<ClipPlayer>()!, shown.GetComponent<CinematicCutscene>()!.cutsceneCamera!);
            var (last, lastView, hasMoved) = (Vector3.Zero, Vector3.UnitZ, false);
            for (var time = 0f; time <= clip.Length; time += Step)
            {
                clip.Time = time;
                var place = eye.Transform.Position;
                var view = Vector3.Normalize(eye.lookPoint!.Position - place);
                var moves = time > 0 && (Vector3.Distance(place, last) > Fastest * Step || Vector3.Dot(view, lastView) < MathF.Cos(float.DegreesToRadians(WidestTurn * Step)));
                if (moves && hasMoved)
                    rushes.Add($"{film} at {time:0.0} s");
                (last, lastView, hasMoved) = (place, view, moves);
            }
            Component.Destroy(shown);
        }
        Assert.Empty(rushes);
    }

    [Fact]
    public void A_film_that_follows_a_skipped_one_is_seen()
    {
        BeginFarm();
        var hasFollowed = false;
        Films.onCutsceneSkipped.Add(() =>
        {
            if (!hasFollowed)
                Films.ShowCutscene(CinematicCutsceneType.LocationIntro);
            hasFollowed = true;
        });
        _world.Device.Press(Key.E);
        _world.RunUntil(() => hasFollowed, atMost: 2);
        _world.Device.Release(Key.E);
        _world.Run(0.5f);
        Assert.True(Films.IsPlaying);
        Assert.Equal(0, GameObject.FindFirst<CinematicCutsceneSkipper>()!.screenFadeCg.Alpha);
    }

    [Fact]
    public void Who_skips_the_film_of_leaving_is_on_his_way_at_once()
    {
        LocationManager.Instance!.currentLocationGroupType = LocationGroupType.TimeShifting;
        _world.Loader.LoadLevel(showExitCutscene: true, 1, offsetTime: 2);
        _world.Run(0.2f);
        Assert.Equal((true, false), (Films.IsPlaying, LocationLoadManager.IsLoading));
        Films.SkipCutscene();
        _world.Run(0.1f);
        Assert.True(LocationLoadManager.IsLoading);
    }

    [Fact]
    public void The_film_of_leaving_stays_behind_with_its_level()
    {
        var eye = Camera.Main;
        BeginFarm();
        Films.SkipCutscene();
        var arrival = _world.Loader.LoadBase(showExitCutscene: true, offsetTime: 2, playTeleportSound: true);
        _world.Run(0.5f);
        Time.Scale = 0.001f; // a window halts the game
        _world.RunUntil(() => arrival.IsCompleted, atMost: 10);
        Time.Scale = 1;
        AssertPlays(eye);
    }

    [Fact]
    public void Of_two_ways_out_of_a_level_the_film_shows_the_one_that_he_takes()
    {
        BeginFarm();
        Films.SkipCutscene();
        var gate = CinematicCutscenePoint.all.Find(static point => point is { cutsceneType: CinematicCutsceneType.LocationOutro, locationIndex: 101 })!;
        var place = FP_Controller.Instance!.Transform.Position;
        gate.GameObject.Copy(place, Quaternion.Identity);
        Films.ShowCutscene(CinematicCutsceneType.LocationOutro);
        Assert.Equal((true, place), (Films.IsPlaying, Films.Transform.Position));
    }

    /// <summary>Who gives up the last level hasn't ended the game.</summary>
    [Theory]
    [InlineData("outroFilm", false)]
    [InlineData("ringFilm", true)]
    public void The_last_goodbye_is_said_at_the_great_ring_alone(string way, bool isGoodbye)
    {
        _world.EnterLevel(13);
        _world.Player.Transform.Position = GameObject.Find(way)!.Transform.Position;
        for (var departure = 0; departure < 4; departure++)
        {
            Films.ShowCutscene(CinematicCutsceneType.LocationOutro);
            Assert.Equal((true, isGoodbye), (Films.IsPlaying, AbstractCutsceneController.currentCutsceneTag == "Farewell"));
            Films.SkipCutscene();
        }
    }

    /// <summary>The gate beside which he arrived is open and marked, too.</summary>
    [Fact]
    public void Who_has_won_the_last_level_sees_the_goodbye_by_the_gate_as_well()
    {
        PlayerDataManager.Data.Locations.SetStoryWavesOnLevels(LocationGroupType.Classic, 13, 13);
        _world.EnterLevel(13);
        _world.WinWave();
        _world.Player.Transform.Position = GameObject.Find("outroFilm")!.Transform.Position;
        Films.ShowCutscene(CinematicCutsceneType.LocationOutro);
        Assert.Equal((GameObject.Find("ringFilm")!.Transform.Position, "Farewell"), (Films.Transform.Position, AbstractCutsceneController.currentCutsceneTag));
    }

    [Fact]
    public void Every_place_of_the_hub_has_its_film()
    {
        var eye = Camera.Main;
        _world.Run(0.5f);
        foreach (var type in Films.cutsceneItemsList.Select(static item => item.type).Where(static type => type is >= CinematicCutsceneType.CannonBuildFinished and <= CinematicCutsceneType.Tutorial_SecretLoot))
        {
            Films.ShowCutsceneWithTime(type, out var length);
            Assert.InRange(length, 1, 10);
            Assert.Equal(type, Films.currentCutsceneType);
            _world.Run(length + 0.1f);
            AssertPlays(eye);
        }
    }

    [Fact]
    public void A_window_that_closes_under_the_film_of_a_place_lets_the_player_go()
    {
        var window = UIManager.BankWindow()!;
        var film = LuckyWheelTutorialZone.Instance!.ShowCutscene();
        _world.Run(0.5f);
        UIManager.CloseWindow(window.windowTag);
        _world.RunUntil(() => film.IsCompleted, atMost: 10);
        Assert.True(FP_Controller.Instance!.canControl);
    }

    private void AssertPlays(Camera? eye)
    {
        Assert.False(AbstractCutsceneController.isCutsceneNow);
        Assert.True(eye == Camera.Main);
        Assert.True(WeaponCamera.Instance!.Camera!.Enabled);
        Assert.True(FP_Controller.Instance!.canControl);
        Assert.True(GameGUIManager.Instance!.playerControls.isShowingNow);
        _world.Run(0.2f); // whoever waited for its end goes on
    }

    private void BeginFarm()
    {
        _world.Loader.LoadLevel(showExitCutscene: false, 1, offsetTime: 0);
        _world.RunUntil(() => AbstractCutsceneController.isCutsceneNow, atMost: 10);
        _world.RunUntil(() => !_world.Loader.IsBusy, atMost: 10);
    }
}
