using Engine.Input;
using Engine.Physics;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Tests.Level;

/// <summary>From the hub into a level and back, whatever happens on the way.</summary>
public sealed class RoadTests : IDisposable
{
    private readonly GameWorld _world = new();

    public void Dispose() => _world.Dispose();

    [Fact]
    public void Everything_happens_in_its_order()
    {
        var heard = new List<string>();
        LocationLoadManager.onLevelLoadStarted += level => heard.Add($"load {level}");
        LocationLoadManager.onLevelLoaded += level => heard.Add($"loaded {level}, {_world.Game.mission!.GetType().Name} after {_world.Game.previousMission!.Name}");
        _world.Game.OnPlayerLocationEntered.Add(() => heard.Add($"level {_world.Game.currentLevelSerialNumber}"));
        _world.Game.OnPlayerBaseEntered.Add(() => heard.Add("hub"));
        AbstractDialog.OnWindowsCountChanged.Add(() => heard.AddRange(AbstractDialog.all.Select(window => window.windowTag)));

        _world.EnterLevel();
        Assert.True(Vector3.Distance(_world.Player.Transform.Position, BasePrefabObject.Instance!.Transform.Position) > 900);
        Assert.False(BasePrefabObject.Instance.obj.IsActive);
        _world.Game.AddBattleMoney(5);
        _world.GoHome();
        AssertPlayableHub();
        UIManager.CloseWindow("ResultWindow");
        _world.EnterLevel();
        Assert.Equal(
            [
                "load 1", "level 1", "loaded 1, StoryMission after BaseMission",
                "ResultWindow", "hub", "loaded 0, BaseMission after StoryMission",
                "load 1", "level 1", "loaded 1, StoryMission after BaseMission",
            ], heard);
    }

    [Fact]
    public void A_place_has_other_waves_in_another_group()
    {
        var levels = LocationManager.Instance!;
        levels.currentLocationGroupType = LocationGroupType.Hardcore;
        _world.EnterLevel(2);
        Assert.Same(levels.GetLocationContainer(LocationGroupType.Hardcore, 2)!.storyModeLocationData, _world.Game.mission!.LocationData);
        _world.GoHome();
        Assert.Equal(LocationGroupType.Classic, levels.currentLocationGroupType);
        AssertPlayableHub();
    }

    /// <summary>The cursor's click and the window's own answer are the same button: one press would close the map and enter a level.</summary>
    [Fact]
    public void A_gamepad_has_its_cursor_only_where_A_means_nothing_else()
    {
        _world.RunUntil(static () => Mouse.IsCaptured, atMost: 5);
        _world.Device.Lean(PadAxis.LeftStickY, -1);
        _world.Run(0.5f);
        GameGUIManager.Instance!.OpenSettingsWindow(); // as when he walks into a ring
        _world.Run(0.5f);
        var cursor = SceneInstance<PadCursor>.Get()!.cursor;
        var place = cursor.Position.Y;
        _world.Run(0.2f);
        Assert.Equal((true, place), (PadCursor.IsShown, cursor.Position.Y)); // it comes by itself, and doesn't run away
        _world.Device.Lean(PadAxis.LeftStickY, 0);
        _world.Run(0.2f);
        _world.Device.Lean(PadAxis.LeftStickY, 1);
        _world.Run(0.2f);
        Assert.True(cursor.Position.Y > place);
        GameGUIManager.Instance.CloseSettingsWindow();
        GameGUIManager.Instance.OpenLevelMapWindow("Button", forceTimeShiftingMode: false);
        _world.Run(0.2f);
        Assert.False(PadCursor.IsShown);
    }

    /// <summary>Each group also holds the base, which is always open.</summary>
    [Fact]
    public void The_map_comes_back_with_levels_that_are_open()
    {
        _world.RunUntil(static () => Mouse.IsCaptured, atMost: 5);
        GameGUIManager.Instance!.OpenLevelMapWindow("Button", forceTimeShiftingMode: false);
        _world.Run(0.5f);
        LevelMapWindow.Instance!.OnLocationCategorySelected(LocationGroupType.Hardcore);
        GameGUIManager.Instance.CloseLevelMapWindow();
        _world.Run(0.1f);
        Assert.Equal(LocationGroupType.Classic, LevelMapWindow.startLocationGroupType);
    }

    [Fact]
    public void Who_turns_to_another_window_finds_his_fight_paused()
    {
        _world.Run(0.5f);
        _world.Device.TurnAway();
        _world.Run(0.1f);
        Assert.Equal((0, 1f), (AbstractDialog.all.Count, Time.Scale));
        _world.EnterLevel(); // he stays away while it loads and its film runs
        AssertPausedUntilHeIsBack();
        _world.Device.TurnAway();
        _world.Run(0.1f);
        AssertPausedUntilHeIsBack();
    }

    /// <summary>The clock of the frames goes on in the machine's sleep or stands still, as the system likes. He closes it again before he plays on.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(true, true)]
    public void Who_opens_his_laptop_finds_his_fight_paused(bool goesOn, bool isInFilm)
    {
        if (isInFilm)
        {
            _world.Loader.LoadLevel(showExitCutscene: false, 1, offsetTime: 2);
            _world.RunUntil(() => AbstractCutsceneController.isCutsceneNow, atMost: 10);
        }
        else
        {
            _world.EnterLevel();
            _world.AwaitWave();
        }
        for (var sleep = 0; sleep < 2; sleep++)
        {
            if (!goesOn)
                Device.UtcNow = Device.UtcNow.AddHours(3);
            _world.Host.Frame(goesOn ? 3 * 3600 : Time.UsualFrame);
            _world.Run(0.1f);
        }
        _world.RunUntil(() => !AbstractCutsceneController.isCutsceneNow, atMost: 30);
        _world.Run(0.1f);
        AssertPausedUntilHeIsBack();
    }

    /// <summary>Its battery is empty, say.</summary>
    [Theory]
    [InlineData(Key.PadX, true)]
    [InlineData(Key.R, false)]
    public void Who_loses_the_gamepad_in_his_hands_finds_his_fight_paused(Key lastUsed, bool isPaused)
    {
        _world.EnterLevel();
        _world.AwaitWave();
        var gamepad = _world.Host.System<InputSystem>().CreateSource();
        gamepad.Lean(PadAxis.LeftStickY, 1);
        _world.Run(0.5f);
        (lastUsed == Key.R ? _world.Device : gamepad).Press(lastUsed);
        _world.Run(0.1f);
        gamepad.Unplug();
        _world.Run(0.1f);
        Assert.Equal(0, Axes.Value("Vertical"));
        if (isPaused)
            AssertPausedUntilHeIsBack();
        else
            Assert.Empty(AbstractDialog.all);
    }

    [Fact]
    public void A_second_wish_is_refused_while_he_is_on_his_way()
    {
        _world.Loader.LoadLevel(false, 1, 2);
        _world.Loader.LoadLevel(false, 1, 2);
        _ = _world.Game.ReturnToBase(teleport: false);
        var home = _world.Loader.LoadBase(false, 2, true);
        Assert.Same(home, _world.Loader.LoadBase(false, 2, true));
        _world.Arrive();
        AssertPlayableHub();
    }

    [Theory]
    [InlineData("Nowhere")]
    [InlineData("")]
    public void A_level_without_its_scene_changes_nothing(string sceneName)
    {
        LocationManager.Instance!.GetLocationContainer(1)!.sceneName = sceneName;
        _world.EnterLevel();
        Assert.NotEmpty(Log.Entries);
        AssertPlayableHub();
    }

    [Fact]
    public void When_a_listener_fails_he_goes_home()
    {
        LocationLoadManager.onLevelLoaded += level => throw new InvalidOperationException($"level {level}");
        _world.EnterLevel();
        Assert.Contains(Log.Entries, entry => entry.Text.Contains("level 1"));
        AssertPlayableHub();
    }

    /// <summary>Nobody hides behind the gate that has just shut: no enemy would ever reach him there, and the wave never end.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(-3)]
    public void During_a_wave_the_way_home_leads_back_into_the_fight(float metresFromItsMiddle)
    {
        _world.EnterLevel();
        _world.RunUntil(() => _world.Game.mission!.isWaveActive, atMost: 15);
        var exit = GameObject.FindFirst<LoadLevelTrigger>()!.Transform;
        _world.Player.Transform.Position = exit.Position + exit.Forward * metresFromItsMiddle;
        _world.Run(0.3f);
        Assert.InRange(exit.Parent!.InversePoint(_world.Player.Transform.Position).Z, -3, -0.8f); // right before the gate
        Assert.False(_world.Loader.IsBusy);
    }

    [Fact]
    public void Who_runs_out_at_the_last_moment_is_let_through()
    {
        _world.EnterLevel();
        _world.RunUntil(() => _world.Game.mission is { IsWaveDue: true, currentCountdownTimerValue: 1 }, atMost: 15);
        _world.Run(0.85f);
        var gate = GameObject.FindFirst<LoadLevelTrigger>()!.Transform.Parent!;
        _world.Player.Transform.Place(gate.Point(new Vector3(0, 1.1f, -1.5f)), gate.Rotation);
        _world.Device.Press(Key.W);
        _world.RunUntil(() => _world.Loader.IsGoingHome, atMost: 2);
        Assert.False(_world.Game.mission!.isWaveActive);
    }

    /// <summary>The gate stands open behind him, and a shooter's first step is often a step back.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_backs_into_the_open_gate_stays_and_who_walks_out_goes_home(bool hasWaveLeft)
    {
        _world.EnterLevel();
        _world.RunUntil(() => _world.Game.mission!.IsWaveDue, atMost: 15);
        if (!hasWaveLeft)
            _world.Game.mission!.CancelCountdown();
        _world.Device.Press(Key.S);
        for (var frame = 0; frame < 120; frame++)
        {
            _world.Run(1 / 60f);
            Assert.False(_world.Loader.IsBusy);
        }
        _world.Device.Release(Key.S);

        var player = _world.Player.Transform;
        player.Place(player.Position, Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI) * player.Rotation);
        _world.Device.Press(Key.W);
        _world.RunUntil(() => _world.Loader.IsGoingHome, atMost: 3);
    }

    /// <summary>Behind the crystals on the ledge, where somebody once lost his way through a crowd.</summary>
    [Fact]
    public void Who_is_pressed_between_rocks_gets_out_again()
    {
        _world.EnterLevel(3);
        var place = _world.Player.Transform;
        place.Position = new Vector3(1015.119f, 4.56f, 12.904f);
        _world.Run(0.1f);
        var wedged = place.Position;
        _world.Device.Press(Key.W);
        _world.RunUntil(() => Vector3.Distance(place.Position, wedged) > 1, atMost: 4);
    }

    [Theory]
    [InlineData(3, 0, 3)]
    [InlineData(99, 9, 1)] // free play goes on with the strength of earlier visits, but who falls in its first wave has won none
    public void Who_falls_reads_how_far_he_came_and_is_soon_home(int wave, int freeWave, int told)
    {
        PlayerDataManager.Data.Locations.SetStoryWavesOnLevels(LocationGroupType.Classic, 1, wave);
        PlayerDataManager.Data.Locations.SetFreeWavesOnLevels(LocationGroupType.Classic, [0, freeWave, 0, 0]);
        _world.EnterLevel();
        _world.RunUntil(() => _world.Game.mission!.isWaveActive, atMost: 15);
        _world.Game.AddBattleMoney(70);
        _world.Player.ApplyDamage(1000, DamageType.ImmediateDeath);
        _world.RunUntil(static () => DeathWindow.Instance.Exists(), atMost: 8);
        _world.Run(0.1f);
        Assert.Equal($"You fell in wave {told}", DeathWindow.Instance!.fallen.Content);
        _world.Run(4);
        DeathWindow.Instance.closeButton.Click();
        DeathWindow.Instance.popupWindow.yesButton.Click();
        _world.RunUntil(GameplayManager.IsPlayerOnBase, atMost: 3);
    }

    /// <summary>One would have saved what he found, or he has just spent his last one.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void Who_falls_is_offered_the_portals_that_he_lacks(int portals, bool isOffered)
    {
        PlayerLocalDataController.Instance.IsMoneyOfferShowedEver.Value = true;
        PlayerDataManager.Data.Portals = portals;
        _world.EnterLevel();
        _world.AwaitWave();
        _world.Game.AddBattleMoney(70);
        _world.Player.SetHealth(0);
        _world.RunUntil(static () => DeathWindow.Instance.Exists(), atMost: 8);
        _world.Run(4);
        if (portals > 0)
        {
            DeathWindow.Instance!.saveButton.Click();
        }
        else
        {
            DeathWindow.Instance!.closeButton.Click();
            DeathWindow.Instance.popupWindow.yesButton.Click();
        }
        _world.RunUntil(static () => GameplayManager.IsPlayerOnBase() && !PlayerHealthController.Instance!.isDead, atMost: 15);
        Assert.Equal(isOffered, PortalOffer.Instance!.CanActivate());
    }

    /// <summary>He saved his loot by a portal, and found the level at its beginning.</summary>
    [Fact]
    public void Who_falls_before_the_door_has_opened_again_reads_which_waves_wait_for_him()
    {
        _world.EnterLevel(2);
        _world.WinWave();
        _world.AwaitWave();
        _world.Game.AddBattleMoney(50);
        _world.Player.SetHealth(0);
        _world.RunUntil(static () => DeathWindow.Instance.Exists(), atMost: 8);
        Assert.Equal(("You fell in wave 2", "Next time you begin with wave 1"), (DeathWindow.Instance!.fallen.Content, DeathWindow.Instance.nextTime.Content));
    }

    /// <summary>The window named the bank, and there was no way to it.</summary>
    [Fact]
    public void Who_falls_without_a_portal_gets_one_at_the_bank_and_keeps_his_loot()
    {
        var saved = PlayerDataManager.Data;
        saved.Portals = 0;
        _world.EnterLevel();
        _world.AwaitWave();
        _world.Game.AddBattleMoney(700);
        _world.Player.SetHealth(0);
        _world.RunUntil(static () => DeathWindow.Instance.Exists(), atMost: 8);
        _world.Run(2);
        _world.Device.Press(Key.B);
        _world.RunUntil(static () => BankWindow.Instance is { isLoaded: true }, atMost: 1);
        _world.Device.Release(Key.B);
        _world.Run(1);
        BankWindow.Instance!.adButton.button.Click();
        Assert.True(GameGUIManager.Instance!.portalsView!.isShowingNow); // he sees that he has it
        BankWindow.Instance.Close();
        _world.Run(1);
        var money = saved.Money;
        DeathWindow.Instance!.saveButton.Click();
        _world.RunUntil(GameplayManager.IsPlayerOnBase, atMost: 15);
        _world.Run(1);
        Assert.Equal((0, money + 700), (saved.Portals, saved.Money));
    }

    /// <summary>He looked out of the legs of who had struck him.</summary>
    [Fact]
    public void Who_dies_in_somebodys_arms_falls_back_from_him()
    {
        _world.EnterLevel();
        _world.AwaitWave();
        var (killer, body) = (Unit.all.First(static unit => unit.unitState.active && unit.Alive).Transform, _world.Player.Transform);
        body.Position = killer.Position + new Vector3(0.5f, 1.1f, 0);
        _world.Player.ApplyDamage(1000, DamageType.ImmediateDeath);
        _world.Run(1.2f);
        Assert.InRange(((body.Position - killer.Position) with { Y = 0 }).Length(), 1.2f, 2.5f); // who struck him steps back, too
    }

    /// <summary>He lay with his head in a container, saw nothing but the side of a crate, or hung at the edge of one as if he stood.</summary>
    [Theory]
    [InlineData(0.55f, 0, 4)]
    [InlineData(-0.55f, 0, 4)]
    [InlineData(-0.55f, 0, 1)]
    [InlineData(-0.55f, 0, 0.4f)]
    [InlineData(0, 0.6f, 0.4f)]
    public void Who_dies_beside_something_comes_to_lie_with_free_eyes(float aside, float ahead, float height)
    {
        _world.EnterLevel();
        _world.Player.Transform.Rotation = Quaternion.Identity;
        var floor = _world.Player.Transform.Position - new Vector3(0, 1.05f, 0);
        var thing = new GameObject("thing").Copy(floor + new Vector3(aside, height / 2, ahead), Quaternion.Identity);
        thing.AddComponent<BoxCollider>().Size = new Vector3(0.3f, height, 0.3f);
        _world.Player.ApplyDamage(1000, DamageType.ImmediateDeath);
        _world.Run(1.2f);
        var eye = Engine.Rendering.Camera.Main!.Transform;
        Assert.False(Physics.SweepSphere(eye.Position, 0.1f, _world.Player.Transform.Forward with { Y = 0 }, out _, 0.5f));
        Assert.InRange(eye.Position.Y - floor.Y, 0.2f, 0.7f);
    }

    [Fact]
    public void Who_dies_beside_a_corpse_doesnt_look_out_of_it()
    {
        _world.EnterLevel();
        _world.AwaitWave();
        var unit = Unit.all.First(static unit => unit.unitState.active && unit.Alive);
        unit.damageable.ApplyDamage(new DamageImpact { damageValue = 100000, damageType = DamageType.Shot, attacker = _world.Player.GameObject });
        _world.Run(1);
        var bones = unit.GetComponentBelow<RagdollController>()!.GetComponentsBelow<RigidBody>();
        var (corpse, body) = (bones.MaxBy(static bone => bone.Mass)!.Transform.Position, _world.Player.Transform);
        body.Position = corpse + body.Right * 0.35f + new Vector3(0, 1, 0);
        _world.Player.ApplyDamage(1000, DamageType.ImmediateDeath);
        _world.Run(1.2f);
        Assert.Equal(0, Physics.OverlapSphere(Engine.Rendering.Camera.Main!.Transform.Position, 0.12f, [], LayerMask.Of(GameLayers.Ragdoll)));
    }

    /// <summary>The view still dipped from the landing: he looked through the floor. Who fell in mid-air stayed there.</summary>
    [Theory, InlineData(0.1f), InlineData(0.45f)]
    public void Who_dies_in_a_jump_or_as_he_lands_comes_to_lie_on_the_ground(float seconds)
    {
        _world.EnterLevel();
        _world.Player.Transform.Position += new Vector3(0, 0.9f, 0);
        _world.Run(seconds);
        _world.Player.ApplyDamage(1000, DamageType.ImmediateDeath);
        _world.Run(1.2f);
        Assert.True(Physics.Ray(Engine.Rendering.Camera.Main!.Transform.Position, -Vector3.UnitY, out var ground));
        Assert.InRange(ground.Distance, 0.2f, 0.4f);
    }

    [Fact]
    public void Who_dies_in_the_gate_keeps_what_he_earned()
    {
        _world.EnterLevel();
        _world.Game.AddBattleMoney(70);
        _ = _world.Loader.LoadBase(showExitCutscene: true, 2, true);
        _world.Run(0.05f);
        _world.Player.ApplyDamage(1000, DamageType.ImmediateDeath);
        _world.Arrive();
        _world.RunUntil(() => !_world.Player.isDead, atMost: 5);
        Assert.True(UIManager.IsActiveWindow("ResultWindow"));
        Assert.False(UIManager.IsActiveWindow("DeathWindow"));
        AssertPlayableHub();
    }

    /// <summary>What the hub has to tell may hold him for a while, or a window.</summary>
    private void AssertPausedUntilHeIsBack()
    {
        Assert.True(UIManager.IsActiveWindow("SettingsWindow"));
        Assert.InRange(Time.Scale, 0, 0.01f);
        _world.Device.TurnBack();
        _world.Device.Press(Key.Escape);
        _world.Run(0.5f);
        _world.Device.Release(Key.Escape);
        Assert.Equal((0, 1f), (AbstractDialog.all.Count, Time.Scale));
    }

    private void AssertPlayableHub()
    {
        Assert.IsType<BaseMission>(_world.Game.mission);
        Assert.True(BasePrefabObject.Instance!.obj.IsActive);
        Assert.Single(_world.Host.Scenes.Loaded);
        Assert.Equal((false, false), (_world.Player.isDead, LocationLoadManager.IsLoading));
        _world.RunUntil(static () => FP_Controller.Instance!.canControl || AbstractDialog.all.Count > 0, atMost: 3);
        Assert.True(Vector3.Distance(_world.Player.Transform.Position, _world.Game.currentPosition!.Position) < 2);
    }
}
