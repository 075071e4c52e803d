using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Korvath;

namespace Tests.Roguelike;

/// <summary>The hall of runs: perks are bought, and a run begins.</summary>
public sealed class HallTests : IDisposable
{
    private const int AllPerks = 929;

    private readonly string _data = Directory.CreateTempSubdirectory("hall").FullName;
    private GameWorld _world;

    public HallTests() => _world = Start();

    private static RoguelikeData Saved => PlayerDataManager.Data.RoguelikeData;

    public void Dispose()
    {
        _world.Dispose();
        Directory.Delete(_data, recursive: true);
    }

    [Fact]
    public void Perks_are_bought_to_the_end_and_count_in_a_new_and_in_a_continued_run()
    {
        PlayerDataManager.Data.Tutorial.SetTutorial(new TutorialSave(true));
        Saved.RCoin = AllPerks + 4; // not enough for anything more
        GameGUIManager.Instance!.OpenRoguelikeModeWindow(RoguelikeModeWindow.PumpingTab);
        _world.Run(1);
        var view = GameObject.FindFirst<PumpingViewItem>()!;
        foreach (var group in RoguelikeManager.BonusData.pumping)
            foreach (var step in group.pumpings)
            {
                view.Init(group, step);
                for (var press = 0; press < 2 * step.countMaxLevelPumping + 2; press++) // a key and a click in each frame
                {
                    view.Buy();
                    view.Buy();
                    _world.Run(0.01f);
                }
            }
        Assert.Equal(4, Saved.RCoin);
        Assert.All(RoguelikeManager.BonusData.pumping.SelectMany(static group => group.pumpings), static step => Assert.Equal(step.countMaxLevelPumping, step.CurrentLevelPumping));
        _world.Device.Press(Key.Escape);
        _world.Run(0.5f);

        Begin();
        var sums = Describe();
        Assert.Equal("damage 30, health 130, weapons 15, pay 1.2, ultimate 1, sooner 4", sums);
        _world.Dispose();
        _world = Start();
        Begin();
        Assert.Equal(sums, Describe());

        static string Describe()
        {
            var perks = RoguelikeManager.Abilities;
            return FormattableString.Invariant($"damage {perks.GetParameter<DamageIncreaseGroupPumping>()}, health {PlayerHealthController.Instance!.MaxHP}, weapons {perks.GetParameter<DropRateWeaponIncreasedGroupPumping>(2)}, pay {RoguelikeManager.RewardMultiplier}, ultimate {perks.GetParameter<StartUltGroupPumping>()}, sooner {perks.GetParameter<DropRateLootIncreasedGroupPumping>()}");
        }
    }

    [Fact]
    public void A_run_costs_a_ticket_and_without_one_nothing_is_given_up()
    {
        GameGUIManager.Instance!.OpenRoguelikeModeWindow(RoguelikeModeWindow.StartTab);
        _world.Run(0.5f);
        var start = GameObject.FindFirst<StartRoguelikeMenu>()!;
        Saved.Tickets = 0;
        start.StartMode();
        _world.Run(0.5f);
        Assert.False(RoguelikeManager.IsRoguelikeNow);

        Saved.Tickets = 2;
        start.StartMode();
        start.StartMode();
        Assert.Equal((1, true), (Saved.Tickets, RoguelikeManager.IsRoguelikeNow));

        _world.Run(0.05f); // the program ends on the way to the first place
        _world.Dispose();
        _world = Start();
        Assert.Equal((1, true), (Saved.Tickets, RoguelikeManager.CanContinue));

        GameGUIManager.Instance!.OpenRoguelikeModeWindow(RoguelikeModeWindow.StartTab);
        _world.Run(1);
        _world.Device.Press(Key.Escape); // isn't the "no" that would end the run
        _world.Run(1);
        Assert.Equal((false, false, true), (UIManager.IsActiveWindow("PopupWindow"), UIManager.IsActiveWindow("RoguelikeModeWindow"), RoguelikeManager.CanContinue));

        GameGUIManager.Instance!.OpenRoguelikeModeWindow(RoguelikeModeWindow.StartTab);
        _world.Run(1);
        var no = GameObject.FindFirst<PopupWindow>()!.noButton.Transform.Position;
        _world.Device.Lean(PadAxis.LeftStickX, -0.7f); // tells that he has a gamepad
        _world.Run(0.1f);
        _world.Device.Lean(PadAxis.LeftStickX, 0);
        _world.Run(0.1f);
        _world.Device.Lean(PadAxis.LeftStickX, -0.7f);
        _world.RunUntil(() => PadCursor.IsShown && SceneInstance<PadCursor>.Get()!.cursor.Position.X < no.X, atMost: 5);
        _world.Device.Lean(PadAxis.LeftStickX, 0);
        _world.Device.Lean(PadAxis.LeftStickY, -0.7f);
        _world.RunUntil(() => SceneInstance<PadCursor>.Get()!.cursor.Position.Y < no.Y, atMost: 5);
        _world.Device.Lean(PadAxis.LeftStickY, 0);
        _world.Device.Press(Key.PadA);
        _world.Run(0.1f);
        _world.Device.Release(Key.PadA);
        _world.Run(1);
        Assert.False(RoguelikeManager.CanContinue);
    }

    [Fact]
    public void Who_has_no_ticket_is_led_to_the_free_one_while_it_waits()
    {
        PlayerDataManager.Data.Tutorial.SetTutorial(new TutorialSave(true));
        Saved.Tickets = 0;
        GameGUIManager.Instance!.OpenRoguelikeModeWindow(RoguelikeModeWindow.StartTab);
        _world.Run(1);
        var start = GameObject.FindFirst<StartRoguelikeMenu>()!;
        Assert.Equal((true, false), (start.freeTicketButton.GameObject.IsActive, start.noTicketsHint.IsActive));
        Press(Key.R);
        Press(Key.Enter);
        Press(Key.Escape);
        Assert.Equal((1, "1", false, false), (Saved.Tickets, start.ticketsText.Content, start.freeTicketButton.GameObject.IsActive, start.noTicketsHint.IsActive));

        Saved.Tickets = 0; // spent, and the next free one is hours away
        _world.Run(0.1f);
        Assert.Equal((false, true), (start.freeTicketButton.GameObject.IsActive, start.noTicketsHint.IsActive));
    }

    [Fact]
    public void The_list_of_weapons_ends_with_the_last_one_also_without_a_mouse()
    {
        GameGUIManager.Instance!.OpenRoguelikeModeWindow(RoguelikeModeWindow.StartTab);
        _world.Run(0.5f);
        var list = (AvelibleWeapons)UIManager.AvelibleWeapons()!;
        _world.Device.Press(Key.K);
        _world.Run(5);
        var weapons = WeaponItemsManager.Instance!.weaponDataList.items.OfType<WeaponItemData>().Count(static weapon => weapon.category != WeaponItemCategory.Other);
        Assert.Equal((weapons, 0), (list.weaponPrefab.Sum(static line => line.cards.Count), MathF.Round(list.GetComponentBelow<Scroll>()!.Share.Y, 2)));
    }

    [Fact]
    public void The_ring_is_dark_while_it_lets_nobody_through()
    {
        PlayerDataManager.Data.Tutorial.SetTutorial(new TutorialSave(true));
        Saved.Tickets = 1;
        _world.Run(1);
        var ring = GameObject.FindFirst<RoguelikePortalFXViewController>()!;
        Assert.All(ring.enableObjects, static part => Assert.True(part.ActiveSelf));
        TutorialManager.Instance!.StartTutorial<CarTutorial>();
        _world.Run(1);
        Assert.All(ring.enableObjects, static part => Assert.False(part.ActiveSelf));
        TutorialManager.Instance.Cancel<CarTutorial>();
        _world.Run(1);
        Assert.All(ring.enableObjects, static part => Assert.True(part.ActiveSelf));
    }

    [Fact]
    public void Who_has_closed_the_hall_in_its_ring_sees_what_opens_it_again()
    {
        PlayerDataManager.Data.Tutorial.SetTutorial(new TutorialSave(true));
        Saved.Tickets = 1;
        _world.Run(1);
        _world.Player.Transform.Position = GameObject.FindFirst<RoguelikeTrigger>()!.Transform.Position;
        _world.Run(1);
        var offer = GameGUIManager.Instance!.takeItemButton.view!;
        Assert.Equal((true, false), (UIManager.IsActiveWindow("RoguelikeModeWindow"), offer.isShowingNow));
        Press(Key.Escape); // the tournament has introduced itself
        Press(Key.Escape);
        Assert.Equal((false, true), (UIManager.IsActiveWindow("RoguelikeModeWindow"), offer.isShowingNow));
        Press(Key.E);
        Assert.Equal((true, false), (UIManager.IsActiveWindow("RoguelikeModeWindow"), offer.isShowingNow));
        GameObject.FindFirst<StartRoguelikeMenu>()!.StartMode();
        _world.Run(0.2f);
        Assert.False(offer.isShowingNow);
        _world.Arrive();
        Assert.False(offer.isShowingNow);
    }

    private void Press(Key key)
    {
        _world.Device.Press(key);
        _world.Run(0.1f);
        _world.Device.Release(key);
        _world.Run(1);
    }

    private GameWorld Start()
    {
        var world = new GameWorld(_data, Path.Combine(GameContent.TestFolder, "runs"));
        world.Run(2);
        return world;
    }

    private void Begin()
    {
        RoguelikeManager.StartMode(0);
        _world.Arrive();
    }
}
