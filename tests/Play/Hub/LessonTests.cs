using Engine.Content;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Engine.Storage;
using Korvath;
using Piloting;

namespace Tests.Hub;

/// <summary>Everything introduces itself to somebody who only reads the screen.</summary>
public sealed class LessonTests : IDisposable
{
    /// <summary>Seconds. Between two lessons he is left in peace for a minute, and the day's gift may come before one that he has left.</summary>
    private const int LongestStep = 160;

    private readonly GameWorld _world = new();

    public static TheoryData<Lesson> Lessons => [.. Lesson.All];

    private static TutorialSave Done => PlayerDataManager.Data.Tutorial;

    public void Dispose() => _world.Dispose();

    [Theory, MemberData(nameof(Lessons))]
    public void Each_thing_introduces_itself_step_by_step_and_leaves_the_player_free(Lesson lesson)
    {
        _world.RunUntil(static () => CharacterKeys.AreHeard, atMost: 6);
        _world.Game.StartRoutine(lesson.Begin());
        var player = new Newcomer(_world.Device, PilotSkill.Fair) { SkipsFilms = true, IsCurious = true, Surprise = 5 };
        foreach (var step in lesson.Seen.Split(' '))
        {
            Play(player, () => Lesson.IsShown(step), step);
            Assert.Empty(CoveredWords());
        }
        Play(player, () => lesson.IsDone(Done) && TutorialManager.Instance!.IsAnyTutorialNow == false, "the end");
    }

    /// <summary>He is on his way to something, and changes his mind: a level, a death with full pockets, home again.</summary>
    [Theory]
    [InlineData("car", "TimeMachine")]
    [InlineData("cannon", "HangarCommandPost")]
    [InlineData("secret", "SecretButton")]
    [InlineData("ring", "RoguelikePortal")]
    [InlineData("perks", "RoguelikePerksShop")]
    public void Who_goes_elsewhere_is_left_alone_and_hears_of_it_again(string name, string place)
    {
        var lesson = Array.Find(Lesson.All, lesson => lesson.Name == name)!;
        var player = Arrive();
        _world.Game.StartRoutine(lesson.Begin());
        Play(player, () => Lesson.IsShown(place), place);
        _world.EnterLevel();
        Assert.True(TutorialManager.IsLootPickupEnabled);
        Assert.Empty(OffScreenIndicator.Instance!.Targets);
        _world.Game.AddBattleMoney(50);
        _world.Player.SetHealth(0);
        _world.RunUntil(static () => DeathWindow.Instance.Exists(), atMost: 8);
        DeathWindow.Instance!.saveButton.Click();
        _world.RunUntil(static () => GameplayManager.IsPlayerOnBase() && !LocationLoadManager.IsLoading, atMost: 12);
        _world.Run(0.2f);
        Assert.Equal(name == "car", lesson.IsDone(Done));
        if (name == "car")
            return;
        Assert.False(TutorialManager.Instance!.IsAnyTutorialNow);
        if (name == "secret")
            return; // its question mark comes with the next start
        _world.Run(3);
        _world.Game.StartRoutine(lesson.Begin());
        Play(player, () => Lesson.IsShown(place), place);
        _world.Run(0.5f); // whoever waits for the last hint to close has gone on
    }

    /// <summary>He had to spend his only one for nine coins.</summary>
    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.PadA)]
    public void Who_is_told_of_portals_may_keep_his_own_and_give_up(Key agrees)
    {
        (PlayerDataManager.Data.Portals, Done.PortalsTutorialCompleted) = (1, false);
        _world.EnterLevel();
        _world.Game.AddBattleMoney(9);
        _world.Player.SetHealth(0);
        _world.RunUntil(static () => TutorialWindow.Instance.Exists(), atMost: 10);
        _world.Run(1);
        Press(agrees);
        _world.Run(2);
        Assert.False(TutorialWindow.HoldsBack(DeathWindow.Instance!.closeButton.Transform));
        Assert.True(Pointer.Reaches(DeathWindow.Instance.closeButton.Rect));
        DeathWindow.Instance.closeButton.Click();
        _world.Run(1);
        DeathWindow.Instance.popupWindow.yesButton.Click();
        _world.RunUntil(static () => CharacterKeys.AreHeard && GameplayManager.IsPlayerOnBase(), atMost: 20);
        Assert.Equal((1, true, false), (PlayerDataManager.Data.Portals, Done.PortalsTutorialCompleted, TutorialManager.Instance!.IsAnyTutorialNow));
    }

    /// <summary>He had walked past the time machine, or opened his first secret in the wave in which he fell: nobody gave him a portal, and all he had found was lost.</summary>
    [Theory]
    [InlineData("car")]
    [InlineData("secret")]
    public void Who_falls_while_another_lesson_waits_is_given_his_portal_too(string waiting)
    {
        var player = Arrive();
        if (waiting == "car")
        {
            Begin("car");
            Play(player, static () => Lesson.IsShown("TimeMachine"), "the way");
        }
        Done.SecretTutorialCompleted = waiting != "secret";
        (PlayerDataManager.Data.Portals, Done.PortalsTutorialCompleted) = (0, false);
        _world.EnterLevel();
        _world.RunUntil(static () => GameplayManager.Instance!.mission is { isWaveActive: true }, atMost: 20);
        if (waiting == "secret" && GameObject.FindFirst<SecretsOpen>() is { } door)
            door.StartRoutine(door.OpenSecretDoor());
        _world.Run(3);
        Assert.True(TutorialManager.Instance!.IsAnyTutorialNow);
        _world.Game.AddBattleMoney(900);
        _world.Player.SetHealth(0);
        _world.RunUntil(static () => TutorialWindow.Instance.Exists(), atMost: 10);
        Assert.Equal(1, PlayerDataManager.Data.Portals);
        Play(player, static () => GameplayManager.IsPlayerOnBase() && Done.PortalsTutorialCompleted, "home with all he has found");
        Assert.True(PlayerDataManager.Data.Money >= 900);
    }

    /// <summary>"Wow, you found a secret!" lay over "Your loot will be lost", half a minute late.</summary>
    [Fact]
    public void Nobody_speaks_of_a_secret_over_his_death()
    {
        Done.SecretTutorialCompleted = false;
        _world.EnterLevel();
        _world.RunUntil(static () => GameplayManager.Instance!.mission is { isWaveActive: true }, atMost: 20);
        var door = GameObject.FindFirst<SecretsOpen>()!;
        door.StartRoutine(door.OpenSecretDoor());
        _world.Run(3);
        _world.Player.SetHealth(0);
        for (var second = 0; second < 12; second++)
        {
            _world.Run(1);
            Assert.False(TutorialWindow.Instance.Exists());
        }
    }

    /// <summary>Portal, gift machine and range waited for what he had been sent to: the cannon, his first perk, the ring to the runs, or what lay in his first secret room.</summary>
    [Theory]
    [InlineData("cannon", "HangarCommandPost")]
    [InlineData("perks", "RoguelikePerksShop")]
    [InlineData("ring", "RoguelikePortal")]
    [InlineData("secret", "SECRET_TUTORIAL_4")]
    public void Who_goes_to_another_place_of_the_base_finds_it_open(string lesson, string sentTo)
    {
        var player = Arrive();
        Begin(lesson);
        Play(player, () => Lesson.IsShown(sentTo), sentTo);
        Play(player, static () => !TutorialWindow.Instance.Exists(), "the end of the speech");
        _world.Run(1);
        Assert.True(PlayButtonView.CanLeave);
        FP_Controller.Instance!.Transform.Position = LuckyWheelTrigger.Instance!.Transform.Position with { Y = 1.1f };
        _world.RunUntil(static () => GameGUIManager.Instance!.showGiftButton, atMost: 12);
        Assert.False(TutorialManager.Instance!.IsAnyTutorialNow);
        if (lesson != "perks")
            return;
        FP_Controller.Instance.Transform.Position = RoguelikeZone.Instance!.Transform.Position with { Y = 1.1f };
        _world.RunUntil(static () => TutorialManager.Instance!.IsActiveNow<RoguelikeTutorial_Perks>(), atMost: 5);
        Play(player, () => Lesson.IsShown(sentTo), sentTo);
        Begin("cannon"); // he has the gears for its door, which stayed shut
        _world.RunUntil(static () => TutorialManager.Instance!.IsActiveNow<CannonTutorial>(), atMost: 5);
    }

    /// <summary>As after a reset of his progress: the lesson took a weapon in hand that wasn't his, and its slot stayed empty.</summary>
    [Fact]
    public void Who_has_no_pistol_gets_it_for_its_first_skin()
    {
        var player = Arrive();
        var pistol = Inventory.Instance!.GetItemDataByItemID(7)!;
        Inventory.Instance.RemoveItem(pistol);
        Begin("skin");
        Play(player, static () => Lesson.IsShown("ShopSkinsButton"), "skins");
        Assert.Same(pistol, Inventory.Instance.GetItemByShortcutID(pistol.availableShortcut).OrNone()?.itemData);
    }

    /// <summary>He came along the counters: his key opened the workshop, again and again, and the lesson didn't let him go.</summary>
    [Fact]
    public void Who_looks_at_the_workshop_when_skins_are_explained_still_opens_the_arsenal()
    {
        var player = Arrive();
        Begin("skin");
        Play(player, static () => Lesson.IsShown("ShopButton"), "the way");
        var (body, bench) = (FP_Controller.Instance!.Transform, WorkshopTrigger.Instance!.Transform.Position);
        body.Position = Vector3.Lerp(body.Position, bench, 0.25f) with { Y = body.Position.Y };
        body.Rotation = Turn.Towards((bench - body.Position) with { Y = 0 });
        for (var time = 0; time < 2; time++)
        {
            _world.Run(1);
            Press(Key.E);
            _world.Run(1);
            Assert.True(WeaponShopWindow.Instance.Exists());
            WeaponShopWindow.Instance!.Close();
        }
    }

    /// <summary>He has bought one before he found the first skin.</summary>
    [Fact]
    public void Who_has_a_better_weapon_than_the_pistol_carries_it_after_the_lesson()
    {
        var player = Arrive();
        var better = Resources.Asset<WeaponItemData>("Micro_SMG")!;
        Inventory.Instance!.AddItem(better);
        RewardItemAsset.ApplyWeapon(better);
        Begin("skin");
        Play(player, static () => Lesson.IsShown("ShopButton"), "the way");
        Assert.Same(better, Inventory.Instance.GetItemByShortcutID(better.availableShortcut).OrNone()?.itemData);
        foreach (var button in (string[])["ShopSkinsButton", "CloseShopButton"])
        {
            Play(player, () => Lesson.IsShown(button), button);
            Assert.False(WeaponShopWindow.Instance!.selectedRoot.ActiveSelf); // he believed that he carried the pistol
        }
        Play(player, static () => Done.WeaponSkinTutorialCompleted && !TutorialManager.Instance!.IsAnyTutorialNow, "the end");
        _world.Run(1);
        Assert.Same(better, Inventory.Instance.GetItemByShortcutID(better.availableShortcut).OrNone()?.itemData);
    }

    /// <summary>The lesson had him take off the skin that he liked better.</summary>
    [Fact]
    public void Who_wears_a_skin_already_is_taught_nothing_about_them()
    {
        Arrive();
        PlayerDataManager.Data.Skins.SetWeaponSkinUsed(7, 2, true);
        Begin("skin");
        _world.Run(4);
        Assert.Equal((true, false), (GameGUIManager.Instance!.shopButton.view.isShowingNow, TutorialManager.Instance!.IsAnyTutorialNow));
    }

    /// <summary>He had to leave the arsenal and open it again to buy what he had come for.</summary>
    [Fact]
    public void Who_has_dressed_his_pistol_goes_on_shopping()
    {
        var player = Arrive();
        Begin("skin");
        Play(player, static () => Lesson.IsShown("CloseShopButton"), "the way out");
        var arsenal = WeaponShopWindow.Instance!;
        Assert.True(Pointer.Reaches(arsenal.showSkins.button.Rect));
        _world.Run(1);
        _world.Device.Press(Key.E);
        _world.Run(1);
        Assert.Equal(WeaponItemCategory.Main, ((WeaponItemData)arsenal.currentItems[0].currentItemData).category);
        Assert.True(arsenal.scrollGroup!.Interactable);
        Assert.False(TutorialManager.Instance!.IsAnyTutorialNow);
    }

    /// <summary>The counter remembers that he has forged a weapon, but he carries none of that kind.</summary>
    [Fact]
    public void The_lesson_at_the_counter_makes_what_it_needs_and_then_all_has_its_price()
    {
        var player = Arrive();
        PlayerLocalDataController.Instance.CounterLessonStage.Value = RoguelikeTutorial_MinibaseWeaponShop.Stage.Redeem;
        Begin("camp");
        Play(player, static () => Done.RoguelikeMinibaseTutorialCompleted, "the end");
        _world.Run(0.1f);
        Assert.NotEqual("0", MiniWeaponShopWindow.Instance!.weaponShufflePriceText.Content);
    }

    /// <summary>The words spoke of REFORGE, whose button has no sign of a gamepad, and A did nothing.</summary>
    [Fact]
    public void Who_learns_to_forge_with_a_gamepad_has_its_cursor_on_the_button()
    {
        var player = Arrive();
        Begin("camp");
        Play(player, static () => MiniWeaponShopWindow.Instance.Exists() && TutorialWindow.Instance.Exists(), "the counter");
        for (var press = 0; press < 2; press++)
        {
            _world.Run(1);
            Press(Key.PadA);
        }
        _world.Run(0.5f);
        Assert.Equal(RoguelikeTutorial_MinibaseWeaponShop.Stage.Reforging, TutorialManager.Instance!.GetCurrentStage<RoguelikeTutorial_MinibaseWeaponShop>());
    }

    /// <summary>Its cursor went back to REFORGE, where the lesson had begun: one press more took coins and other effects.</summary>
    [Fact]
    public void Who_learns_to_raise_a_weapon_with_a_gamepad_stays_on_that_button()
    {
        var player = Arrive();
        Begin("camp");
        Play(player, static () => Lesson.IsShown("ShuffleButton"), "the forge");
        _world.RunUntil(() =>
        {
            Press(Key.PadA);
            _world.Run(1);
            return TutorialManager.Instance!.GetCurrentStage<RoguelikeTutorial_MinibaseWeaponShop>() == RoguelikeTutorial_MinibaseWeaponShop.Stage.Upgrading;
        }, atMost: 20);
        var place = SceneInstance<PadCursor>.Get()!.cursor.Position;
        Assert.True(MiniWeaponShopWindow.Instance!.upgradeForRCoinButton.button.Rect.Contains(new Vector2(place.X, place.Y)), $"{place}");
    }

    /// <summary>The counter had chosen for him, and the effects that he liked best were gone.</summary>
    [Fact]
    public void Who_learns_to_forge_chooses_the_weapon_himself()
    {
        var player = Arrive();
        Begin("camp");
        Play(player, static () => Lesson.IsShown("ShuffleButton"), "the forge");
        var cards = MiniWeaponShopWindow.Instance!.currentItems.Cast<WeaponWithAttributeShopViewItem>();
        var given = cards.Single(static card => card.IsSelected).Weapon!;
        _world.Device.Press(Key.A);
        _world.Run(1);
        _world.Device.Release(Key.A);
        Play(player, static () => Lesson.IsShown("RedeemButton"), "its end");
        Assert.Empty(given.Ability.Data);
    }

    /// <summary>He had put the lesson off, and came for a perk right after his daily gift: board and page were locked for a minute, and nothing said why.
    /// Who had ended a run that waited found them locked until he came home again.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Who_comes_for_a_perk_is_taught_at_once(bool hasRunWaited)
    {
        _world.RunUntil(static () => CharacterKeys.AreHeard, atMost: 6);
        if (hasRunWaited)
            Preferences.Set("RoguelikeMission", "a place");
        else
            FreeMoment.NoteWord();
        Done.RoguelikePerksTutorialCompleted = false;
        PlayerLocalDataController.Instance.IsPerksTutorialOffered.Value = true;
        HubWelcome.Instance!.ShowWindows();
        _world.Run(5);
        Assert.False(TutorialManager.Instance!.IsActiveNow<RoguelikeTutorial_Perks>());
        Preferences.Delete("RoguelikeMission");
        _world.Player.Transform.Position = GameObject.FindFirst<RoguelikeZone>()!.Transform.Position;
        _world.Run(3);
        Assert.True(TutorialManager.Instance.IsActiveNow<RoguelikeTutorial_Perks>());
    }

    /// <summary>He wanted another one, and the list slid away with the only one that he could press.</summary>
    [Fact]
    public void The_first_perk_stays_before_who_tries_the_cross_of_his_gamepad()
    {
        var player = Arrive();
        Begin("perks");
        Play(player, static () => Lesson.IsShown("PumpingButton"), "the perk");
        _world.Run(1);
        foreach (var key in (Key[])[Key.PadDown, Key.PadDown, Key.PadUp, Key.PadA])
        {
            Assert.Equal(PadRole.Cursor, TutorialWindow.Role);
            Press(key);
            _world.Run(0.5f);
        }
        Assert.True(Lesson.IsShown("BuyButton"));
    }

    /// <summary>What the arrow of a hint hides of the window in which it points, while it knocks once. Keys and signs on buttons are no words.</summary>
    private List<string> CoveredWords()
    {
        var found = new List<string>();
        for (var frame = 0; frame < 0.75f * _world.Host.FrameRate; frame++)
        {
            _world.Host.Frame();
            if (TutorialWindow.Instance?.uiTutorialWindowController.arrowRect is { LocalScale.X: > 0 } pointer && pointer.GameObject.GetComponentBelow<Image>()?.Rect is { } arrow)
                found.AddRange(Words().Where(text => Covers(arrow, text)).Select(static text => text.Content));
        }
        return found;

        static IEnumerable<Text> Words() =>
            AbstractDialog.all.LastOrDefault(static window => window is not TutorialWindow)?.GetComponentsBelow<Text>().Where(static text => text.Content.Length > 3) ?? [];
    }

    private static bool Covers(RectTransform arrow, Text text)
    {
        var area = text.Rect.AreaIn(arrow);
        return !new Area(area.At(text.Inked.Low), area.At(text.Inked.High)).Within(new Area(arrow.LowerLeft, arrow.UpperRight)).IsEmpty;
    }

    /// <summary>Somebody who learns, at home and able to walk.</summary>
    private Newcomer Arrive()
    {
        _world.RunUntil(static () => CharacterKeys.AreHeard, atMost: 6);
        return new Newcomer(_world.Device, PilotSkill.Fair) { SkipsFilms = true, Surprise = 5 };
    }

    private void Press(Key key)
    {
        _world.Device.Press(key);
        _world.Run(0.1f);
        _world.Device.Release(key);
    }

    private void Begin(string lesson) => _world.Game.StartRoutine(Array.Find(Lesson.All, entry => entry.Name == lesson)!.Begin());

    private void Play(Newcomer player, Func<bool> test, string awaited)
    {
        for (var frame = 0; !test(); frame++)
        {
            Assert.True(frame < LongestStep * _world.Host.FrameRate, $"He never sees {awaited}. Open: {string.Join(", ", AbstractDialog.all.Select(static window => window.windowTag))}");
            player.Act();
            _world.Host.Frame();
        }
    }
}
