using System.Numerics;
using Engine.Input;
using Engine.Physics;
using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Tests.Hub;

/// <summary>A new player from waking up to the end of his first visit in a level, and who begins elsewhere.</summary>
public sealed class FirstMinutesTests : IDisposable
{
    private const int Pistol = 7;

    private readonly string _data = Directory.CreateTempSubdirectory("first").FullName;

    private static SaveData Record => PlayerDataManager.Data;

    private static TutorialManager Tutorials => TutorialManager.Instance!;

    private static bool IsHome => GameplayManager.Instance.OrNone()?.mission.OrNone() is BaseMission;

    public void Dispose() => Directory.Delete(_data, recursive: true);

    /// <summary>One does at once what the screen asks for, the other anything else first: he runs back, fires, opens windows and presses all keys.</summary>
    [Theory]
    [InlineData(0, 9, 144)]
    [InlineData(5, 15, 25)]
    public void Whoever_reads_arrives_at_any_frame_rate(float defiance, int minutes, int frameRate)
    {
        using var host = Start(frameRate);
        var player = new Newcomer(host.System<InputSystem>().CreateSource(), PilotSkill.Fair);
        var (stages, hasNailed) = ((0, 0, 0), false);
        for (var frame = 0; !TutorialManager.isMainTutorialPart2Completed; frame++)
        {
            var now = (Tutorials.GetCurrentStage<PrologueTutorial>(), Tutorials.GetCurrentStage<MainTutorial>(), Tutorials.GetCurrentStage<MainTutorialPart2>());
            Assert.True(frame < minutes * 60 * frameRate, $"He is stuck at {now}.");
            if (now != stages)
                player.Defy(defiance);
            stages = now;
            hasNailed |= PlankPlace.all.Exists(static place => place.IsBoardedUp);
            player.Act();
            host.Frame();
        }
        Assert.True(IsHome && (hasNailed || defiance > 0)); // the other may run out of the doorway again, and is let go
        Assert.True(Record.Items.IsItemPurchased(Pistol) && CarBuildManager.Instance!.IsDetailShown(0));
        Assert.True(Record.Money >= 100);
        Assert.True(Record.Details + GameplayManager.Instance!.levelResultData.battleDetailCollected >= CarBuildManager.Instance.GetNeedDetails(CarDetailType.Wheels));
    }

    /// <summary>The program ends at a stage of the lessons in the hub: nothing stays half done, and nothing is lost.</summary>
    [Theory]
    [InlineData(-3, 4, 1, 500, false)]
    [InlineData(6, 4, 1, 500, false)]
    [InlineData(10, 7, 1, 500, false)]
    [InlineData(14, 12, 0, 500, false)]
    [InlineData(16, 18, 0, 100, true)]
    [InlineData(99, 18, 0, 100, true)]
    public void Lessons_go_on_where_nothing_is_half_done(int closedAt, int goesOnAt, int gears, int money, bool hasPistol)
    {
        using var world = new GameWorld(_data);
        (Record.Tutorial.MainTutorialCompleted, Record.Tutorial.MainTutorialStage, Record.Details) = (false, closedAt, 0);
        Record.Money = closedAt is > 12 ? 100 : 500; // the pistol was paid
        if (closedAt <= 12)
            Inventory.Instance!.RemoveItem(Inventory.Instance.GetItemDataByItemID(Pistol)!);
        Tutorials.StartTutorial<MainTutorial>();
        Assert.Equal((goesOnAt, gears, money, hasPistol), (Tutorials.GetCurrentStage<MainTutorial>(), Record.Details, Record.Money, Record.Items.IsItemPurchased(Pistol)));
        Assert.Equal(goesOnAt > 7, CarBuildManager.Instance!.IsDetailShown(0));

        world.Run(2); // what has changed until now is written
        Tutorials.Finish<MainTutorial>();
        world.Run(2);
        world.Kill();
        using var next = new GameWorld(_data);
        Assert.True(Record.Tutorial.MainTutorialCompleted);
    }

    /// <summary>"USE THE MEDKIT" heard no other key: no pause, no settings, no way out.</summary>
    [Fact]
    public void Who_is_told_what_to_press_may_pause_before_and_finds_his_lesson_as_it_was()
    {
        using var world = new GameWorld(_data);
        world.Run(3); // he has been greeted
        Inventory.Instance!.RemoveItem(Inventory.Instance.GetItemDataByItemID(Pistol)!);
        (Record.Tutorial.MainTutorialCompleted, Record.Tutorial.MainTutorialStage, Record.Money) = (false, 1, 500);
        Tutorials.StartTutorial<MainTutorial>();
        var player = new Newcomer(world.Device, PilotSkill.Fair) { SkipsFilms = true };
        foreach (var stage in (int[])[MainTutorial.Stage.Medkit, MainTutorial.Stage.BuyBody, MainTutorial.Stage.InstallBody, MainTutorial.Stage.OpenArsenal, MainTutorial.Stage.BuyPistol])
        {
            Reach(stage);
            var hint = TutorialWindow.Instance;
            foreach (var isPaused in (bool[])[true, false, true, false])
            {
                Press(Key.Escape);
                Assert.Equal((stage, isPaused, !isPaused), (Tutorials.GetCurrentStage<MainTutorial>(), SettingsWindow.IsActive, UIManager.Topmost == hint));
                Assert.False(CharacterKeys.AreHeard);
            }
        }
        Reach(MainTutorial.Stage.LeaveArsenal);
        Press(Key.Escape); // is what he is told to press
        Assert.Equal((MainTutorial.Stage.SendToPortal, false), (Tutorials.GetCurrentStage<MainTutorial>(), SettingsWindow.IsActive));

        void Reach(int stage)
        {
            while (Tutorials.GetCurrentStage<MainTutorial>() < stage || !TutorialWindow.Instance.Exists())
            {
                player.Act();
                world.Host.Frame();
            }
            world.Run(0.5f);
        }

        void Press(Key key)
        {
            world.Device.Press(key);
            world.Run(0.1f);
            world.Device.Release(key);
            world.Run(0.5f);
        }
    }

    [Fact]
    public void Whoever_left_his_first_level_too_early_is_led_back()
    {
        using var world = new GameWorld(_data);
        world.Run(3); // he has been greeted
        Record.Tutorial.MainTutorialPart2Completed = false;
        var hub = world.Game.mission!;
        hub.OnEnterMission();
        var portal = TutorialObject.GetObjectTransform("MainPortal");
        Assert.Contains(portal, OffScreenIndicator.Instance!.Targets);
        HudMessages.HideTutorialTask(); // a place beside the way had a task of its own
        world.Run(0.1f);
        Assert.True(HasTask());
        ShootingGalleryManager.Instance!.BeginPractice();
        world.RunUntil(static () => ShootingGalleryManager.AreTargetsUp, atMost: 6);
        world.Run(0.1f);
        Assert.False(HasTask());
        ShootingGalleryManager.Instance.EndPractice();
        world.Player.Transform.Place(new Vector3(1.6f, 1.1f, 1.2f), Turn.FromAngles(new Vector3(0, 70, 0))); // on the disc, whichever way he looks
        world.RunUntil(static () => UIManager.IsActiveWindow("LevelMapWindow"), atMost: 3);
        hub.FinishMission();
        Assert.DoesNotContain(portal, OffScreenIndicator.Instance.Targets);

        static bool HasTask() => MessageViewManager.Instance!.notifications.Any(static view => view.type == GameMessageType.TaskMessage);
    }

    /// <summary>A film lags behind the clock of the load where frames are long: it ended under the window that tells what he has earned.</summary>
    [Fact]
    public void Who_leaves_his_first_level_early_can_walk_at_home()
    {
        using var world = new GameWorld(_data);
        world.Run(3); // he has been greeted
        Record.Tutorial.MainTutorialPart2Completed = false;
        Tutorials.StartTutorial<MainTutorialPart2>();
        world.EnterLevel();
        world.Game.AddBattleMoney(10);
        _ = world.Loader.LoadBase(showExitCutscene: true, offsetTime: 2, playTeleportSound: true);
        world.Run(1);
        world.Host.Frame(1.5f);
        world.RunUntil(static () => IsHome && !AbstractCutsceneController.isCutsceneNow, atMost: 5);
        world.Run(2);
        Assert.IsType<ResultWindow>(UIManager.Topmost).claimButton.Click();
        world.Run(1);
        Assert.True(CharacterKeys.AreHeard);
    }

    /// <summary>The window that tells the price of a death comes only after the lessons.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(10)]
    public void Who_dies_in_his_first_level_reads_whether_he_loses_anything(int money)
    {
        using var world = new GameWorld(_data);
        Record.Tutorial.MainTutorialPart2Completed = false;
        Tutorials.StartTutorial<MainTutorialPart2>();
        world.EnterLevel();
        world.Game.AddBattleMoney(money);
        world.Player.Kill(null);
        world.Run(2);
        Assert.Equal((1, money > 0), (FallenView.Instance!.cg.Alpha, FallenView.Instance.loss.GameObject.ActiveSelf));
    }

    [Fact]
    public void Who_falls_in_his_first_level_hears_nothing_twice_and_is_struck_less()
    {
        using var world = new GameWorld(_data);
        Record.Tutorial.MainTutorialPart2Completed = false;
        world.EnterLevel();
        world.RunUntil(static () => TutorialWindow.Instance.Exists(), atMost: 10);
        Tutorials.NextStage<MainTutorialPart2>(MainTutorialPart2.Stage.Countdown);
        world.RunUntil(static () => GameplayManager.Instance!.mission!.isWaveActive, atMost: 15);
        var blows = GameplayManager.damageMultiplier;
        world.Run(4); // his tasks have made room for the fight
        world.Player.Kill(null);
        world.RunUntil(static () => IsHome, atMost: 20);
        world.Run(2);
        Assert.Equal(1, TaskDisplayManager.Instance!.screenCG.Alpha);
        world.EnterLevel();
        world.RunUntil(static () => Tutorials.GetCurrentStage<MainTutorialPart2>() == MainTutorialPart2.Stage.FirstWave, atMost: 5);
        Assert.False(TutorialWindow.Instance.Exists());
        world.RunUntil(static () => GameplayManager.Instance!.mission!.isWaveActive, atMost: 15);
        Assert.True(GameplayManager.damageMultiplier < 0.9f * blows);
    }

    /// <summary>He stared at a bare wall, and the second time neither keys nor Esc helped.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void Who_comes_to_the_doorway_along_the_wall_sees_it_and_is_held_once(int frameRate)
    {
        using var world = new GameWorld(_data);
        BeSentToPlanks(world);
        var doorway = PlankPlace.all[0].Transform;
        var besideIt = doorway.Position + doorway.Direction(new Vector3(1.6f, 1.1f, 0.7f));
        var body = world.Player.Transform;
        body.Position = doorway.Position + doorway.Direction(new Vector3(-6, 1.1f, 0.5f)); // in the stall he sees the doorway along its wall
        Assert.InRange(Vector3.Distance(PathIndicator.GetPath(doorway.Position)[1], doorway.Position), 0, 0.5f);
        body.Place(besideIt, Turn.Towards(doorway.Direction(new Vector3(-0.3f, 0, -1))));
        world.Host.Run(1, frameRate);
        Assert.False(CharacterKeys.AreHeard);
        Assert.InRange(Turn.Between(body.Forward, (doorway.Position - besideIt) with { Y = 0 }), 0, 20);

        Press(Key.Escape);
        Assert.True(SettingsWindow.IsActive);
        Press(Key.Escape);
        Assert.False(SettingsWindow.IsActive || CharacterKeys.AreHeard);
        world.Host.Run(2, frameRate);
        Assert.True(CharacterKeys.AreHeard);

        body.Position += doorway.Forward * 5;
        world.Host.Run(0.5f, frameRate);
        Assert.Equal(MainTutorialPart2.Stage.WayToPlanks, Tutorials.GetCurrentStage<MainTutorialPart2>());
        body.Position = besideIt;
        world.Host.Run(0.5f, frameRate);
        Assert.Equal((MainTutorialPart2.Stage.Nails, true), (Tutorials.GetCurrentStage<MainTutorialPart2>(), CharacterKeys.AreHeard));

        void Press(Key key)
        {
            world.Device.Press(key);
            world.Host.Run(0.1f, frameRate);
            world.Device.Release(key);
            world.Host.Run(0.5f, frameRate);
        }
    }

    /// <summary>"Hold F" stood there, and nothing came until the lesson gave him up.</summary>
    [Theory]
    [InlineData(Key.F)]
    [InlineData(Key.PadRightShoulder)]
    public void Who_holds_the_key_as_he_is_told_boards_up_his_first_doorway(Key key)
    {
        using var world = new GameWorld(_data);
        BeSentToPlanks(world);
        var doorway = PlankPlace.all[0];
        world.Player.Transform.Place(doorway.Transform.Point(new Vector3(0, 1.1f, 1.5f)), doorway.Transform.Rotation * Turn.FromAngles(0, 180, 0));
        world.Run(0.5f);
        Assert.False(CharacterKeys.AreHeard);
        world.Device.Press(key);
        world.Run(2.2f);
        Assert.True(doorway.IsBoardedUp);
    }

    [Fact]
    public void Whoever_has_played_before_finds_all_as_it_was()
    {
        File.Copy(Path.Combine(GameContent.TestFolder, "Play/Hub/old_player.json"), Path.Combine(_data, "preferences.json"));
        using var host = Start();
        host.RunUntil(static () => IsHome, 5);
        host.Run(1);
        Assert.Equal((500, 1, true), (Record.Money, Record.Portals, Record.Items.IsItemPurchased(Pistol)));
        Assert.Equal(Pistol, WeaponItemsManager.Instance!.GetCurrentWeaponItem()?.itemData.itemID);
        Assert.False(Tutorials.IsAnyTutorialNow);
    }

    [Fact]
    public void A_gun_that_was_left_behind_is_lent_for_the_first_fight()
    {
        const int SlotOfShotguns = 3;
        using var host = Start();
        var device = host.System<InputSystem>().CreateSource();
        var player = new Newcomer(device, PilotSkill.Good) { SkipsFilms = true };
        for (var frame = 0; Tutorials.GetCurrentStage<PrologueTutorial>() < 10; frame++)
        {
            Assert.True(frame < 3 * 60 * host.FrameRate);
            player.Act();
            host.Frame();
        }
        player.Pilot.Rest();
        var body = FP_Controller.Instance!.Transform;
        body.Place(TutorialObject.GetObjectTransform(TutorialPlaces.StorageDoor_Marker)!.Position + new Vector3(-1, -0.4f, 1), Turn.FromAngles(0, 180, 0));
        device.Press(Key.W); // past the door behind which he couldn't return to it
        host.Run(0.3f);
        device.Release(Key.W);
        Assert.Equal(PrologueTutorial.Stage.WayToStorage, Tutorials.GetCurrentStage<PrologueTutorial>());
        body.Place(AbstractWeaponLootObject.Weapons[0].Transform.Position + new Vector3(0, 1.1f, 1.3f), Turn.FromAngles(0, 180, 0));
        body.GameObject.GetComponentBelow<FP_CameraLook>()!.ResetLook();
        host.Run(1);
        device.Press(Key.E);
        host.Run(0.1f);
        device.Release(Key.E);
        host.Run(1);
        Assert.Equal("Pump_Shotgun", WeaponItemsManager.Instance!.GetWeaponFromSlot(SlotOfShotguns)?.name);
        Assert.Empty(AbstractWeaponLootObject.Weapons);
        Tutorials.Finish<PrologueTutorial>();
        host.RunUntil(static () => IsHome, 10);
        host.Run(1);
        Assert.Null(WeaponItemsManager.Instance.GetWeaponFromSlot(SlotOfShotguns));
    }

    /// <summary>His first step came before anybody waited for it, and no later one counted: the only door stayed shut.</summary>
    [Fact]
    public void Who_walks_and_looks_around_as_he_closes_the_first_speech_gets_out_of_the_first_room()
    {
        using var host = Start();
        var device = host.System<InputSystem>().CreateSource();
        SkipFirstFilms(host);
        host.RunUntil(static () => TutorialWindow.Instance.Exists(), 5);
        host.Run(1);
        device.Press(Key.W);
        device.Press(Key.Enter);
        for (var frame = 0; frame < 60; frame++)
        {
            device.MoveMouse(Vector2.UnitX);
            host.Frame();
        }
        Assert.True(Tutorials.GetCurrentStage<PrologueTutorial>() > PrologueTutorial.Stage.SecondControl);
    }

    /// <summary>He took it for locked, and stood there for the rest of the evening.</summary>
    [Theory]
    [InlineData(90, true)]
    [InlineData(0, false)]
    public void A_door_of_the_overrun_base_opens_to_who_waits_before_it(float looks, bool opens)
    {
        using var host = Start();
        host.RunUntil(static () => AbstractCutsceneController.isCutsceneNow, 10);
        CinematicCutscenePlayer.Instance!.SkipCutscene();
        for (var stage = 1; stage < PrologueTutorial.Stage.WayToStorage; stage++)
            Tutorials.NextStage<PrologueTutorial>(stage);
        host.Run(0.5f);
        FP_Controller.Instance!.Transform.Place(TutorialObject.GetObjectTransform(TutorialPlaces.StorageDoor_Marker)!.Position + new Vector3(-1, -0.4f, 0), Turn.FromAngles(0, looks, 0));
        host.Run(2);
        Assert.Equal(opens, Tutorials.GetCurrentStage<PrologueTutorial>() > PrologueTutorial.Stage.WayToStorage);
    }

    /// <summary>For one frame between them he can walk, and the settings open for who is away from a fight.</summary>
    [Fact]
    public void Nothing_opens_between_the_first_films_while_he_is_at_another_window()
    {
        using var host = Start();
        host.RunUntil(static () => AbstractCutsceneController.isCutsceneNow, 10);
        host.System<InputSystem>().CreateSource().TurnAway();
        host.Run(1);
        CinematicCutscenePlayer.Instance!.SkipCutscene();
        host.Run(1);
        Assert.Equal((PrologueTutorial.Stage.WakingFilm, true, 0),
            (Tutorials.GetCurrentStage<PrologueTutorial>(), AbstractCutsceneController.isCutsceneNow, AbstractDialog.all.Count));
    }

    /// <summary>His last enemy dies with him: that would have led him on into a film. Those of the beginning he has just seen.</summary>
    [Fact]
    public void Who_dies_in_the_first_fight_reads_that_he_fell_and_begins_it_again_without_its_films()
    {
        using var host = Start();
        SkipFirstFilms(host);
        for (var stage = PrologueTutorial.Stage.Greeting; stage < PrologueTutorial.Stage.StorageFight; stage++)
            Tutorials.NextStage<PrologueTutorial>(stage);
        host.RunUntil(static () => SpawnManager.Instance!.UnitsCount > 0, 5);
        PlayerHealthController.Instance!.ApplyDamage(1000, DamageType.ImmediateDeath);
        SpawnManager.Instance!.KillAll();
        host.Run(3);
        Assert.Equal(("You died", 1, false), (FallenView.Instance!.line.Content, FallenView.Instance.cg.Alpha, AbstractCutsceneController.isCutsceneNow));
        host.RunUntil(static () => Tutorials.IsActiveNow<PrologueTutorial>(), 10);
        host.RunUntil(static () => TutorialWindow.Instance.Exists(), 5);
        Assert.Equal((PrologueTutorial.Stage.Greeting, 100, false), (Tutorials.GetCurrentStage<PrologueTutorial>(), Record.Health, PlayerHealthController.Instance!.isDead));
    }

    /// <summary>The one with the gear had other clothes and hair as soon as the film was over, and nothing in his hand.</summary>
    [Fact]
    public void He_meets_those_whom_the_storage_has_shown_him()
    {
        using var host = Start();
        host.RunUntil(static () => AbstractCutsceneController.isCutsceneNow, 10);
        CinematicCutscenePlayer.Instance!.SkipCutscene();
        for (var stage = 1; stage < PrologueTutorial.Stage.StorageFilm; stage++)
            Tutorials.NextStage<PrologueTutorial>(stage);
        host.RunUntil(static () => GameObject.Find("third").Exists(), 5);
        host.Run(4);
        var shown = new[] { "first", "second", "third" }.Select(static name => Look(GameObject.Find(name)!)).ToHashSet();
        host.RunUntil(static () => Tutorials.GetCurrentStage<PrologueTutorial>() == PrologueTutorial.Stage.StorageFight, 5);
        host.Run(0.1f);
        Assert.Equal(shown, Unit.all.Where(static unit => unit.look is not null).Select(static unit => Look(unit.skinController.skin!.GameObject)).ToHashSet());

        static (Mesh?, Vector2, bool) Look(GameObject figure)
        {
            var body = figure.GetComponentBelow<FigureRenderer>()!;
            return (body.Mesh, body.SharedMaterial?.GetTextureOffset("_MainTex") ?? Vector2.Zero, figure.GetComponentBelow<CarriedGear>().Exists());
        }
    }

    [Fact]
    public void The_gear_that_he_installs_leaves_his_pocket()
    {
        using var host = Start();
        host.RunUntil(static () => AbstractCutsceneController.isCutsceneNow, 10);
        CinematicCutscenePlayer.Instance!.SkipCutscene();
        GameplayManager.Instance!.AddBattleDetail();
        for (var stage = 1; stage < PrologueTutorial.Stage.CannonFilm; stage++)
            Tutorials.NextStage<PrologueTutorial>(stage);
        host.RunUntil(static () => AbstractCutsceneController.isCutsceneNow, 5);
        CinematicCutscenePlayer.Instance.SkipCutscene();
        host.RunUntil(static () => Tutorials.GetCurrentStage<PrologueTutorial>() == PrologueTutorial.Stage.WayToMachine, 5);
        host.Run(0.5f);
        Assert.Equal((0, true), (PlayerLocalDataController.Instance.playerLootTemp.Value, GameObject.Find("installed")!.Transform.FindBelow("gear")!.GameObject.IsActive));
    }

    /// <summary>Shots flew through the shut one, and he walked through the iron of the torn one.</summary>
    [Theory]
    [InlineData("whole", "burst")]
    [InlineData("burst", "whole")]
    public void The_gate_of_the_overrun_hangar_is_solid(string shown, string hidden)
    {
        using var host = Start();
        host.RunUntil(static () => GameObject.Find("gate").Exists(), 5);
        var gate = GameObject.Find("gate")!.Transform;
        gate.FindBelow(hidden)!.GameObject.SetActive(false);
        gate.FindBelow(shown)!.GameObject.SetActive(true);
        host.Frame();
        Assert.True(Physics.Ray(gate.Point(new Vector3(-5, 1.5f, -11)), -Vector3.UnitZ, out _, 7, LayerMask.Of(GameLayers.Default)));
    }

    /// <summary>He shuts his notebook for a while in the last film of the escape: it goes on where it stood, and so does all that follows.
    /// He is told that he looks bad, and learns what a medkit is for: only who is hurt believes it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    public void Whoever_comes_home_hurt_learns_to_heal(float pause)
    {
        using var host = Start();
        host.RunUntil(static () => AbstractCutsceneController.isCutsceneNow, 10);
        CinematicCutscenePlayer.Instance!.SkipCutscene();
        for (var stage = 1; stage < PrologueTutorial.Stage.EscapeFilm; stage++)
            Tutorials.NextStage<PrologueTutorial>(stage);
        host.RunUntil(static () => AbstractCutsceneController.isCutsceneNow, 5);
        host.Run(1);
        host.Frame(pause);
        host.Run(3);
        Assert.False(IsHome);
        host.RunUntil(static () => Tutorials.GetCurrentStage<MainTutorial>() == MainTutorial.Stage.Welcome, 60);
        Assert.InRange(Record.Health, 1, 20);
    }

    /// <summary>Nobody attaches it yet. Who does has the main tutorial's waves in the hub, and loads don't end it.</summary>
    [Fact]
    public void A_tutorial_mission_stays_and_calls_its_waves()
    {
        using var world = new GameWorld(_data);
        Record.Tutorial.MainTutorialCompleted = false;
        var mission = world.Game.GameObject.AddComponent<TutorialMission>();
        world.Game.mission = mission;
        mission.StartMission(0);
        world.Run(0.5f);
        Assert.Same(mission, world.Game.mission);
        Assert.True(Tutorials.IsActiveNow<MainTutorial>());
        mission.StartWave();
        Assert.True(mission.isWaveActive && world.Spawner.UnitsCount > 0);
    }

    private static void SkipFirstFilms(Host host)
    {
        for (var film = PrologueTutorial.Stage.IntroFilm; film <= PrologueTutorial.Stage.WakingFilm; film++)
        {
            host.RunUntil(static () => AbstractCutsceneController.isCutsceneNow, 10);
            CinematicCutscenePlayer.Instance!.SkipCutscene();
            host.Run(0.1f);
        }
    }

    private static void BeSentToPlanks(GameWorld world)
    {
        Record.Tutorial.MainTutorialPart2Completed = false;
        world.EnterLevel();
        world.RunUntil(static () => TutorialWindow.Instance.Exists(), atMost: 10);
        Tutorials.NextStage<MainTutorialPart2>(MainTutorialPart2.Stage.Countdown);
        world.WinWave();
        world.RunUntil(static () => TutorialWindow.Instance.Exists(), atMost: 5);
        Tutorials.NextStage<MainTutorialPart2>(MainTutorialPart2.Stage.TalkOfPlanks);
        world.Run(0.5f);
    }

    private Host Start(int frameRate = 60)
    {
        _ = typeof(GameplayManager).Assembly; // its classes must be known
        var host = new Host(new HostOptions { IsHeadless = true, IsStepped = true, FrameRate = frameRate, Seed = 1, DataFolder = _data, ContentRoots = [GameContent.Folder] });
        host.Scenes.Load("GameScene");
        host.RunUntil(static () => GameplayManager.Instance.Exists(), 5);
        return host;
    }
}
