using Engine.Animation;
using Engine.Input;
using Engine.Interface;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;

namespace Tests.Hub;

/// <summary>Who lives in the hall, and what answers the player there.</summary>
public sealed class HubLifeTests : IDisposable
{
    private static readonly Vector3 Aisle = new(0, 1.1f, 12);

    private readonly GameWorld _world = new();

    public HubLifeTests() => _world.Run(0.5f);

    public void Dispose() => _world.Dispose();

    /// <summary>He needn't wait until the hub lets him walk, and the key that opened a window closes it. The gamepad's key for the pass is that of ultimates, whose hidden button lies over the way out.</summary>
    [Theory]
    [InlineData(Key.P, "BattlePassMainWindow")]
    [InlineData(Key.PadLeftShoulder, "BattlePassMainWindow")]
    [InlineData(Key.Enter, "LevelMapWindow")]
    [InlineData(Key.B, "FastShopWindow")]
    [InlineData(Key.PadRightShoulder, "FastShopWindow")]
    [InlineData(Key.Q, "")]
    public void A_key_presses_its_own_button_and_none_that_is_hidden(Key key, string opened)
    {
        Press(key);
        Assert.Equal(opened, string.Join(' ', AbstractDialog.all.Select(static window => window.windowTag)));
        if (opened.Length > 0)
            Press(key == Key.Enter ? Key.Escape : key); // on the map it chooses a level
        Assert.Empty(AbstractDialog.all);
    }

    /// <summary>The window opens as soon as the key goes down, and a second press in haste had chosen a level there, or paid a ticket for a run.</summary>
    [Theory]
    [InlineData(false, "LevelMapWindow")]
    [InlineData(true, "RoguelikeModeWindow")]
    public void Who_presses_PLAY_twice_in_haste_still_reads_what_it_opens(bool isInRing, string opened)
    {
        _world.Run(1);
        if (isInRing)
        {
            PlayerDataManager.Data.RoguelikeData.Tickets = 1;
            Component.Destroy(TournamentManager.Instance!.GameObject); // its invitation would lie over the hall
            _world.Run(0.1f);
            _world.Player.Transform.Position = GameObject.FindFirst<RoguelikeTrigger>()!.Transform.Position with { Y = 1.1f };
            _world.Run(1);
            Press(Key.Escape);
            Assert.Empty(AbstractDialog.all);
        }
        foreach (var pause in (ReadOnlySpan<float>)[0.25f, 0.5f]) // the second comes a third of a second after the first
        {
            _world.Device.Press(Key.Enter);
            _world.Run(0.1f);
            _world.Device.Release(Key.Enter);
            _world.Run(pause);
        }
        Assert.Equal((true, false), (UIManager.IsActiveWindow(opened), LocationLoadManager.IsLoading));
    }

    /// <summary>The map stands in everybody's way: it opened for who crossed the hall, and who stepped back from the workshop's counter.</summary>
    [Theory]
    [InlineData("walks up to it", 0, 4, 180, Key.W, true)]
    [InlineData("comes from a counter", -3.4f, 4.2f, 145, Key.W, true)]
    [InlineData("stands before it already", 0.5f, -1.2f, 180, Key.W, true)]
    [InlineData("crosses the hall", -4, -0.4f, 90, Key.W, false)]
    [InlineData("steps back from a counter", -4, -0.4f, -90, Key.S, false)]
    [InlineData("steps back from the arrival", 0, 4, 0, Key.S, false)]
    public void The_map_opens_for_who_goes_to_it(string who, float x, float z, float heading, Key key, bool opens)
    {
        _world.Run(1);
        var place = new GameObject("place").Copy().Transform;
        place.Place(new Vector3(x, 1.1f, z), Turn.FromAngles(new Vector3(0, heading, 0)));
        _world.Game.MoveToTargetPoint(place);
        _world.Device.Press(key);
        _world.Run(1);
        _world.Device.Release(key);
        Assert.True(opens == UIManager.IsActiveWindow("LevelMapWindow"), who);
        if (!opens)
            Assert.True(Vector3.Distance(_world.Player.Transform.Position, place.Position) > 2.5f, "he was held up");
    }

    /// <summary>On the way to the secret's lever the settings are offered, too: two buttons side by side bore the same key.</summary>
    [Fact]
    public void A_key_is_written_only_on_the_button_that_it_presses()
    {
        _world.Run(1);
        Press(Key.R);
        var (hud, place) = (GameGUIManager.Instance!, new Vector3(-9, 1.1f, 12));
        _world.Player.Transform.Place(place, Turn.Towards((SecretsTrigger.all[0].secretOpen.leverHandle!.Transform.Position - place) with { Y = 0 }));
        _world.Run(0.6f);
        Assert.Equal((true, "E", true, ""), (hud.secretButton.view.isShowingNow, KeyOn(hud.secretButton), hud.settingsButton.view.isShowingNow, KeyOn(hud.settingsButton)));
        _world.Player.Transform.Angles = new Vector3(0, 90, 0);
        _world.Run(0.6f);
        Assert.Equal((false, "E"), (hud.secretButton.view.isShowingNow, KeyOn(hud.settingsButton)));

        static string KeyOn(GameGUIManager.SimpleButtonView offer) => offer.button.GetComponentBelow<KeyHint>()!.GetComponentBelow<Text>()!.Content;
    }

    /// <summary>Between two counters the button is that of the one he comes from.</summary>
    [Theory]
    [InlineData(-3.4f, 3.45f, -90, "WeaponShopWindow")]
    [InlineData(-3.4f, 3.45f, 180, "WorkshopWindow")]
    [InlineData(-3.4f, 3.05f, 180, "WorkshopWindow")]
    [InlineData(-3.4f, 3.05f, 0, "WeaponShopWindow")]
    [InlineData(-3.4f, 4.6f, 180, "WorkshopWindow")]
    [InlineData(-3.4f, 4.6f, -110, "WeaponShopWindow")]
    [InlineData(-3.4f, 2.2f, -45, "WeaponShopWindow")]
    [InlineData(-3.4f, 2.2f, -90, "WorkshopWindow")]
    [InlineData(-1.2f, -3, 0, "ShopUpgradeWindow")]
    public void A_shop_opens_at_which_he_looks(float aside, float along, float heading, string opened)
    {
        _world.Run(1);
        _world.Player.Transform.Position = new Vector3(aside, 1.1f, along > 3.2f ? 5 : Math.Min(along, 1));
        _world.Run(0.5f);
        (_world.Player.Transform.Position, _world.Player.Transform.Angles) = (new Vector3(aside, 1.1f, along), new Vector3(0, heading, 0));
        _world.Run(0.3f);
        Press(Key.E);
        Assert.Equal(opened, string.Join(' ', AbstractDialog.all.Select(static window => window.windowTag)));
        Press(Key.Escape);
        Assert.Empty(AbstractDialog.all);
    }

    /// <summary>A lesson that ended at the counter had given back the controls before: he stood there and saw no key.</summary>
    [Fact]
    public void Who_has_looked_at_upgrades_after_a_lesson_still_sees_the_counters_key()
    {
        _world.Run(1);
        _world.Player.Transform.Position = new Vector3(-3.4f, 1.1f, 5);
        _world.Run(0.5f);
        Press(Key.E);
        GameGUIManager.Instance!.ShowControls();
        WeaponShopWindow.OpenUpgrades();
        _world.Run(0.5f);
        Press(Key.Escape);
        Press(Key.Escape);
        Assert.Equal((0, true), (AbstractDialog.all.Count, GameGUIManager.Instance.shopButton.view!.isShowingNow));
    }

    /// <summary>By the pillar between them each opened its neighbour, and the key's sign is the same.</summary>
    [Theory]
    [InlineData(1.5f, 5.5f, "WeaponShopWindow")]
    [InlineData(2.8f, 5.5f, "WeaponShopWindow")]
    [InlineData(2.8f, -1.3f, "WorkshopWindow")]
    public void Between_two_counters_he_opens_the_one_at_which_he_looks(float place, float looksTo, string opened)
    {
        _world.Run(1);
        FP_Controller.Instance!.Transform.Place(new Vector3(-3.2f, 1.1f, place), Turn.Towards(new Vector3(-1.9f, 0, looksTo - place)));
        _world.Run(0.5f);
        Press(Key.E);
        Assert.True(UIManager.IsActiveWindow(opened));
    }

    /// <summary>Behind it hangs the board of perks, to which the mark pointed through the wall: he looked for it in the corner beside the door.</summary>
    [Fact]
    public void The_way_to_the_perks_leads_to_the_door_of_their_room()
    {
        FP_Controller.Instance!.Transform.Position = new Vector3(-8, 1.1f, -15);
        _world.Run(0.5f);
        var board = TutorialObject.GetObjectTransform("RoguelikePerksShop")!.Position;
        Assert.InRange(Vector3.Distance(PathIndicator.GetPath(board)[1], RoguelikeDoorTrigger.Instance!.Transform.Position with { Y = 0 }), 0, 1.3f);
    }

    [Fact]
    public void Who_has_crouched_before_the_portal_stands_upright_behind_it()
    {
        _world.Run(1);
        Press(Key.PadB);
        Assert.True(FP_Controller.Instance!.IsCrouching());
        _world.Game.MoveToSpawnPosition();
        _world.Run(0.1f);
        Assert.False(FP_Controller.Instance!.IsCrouching());
    }

    /// <summary>He can't go any further then.</summary>
    [Fact]
    public void Who_has_come_to_the_map_sideways_opens_it_when_he_turns_to_it()
    {
        _world.Run(1);
        var player = _world.Player.Transform;
        player.Place(new Vector3(0.5f, 1.1f, 1), Turn.FromAngles(new Vector3(0, 90, 0)));
        _world.Device.Press(Key.D);
        _world.Run(1);
        _world.Device.Release(Key.D);
        Assert.False(UIManager.IsActiveWindow("LevelMapWindow"));
        player.Rotation = Turn.FromAngles(new Vector3(0, 180, 0));
        _world.Device.Press(Key.W);
        _world.RunUntil(static () => UIManager.IsActiveWindow("LevelMapWindow"), atMost: 1);
    }

    /// <summary>Whoever had fallen pressed it twice: what he had answered was long gone.</summary>
    [Fact]
    public void PLAY_heeds_its_key_as_soon_as_it_shows()
    {
        _world.Run(1);
        UIManager.DeathWindow();
        _world.Player.isDead = true;
        _world.Run(0.1f);
        UIManager.CloseWindow("DeathWindow");
        _world.Run(1);
        _world.Player.isDead = false;
        _world.RunUntil(static () => PlayButtonView.Instance!.cgView.isShowingNow, atMost: 1);
        Press(Key.Enter);
        Assert.True(UIManager.IsActiveWindow("LevelMapWindow"));
    }

    [Fact]
    public void Enter_opens_the_map_where_PLAY_has_no_place()
    {
        ShootingGalleryTutorialZone.Instance!.SetZoneTriggered();
        _world.Run(1);
        foreach (var place in new Component[] { WeaponShopTrigger.Instance!, ShootingGalleryTrigger.Instance!, RoguelikeZone.Instance! })
        {
            _world.Player.Transform.Position = place.Transform.Position with { Y = 1.1f };
            _world.Run(1);
            Assert.False(PlayButtonView.Instance!.CanShowButton);
            Press(Key.Enter);
            Assert.True(UIManager.IsActiveWindow("LevelMapWindow"), place.GetType().Name);
            Press(Key.Escape);
        }
        _world.Player.Transform.Position = GameObject.FindFirst<RoguelikeTrigger>()!.Transform.Position with { Y = 1.1f };
        _world.Run(1);
        foreach (var key in new[] { Key.Escape, Key.Enter })
        {
            Assert.Equal(key == Key.Escape, UIManager.IsActiveWindow("RoguelikeModeWindow"));
            Press(key);
        }
        Assert.True(UIManager.IsActiveWindow("RoguelikeModeWindow"), "he stands in another ring");
        Press(Key.Escape);
        ShootingGalleryManager.Instance!.BeginPractice();
        _world.Run(1);
        Press(Key.Enter);
        Assert.False(UIManager.IsActiveWindow("LevelMapWindow"), "he practises");
        RoguelikeZone.Instance!.GameObject.SetActive(false); // the hub goes when he enters a level
        Assert.False(GameGUIManager.Instance!.showRoguelikeModeZone, "the level has no purse");
    }

    [Fact]
    public void Places_that_have_nothing_more_to_tell_let_him_leave()
    {
        var done = PlayerDataManager.Data.Tutorial;
        done.CannonTutorialCompleted = done.SecretTutorialCompleted = true;
        SecretTutorialZone.Instance!.SetZoneTriggered();
        GameObject.FindFirst<SecretsTrigger>()!.GameObject.SetActive(false); // he has pulled it
        _world.Run(1);
        foreach (var zone in new AbstractZoneTrigger[] { HangarDoorTrigger.Instance!, SecretZoneTrigger.Instance! })
        {
            _world.Player.Transform.Position = zone.Transform.Position with { Y = 1.1f };
            _world.Run(0.5f);
            Assert.Equal((true, true), (zone.inTrigger, PlayButtonView.Instance!.CanShowButton));
        }
    }

    /// <summary>Who turned round before it heard the same words again three seconds later.</summary>
    [Theory]
    [InlineData(Key.W, true)]
    [InlineData(Key.S, false)]
    public void The_locked_door_to_the_runs_speaks_to_who_walks_up_to_it(Key step, bool isTold)
    {
        var tutorial = PlayerDataManager.Data.Tutorial;
        tutorial.RoguelikeTutorialPart1Completed = false;
        PlayerDataManager.Data.RoguelikeData.Tickets = 0;
        RoguelikeTutorialZone.Instance!.ResetTrigger();
        _world.Run(1);
        var door = RoguelikeDoorTrigger.Instance!.Transform;
        _world.Player.Transform.Place(door.Point(new Vector3(0, 0, 2)) with { Y = 1.1f }, door.Rotation * Turn.FromAngles(0, 180, 0));
        _world.Device.Press(step);
        _world.Run(0.2f);
        _world.Device.Release(step);
        _world.Run(0.5f);
        Assert.Equal(isTold, TutorialWindow.Instance.Exists());
    }

    /// <summary>Each card with a set has the same key: only the one in the middle hears it.</summary>
    [Fact]
    public void A_gamepad_lists_what_the_chosen_set_holds()
    {
        UIManager.BankWindow();
        _world.Run(2);
        Press(Key.PadX);
        Assert.Equal(["BankWindow", "OfferInfoWindow"], AbstractDialog.all.Select(static window => window.windowTag));
        Press(Key.PadB);
        Press(Key.PadRight); // a pack of money
        _world.Run(1);
        Press(Key.PadX);
        Assert.Equal("BankWindow", Assert.Single(AbstractDialog.all).windowTag);
    }

    [Theory]
    [InlineData("gunsmith")]
    [InlineData("mechanic")]
    [InlineData("banker")]
    public void Everybody_greets_the_player_each_time_in_another_way(string name)
    {
        var figure = GameObject.Find(name)!.GetComponent<Animator>()!;
        var last = "";
        for (var visit = 0; visit < 4; visit++)
        {
            _world.Player.Transform.Position = figure.Transform.Point(new Vector3(0, 1.1f, 2));
            _world.RunUntil(() => figure.GetState().Name != "Idle", atMost: 1);
            Assert.NotEqual(last, last = figure.GetState().Name);
            _world.Player.Transform.Position = Aisle;
            _world.RunUntil(() => figure.GetState().Name == "Idle" && !figure.IsInTransition(), atMost: 5);
            _world.Run(0.3f);
        }
    }

    /// <summary>The window of its parts hides whoever stands there.</summary>
    [Theory]
    [InlineData(6.6f, -70)]
    [InlineData(7, -70)]
    public void Who_leaves_the_stage_of_the_time_machine_gets_past_the_mechanic(float along, float turn)
    {
        _world.Run(1);
        (_world.Player.Transform.Position, _world.Player.Transform.Angles) = (new Vector3(6.7f, 1.7f, along), new Vector3(0, turn, 0));
        _world.Run(0.3f);
        _world.Device.Press(Key.W);
        _world.Run(1.2f);
        _world.Device.Release(Key.W);
        Assert.InRange(_world.Player.Transform.Position.X, -3, 4);
    }

    [Fact]
    public void The_locker_holds_something_else_each_time_and_the_other_doors_stay_shut()
    {
        var locker = GameObject.Find("locker")!.Transform;
        var last = "";
        for (var visit = 0; visit < 3; visit++)
        {
            _world.Player.Transform.Position = locker.Point(new Vector3(0, 1.1f, 1));
            _world.Run(1);
            Assert.InRange(Turn.Between(locker.FindBelow("hinge")!.LocalRotation, Quaternion.Identity), 100, 110);
            Assert.NotEqual(last, last = Assert.Single(locker.FindBelow("inside")!.Children.ToArray(), static thing => thing.GameObject.IsActive).GameObject.Name);
            _world.Player.Transform.Position = Aisle;
            _world.Run(1);
            Assert.InRange(Turn.Between(locker.FindBelow("hinge")!.LocalRotation, Quaternion.Identity), 0, 1);
        }
    }

    [Fact]
    public void The_robot_halts_before_the_player_and_goes_on_after_him()
    {
        var robot = GameObject.FindFirst<RobotCleaner>()!.Transform;
        var place = robot.Point(new Vector3(0, 1.1f, 2));
        _world.Player.Transform.Position = place;
        _world.Run(6);
        Assert.Equal(0, Vector3.Distance(place, _world.Player.Transform.Position), 0.1f);
        var halt = robot.Position;
        _world.Device.Press(Key.D);
        _world.Run(1);
        Assert.True(Vector3.Distance(halt, robot.Position) > 0.2f);
    }

    /// <summary>From the other side of the hall the books, the cellar behind them and the range's tunnel weren't drawn: one looked through the wall at the sky.
    /// The bank and the command post were bare there, and filled at one step.</summary>
    [Theory]
    [InlineData("bookcase", 11.6f, 17.3f)]
    [InlineData("hub_room", 8.9f, 15.5f)]
    [InlineData("range", -11.5f, -17.6f)]
    [InlineData("vault", 11.4f, -11.5f)]
    [InlineData("command_post", -8.2f, -11.5f)]
    public void What_closes_the_wall_is_seen_from_across_the_hall(string model, float x, float z)
    {
        var wall = GameObject.FindAll<ModelRenderer>().Cast<ModelRenderer>().Single(item => item.Mesh?.name == model);
        Assert.True(wall.IsWithinReach(new Vector3(x, 1.7f, z), wall.Bounds));
    }

    /// <summary>Nobody asked for them: its room held pieces of the level that he came from, and after a start none.</summary>
    [Fact]
    public void The_secret_of_the_hall_has_pieces_of_its_own_skins()
    {
        _world.Run(1);
        var skins = SkinManager.Instance!;
        foreach (var first in skins.hardcodedSkins!.items.Select(item => skins.GetSkinByWeaponType(item.weaponType, item.skinId)!))
            skins.SetCollectDetailByItemID(first.weaponItemData.itemID, first.ID, first.totalPiecesCount);
        SecretsTrigger.all[0].OnSecretButtonClicked();
        _world.Run(6);
        var drawn = skins.GetGeneratedWeaponLootSkin_AsSkin()!;
        Assert.Contains(SecretsManager.Instance!.GetSecretLootData(10000)!.skinLootGroup!.items, item => (item.weaponType, item.skinId) == (drawn.weaponItemData.type, drawn.ID));
    }

    private void Press(Key key)
    {
        _world.Device.Press(key);
        _world.Run(0.1f);
        _world.Device.Release(key);
        _world.Run(0.5f);
    }
}
