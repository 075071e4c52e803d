using Engine.Input;
using Engine.Scenes;
using Korvath;

namespace Tests.Hub;

/// <summary>The player builds in the hub with keys alone.</summary>
public sealed class BuildingTests : IDisposable
{
    private static readonly Vector3 Aisle = new(0, 1.1f, 12);
    private static readonly Vector3 Garage = new(4.6f, 1.1f, 6);
    private static readonly Vector3 HallDoor = new(4.6f, 1.1f, 0);
    private static readonly Vector3 Hall = new(7, 1.1f, 0);

    private readonly GameWorld _world = new();

    private static SaveData Saved => PlayerDataManager.Data;

    public void Dispose() => _world.Dispose();

    [Fact]
    public void The_last_part_is_followed_by_its_films_and_only_then_by_the_map()
    {
        var last = BuildAllButTheLast(CarBuildManager.Instance!, Saved.ProgressCar);
        Go(Garage);
        Press(Key.E);
        _world.Run(1.5f);
        Assert.Equal((0, true, false), (Saved.Details, last.isCollected, last.isShown));
        var plutonium = CarDetailsContainer.Instance!.GetDetail(CarDetailType.Plutonium)!;
        Press(Key.E);
        Assert.True(AbstractCutsceneController.isCutsceneNow);
        Assert.False(plutonium.ActiveSelf);
        var eye = new GameObject("eye").Copy().AddComponent<Eye>();
        _world.Run(4);
        Assert.False(eye.hasSeenHub);
        Assert.Equal(CinematicCutsceneType.CarBuildFinished, CinematicCutscenePlayer.Instance!.currentCutsceneType);
        Assert.True(plutonium.ActiveSelf);
        Assert.False(UIManager.IsActiveWindow("LevelMapWindow"));
        _world.RunUntil(static () => UIManager.IsActiveWindow("LevelMapWindow"), atMost: 6);
        Assert.False(UIManager.IsActiveWindow("CarDetailsWindow"));
        Assert.Equal(LocationGroupType.TimeShifting, LocationManager.Instance!.currentLocationGroupType);
    }

    /// <summary>It fills the screen, and his way along the hall leads past the machine.</summary>
    [Fact]
    public void The_finished_machine_opens_its_map_only_to_who_turns_to_it()
    {
        var last = BuildAllButTheLast(CarBuildManager.Instance!, Saved.ProgressCar);
        last.isCollected = last.isShown = true;
        var machine = GameObject.FindFirst<CarDetailsTrigger>()!.Transform;
        var player = _world.Player.Transform;
        player.Place(Garage, Turn.Towards(machine.Right));
        _world.Device.Press(Key.W);
        _world.Run(0.6f);
        Assert.False(UIManager.IsActiveWindow("LevelMapWindow"));
        player.Place(Garage + new Vector3(0, 0, 2), Turn.Towards(new Vector3(0.64f, 0, -0.77f))); // straight from the arrival
        _world.RunUntil(static () => UIManager.IsActiveWindow("LevelMapWindow"), atMost: 1);
    }

    [Fact]
    public void The_finished_cannon_has_its_film_and_glows_from_then_on()
    {
        var last = BuildAllButTheLast(CannonBuildManager.Instance!, Saved.ProgressGun);
        Go(Hall);
        Press(Key.E);
        _world.Run(1.5f);
        Press(Key.E);
        _world.Run(4);
        Assert.Equal((true, CinematicCutsceneType.CannonBuildFinished), (last.isShown, CinematicCutscenePlayer.Instance!.currentCutsceneType));
        _world.RunUntil(static () => !AbstractCutsceneController.isCutsceneNow, atMost: 10);
        _world.Run(1);
        Assert.True(CannonDetailsWindow.Instance!.chapter2MessageRoot!.IsActive);
        Assert.True(PlayerLocalDataController.Instance.CannonBuildFinishCutsceneShowed.Value);

        LocationManager.Instance!.currentLocationGroupType = LocationGroupType.TimeShifting;
        _world.Loader.LoadLevel(showExitCutscene: true, 1, offsetTime: 2); // from right here
        _world.Run(0.5f);
        Assert.True(AbstractCutsceneController.isCutsceneNow);
        Assert.Equal(0, CannonDetailsWindow.Instance.chapter2MessageRoot!.GetComponent<Engine.Interface.AlphaGroup>()?.Alpha ?? 1);
    }

    [Theory]
    [InlineData(Key.E, Key.Enter)]
    [InlineData(Key.PadY, Key.PadA)]
    public void The_hall_opens_for_who_can_pay_the_cannons_first_part_and_he_walks_out_again(Key action, Key confirm)
    {
        _world.Run(3);
        Saved.Details = 14;
        Go(HallDoor);
        foreach (var (heading, isTold) in new[] { (180, false), (90, true) }) // the way to the shooting range leads past it
        {
            _world.Player.Transform.Rotation = Turn.FromAngles(new Vector3(0, heading, 0));
            WalkOn();
            Assert.Equal(isTold, HangarDoorTrigger.isShoping);
        }
        HangarDoorTrigger.Instance!.CloseWindow();
        Go(Aisle);
        Saved.Details = 15;
        Go(HallDoor);
        WalkOn();
        _world.Run(2);
        Press(confirm); // the gunsmith has told what it is
        _world.Run(2);
        Assert.True(PlayButtonView.Instance!.CanShowButton); // before the door, too: his gears may be meant for the time machine
        Go(Hall);
        _world.Run(1);
        var place = _world.Player.Transform.Position;
        _world.Device.Press(Key.S);
        _world.Run(0.5f);
        _world.Device.Release(Key.S);
        Assert.True(Vector3.Distance(place, _world.Player.Transform.Position) > 0.5f); // he may save his gears for something else
        Go(Aisle);
        Assert.Equal((15, false), (Saved.Details, UIManager.IsActiveWindow("CannonDetailsWindow")));
        Go(Hall);
        Press(action);
        _world.Run(3);
        Press(action);
        _world.Run(6);
        Press(confirm);
        _world.Run(0.5f);
        Assert.Equal((0, true), (Saved.Details, CannonBuildManager.Instance!.IsDetailInstalled(CannonDetailType.Base)));

        Assert.Equal((true, true), (FP_Controller.Instance!.canControl, UIManager.IsActiveWindow("CannonDetailsWindow"))); // he may go on building
        Go(Aisle);
        Assert.False(UIManager.IsActiveWindow("CannonDetailsWindow"));
        Go(HallDoor);
        Assert.False(HangarDoorTrigger.isShoping);
    }

    [Fact]
    public void Who_raises_the_arsenal_from_a_lock_comes_back_to_the_same_window()
    {
        _world.Run(3);
        Saved.Money = 1500;
        var shop = (WeaponShopWindow)GameGUIManager.Instance!.OpenWindow(UIManager.WeaponShopWindow)!;
        _world.Run(0.5f);
        var goal = shop.currentItems.Cast<WeaponShopViewItem>().First(static card => card.currentItemData.shopLevelLock == 1);
        Assert.False(goal.powerRoot.ActiveSelf);
        UIManager.ShopUpgradeWindow(UpgradeCategoryType.Shops, ShopCategoryType.Arsenal);
        for (var press = 0; press < 4; press++)
            Press(Key.Enter); // the same key has said "unlock", and he hasn't read what that costs
        Assert.Equal(1500, Saved.Money);
        _world.Run(0.8f);
        Assert.Equal((false, false), (shop.GameObject.IsActive, FP_Controller.Instance!.canControl));
        Press(Key.Enter);
        Press(Key.Enter);
        Assert.Equal((0, 1), (Saved.Money, Saved.Shops.GetLevel(0)));
        _world.Run(3);
        Press(Key.Escape);
        Assert.Equal((true, shop), (shop.GameObject.IsActive, UIManager.Topmost));
        Assert.True(goal.powerRoot.ActiveSelf);
        Assert.Equal((false, false), (FP_Controller.Instance!.canControl, GameGUIManager.Instance!.playerControls.isShowingNow));
    }

    [Fact]
    public void Who_leaves_for_a_fight_from_the_cannon_leaves_its_window_behind()
    {
        BuildAllButTheLast(CannonBuildManager.Instance!, Saved.ProgressGun);
        Go(Hall);
        Assert.True(UIManager.IsActiveWindow("CannonDetailsWindow"));
        _world.EnterLevel();
        Assert.Empty(AbstractDialog.all);
        Saved.Items.SetItemsCount(MedkitItemData.FirstAidKit, 1);
        _world.Player.HP.Health = 20;
        Press(Key.Digit6);
        _world.Run(0.3f);
        Assert.Equal(70, _world.Player.HP.Health);
    }

    [Fact]
    public void The_levels_behind_the_rift_are_reached_by_car()
    {
        _world.Run(3);
        LocationManager.Instance!.currentLocationGroupType = LocationGroupType.TimeShifting;
        _world.Loader.LoadLevel(showExitCutscene: true, 1, offsetTime: 2);
        _world.Run(0.5f);
        Assert.True(AbstractCutsceneController.isCutsceneNow);
        Assert.False(CarDetailsContainer.Instance!.GameObject.IsActive); // the film has one of its own
        var date = GameObject.FindFirst<TimeMachinePanelController>()!;
        for (var i = 0; i < 3; i++)
        {
            _world.Run(0.7f);
            Assert.Equal("1313", date.yearText.Content);
        }
    }

    /// <summary>The player has just as many gears as the last part costs.</summary>
    private AbstractBuildManager.DetailItem BuildAllButTheLast(AbstractBuildManager build, IProgressBuild saved)
    {
        _world.Run(3);
        foreach (var part in build.detailsList.SkipLast(1))
        {
            saved.SetBuildDetailCollected(part.data.detailId);
            saved.SetBuildDetailShown(part.data.detailId);
        }
        build.InitDetailsData();
        build.UpdateView();
        var last = build.detailsList[^1];
        Saved.Details = last.data.detailsCount;
        return last;
    }

    private void Go(Vector3 place)
    {
        FP_Controller.Instance!.Transform.Position = place;
        _world.Run(0.5f);
    }

    private void WalkOn()
    {
        _world.Device.Press(Key.W);
        _world.Run(0.2f);
        _world.Device.Release(Key.W);
    }

    private void Press(Key key)
    {
        _world.Device.Press(key);
        _world.Run(0.1f);
        _world.Device.Release(key);
        _world.Run(0.1f);
    }

    /// <summary>Looks at each picture.</summary>
    private sealed class Eye : Component
    {
        public bool hasSeenHub;

        protected override void OnLateUpdate() => hasSeenHub |= !AbstractCutsceneController.isCutsceneNow;
    }
}
