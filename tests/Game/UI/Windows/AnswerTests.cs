using Engine.Content;
using Engine.Input;
using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Tests.UI.Windows;

/// <summary>The end of a fight, answered by one device alone.</summary>
public sealed class AnswerTests : IDisposable
{
    private readonly Host _host = new(new HostOptions { IsHeadless = true, IsStepped = true, Width = 1920, Height = 1080, ContentRoots = [GameContent.Folder] });
    private readonly InputSource _device;

    public AnswerTests()
    {
        _device = _host.System<InputSystem>().CreateSource();
        _host.Scenes.Load("WindowStage");
        _host.Run(0.1f);
        new GameObject("home").Copy().AddComponent<PlayerSpawnPoint>().levelIndex = LocationManager.Instance!.GetLocationContainer(0)!.spawnPointId;
    }

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.PadA)]
    [InlineData(Key.MouseLeft)]
    public void Every_device_can_refuse_to_give_up_save_the_loot_and_claim_it(Key yes)
    {
        var death = Open<DeathWindow>();
        if (yes != Key.MouseLeft)
            Press(yes, death.saveButton); // who was still fighting hasn't decided anything
        Assert.Equal(3, PlayerDataManager.Data.Portals);

        _host.Run(1.5f);
        Decline(yes, death.closeButton);
        Assert.True(death.popupWindow.window.ActiveSelf);
        Decline(yes, death.popupWindow.noButton);
        Assert.False(death.popupWindow.window.ActiveSelf);
        Press(yes, death.saveButton);
        Assert.Equal(2, PlayerDataManager.Data.Portals);
        Assert.False(death.Exists());

        var result = Open<ResultWindow>();
        _host.Run(0.7f);
        UIManager.ListWindow("", "", []);
        _host.Run(0.5f);
        UIManager.CloseWindow("ListWindow");
        _host.Run(0.6f); // he has looked at the numbers and is back
        Press(yes, result.claimButton);
        Assert.False(result.Exists());
    }

    /// <summary>Without a portal there is no question: the key that had closed the bank gave up all that he had found, half a second later.</summary>
    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.PadA)]
    public void Who_closes_the_bank_by_a_double_press_gives_up_nothing(Key yes)
    {
        var death = Open<DeathWindow>();
        PlayerDataManager.Data.Portals = 0;
        _host.Run(2);
        var bank = UIManager.BankWindow()!;
        _host.Run(1);
        Decline(yes, bank.escButton);
        _host.Run(0.4f);
        Decline(yes, death.closeButton);
        Assert.Equal((false, true), (bank.Exists(), death.Exists()));
        _host.Run(0.5f);
        Decline(yes, death.closeButton);
        Assert.False(death.Exists());
    }

    [Fact]
    public void A_key_of_its_own_is_heard_soon_after_what_lay_over_the_window()
    {
        var shop = Open<FastShopWindow>();
        Press(Key.B, shop.closeButton); // was meant for what stands in the room
        Assert.True(shop.Exists());
        _host.Run(1);
        UIManager.ListWindow("", "", []);
        _host.Run(0.5f);
        UIManager.CloseWindow("ListWindow");
        _host.Run(0.1f);
        Press(Key.B, shop.closeButton);
        Assert.False(shop.Exists());
    }

    /// <summary>Once the gifts were taken, the cursor of a gamepad began on what costs 150.</summary>
    [Fact]
    public void Haste_buys_nothing_in_the_quick_shop()
    {
        Tap(Key.PadA); // he has a gamepad
        for (var visit = 0; visit < 3; visit++)
        {
            var shop = Open<FastShopWindow>();
            var money = PlayerDataManager.Data.Money;
            _host.Run(0.5f);
            _device.Press(Key.PadA);
            _host.Run(0.1f);
            _device.Release(Key.PadA);
            _host.Run(0.1f);
            Assert.Equal((visit == 0 ? 300 : 0, visit < 2), (PlayerDataManager.Data.Money - money, shop.Exists()));
            shop.OrNone()?.Close();
        }
    }

    /// <summary>The frame that builds a window can take longer than its buttons have to come to their places: the cursor stayed in the middle.</summary>
    [Fact]
    public void After_a_long_frame_the_cursor_begins_on_a_button_too()
    {
        Tap(Key.PadA); // he has a gamepad
        var shop = Open<FastShopWindow>();
        _host.Frame();
        _host.Frame(0.4f);
        _host.Run(0.5f);
        Assert.Contains(shop.GetComponentsBelow<Button>(), static button => button.Rect.Contains(Place()));
    }

    [Theory]
    [InlineData(Key.E, Key.Q)]
    [InlineData(Key.PadRightShoulder, Key.PadLeftShoulder)]
    public void Keys_and_gamepad_turn_from_one_weapon_kit_to_the_next(Key next, Key previous)
    {
        var kits = Open<WeaponKitsOfferWindow>();
        Press(next, kits.closeButton); // was meant for what stands in the room
        var sign = kits.GetComponentsBelow<KeyLight>().Find(static light => light.hint.control == "nextTab")!;
        Assert.False(sign.IsLit);
        _host.Run(1);
        Assert.True(sign.IsLit);
        var seen = new List<int> { kits.tabs.targetId };
        foreach (var key in (ReadOnlySpan<Key>)[previous, next, next, previous])
        {
            Press(key, kits.closeButton);
            seen.Add(kits.tabs.targetId);
        }
        Assert.Equal([0, 0, 1, 2, 1], seen);
        Assert.Contains("CAPTAIN", kits.offerText.Content);
    }

    /// <summary>With a gamepad one got to the other page by the pointer alone.</summary>
    [Theory]
    [InlineData(Key.E, Key.Q, Key.D)]
    [InlineData(Key.PadRightShoulder, Key.PadLeftShoulder, Key.PadRightTrigger)]
    public void Pages_that_have_tabs_of_their_own_are_turned_by_other_keys(Key next, Key previous, Key nextInner)
    {
        var plans = Open<ShopUpgradeWindow>();
        plans.OnUpgradeCategorySelected((int)UpgradeCategoryType.ZoneBase);
        var seen = new List<(UpgradeCategoryType, int)>();
        foreach (var key in (ReadOnlySpan<Key>)[nextInner, next, nextInner, previous])
        {
            _host.Run(1);
            Press(key, plans.escButton!);
            seen.Add(((UpgradeCategoryType)plans.upgradeCategoryManager.targetId, plans.GetComponentBelow<WindowKeys>()!.innerTabs.targetId));
        }
        Assert.Equal([(UpgradeCategoryType.ZoneBase, 1), (UpgradeCategoryType.Shops, 0), (UpgradeCategoryType.Shops, 1), (UpgradeCategoryType.ZoneBase, 1)], seen);
    }

    /// <summary>Or who points at a button sells, reforges and upgrades the neighbour of what he has chosen.</summary>
    [Fact]
    public void The_stick_that_moves_a_cursor_leaves_the_cards_alone()
    {
        var counter = Open<MiniWeaponShopWindow>();
        _host.Run(1);
        _device.Lean(PadAxis.LeftStickX, 1);
        _host.Run(0.3f);
        _device.Lean(PadAxis.LeftStickX, 0);
        _host.Run(0.5f);
        Assert.Equal((true, false), (PadCursor.IsShown, counter.scrollRectSnap.CanStep(-1)));
        Assert.True(SceneInstance<PadCursor>.Get()!.cursor.Position.X > Screen.Width * 0.6f);
        Press(Key.PadRight, counter.closeButton);
        _host.Run(0.5f);
        Assert.True(counter.scrollRectSnap.CanStep(-1));

        counter.Close(); // the main menu, say, has a button for everything, and A would press nothing there
        _host.Run(0.1f);
        Assert.False(PadCursor.IsShown);
    }

    [Fact]
    public void A_thumb_that_trembles_half_way_turns_one_card()
    {
        var row = Open<WeaponShopWindow>().GetComponentBelow<ScrollRectSnap>()!;
        var card = 0;
        row.onSelectionFocused.Add((id, _) => card = id);
        _host.Run(1);
        for (var i = 0; i < 12; i++)
        {
            _device.Lean(PadAxis.LeftStickX, i % 2 == 0 ? 0.6f : 0.56f);
            _host.Run(0.03f);
        }
        _device.Lean(PadAxis.LeftStickX, 0);
        _host.Run(1);
        Assert.Equal(1, card);
    }

    /// <summary>It did nothing there but turn the cards, and no sign told of the stick that reached the buttons.</summary>
    [Fact]
    public void The_cross_leads_from_the_cards_to_the_buttons_and_back()
    {
        var counter = Open<MiniWeaponShopWindow>();
        var forge = counter.shuffleForRCoinButton.button.Rect;
        Tap(Key.PadRightStick); // he has a gamepad
        Tap(Key.PadDown);
        Tap(Key.PadLeft);
        Assert.True(forge.Contains(Place()));
        Tap(Key.PadLeft);
        Assert.True(forge.Contains(Place()));
        Assert.False(counter.scrollRectSnap.CanStep(-1));
        Tap(Key.PadUp);
        Tap(Key.PadRight);
        Assert.True(counter.scrollRectSnap.CanStep(-1));

        Tap(Key.PadDown);
        Tap(Key.PadRightShoulder);
        counter.ShowSample(); // the cards of the other page
        Tap(Key.PadRight);
        Assert.True(counter.scrollRectSnap.CanStep(-1));
    }

    /// <summary>Who took up his gamepad before an open window pressed what he had never pointed at: in the settings a list, here what he would buy.</summary>
    [Fact]
    public void The_press_that_brings_a_cursor_does_nothing_else()
    {
        Open<FastShopWindow>();
        var money = PlayerDataManager.Data.Money;
        _host.Run(1);
        Tap(Key.PadA);
        Assert.Equal((true, money), (PadCursor.IsShown, PlayerDataManager.Data.Money));
        Tap(Key.PadA);
        Assert.NotEqual(money, PlayerDataManager.Data.Money);
    }

    /// <summary>Or A wouldn't start a run, as its button says, for who comes back from buying a perk.</summary>
    [Fact]
    public void Another_page_puts_the_cursor_away()
    {
        var hall = Open<RoguelikeModeWindow>();
        _host.Run(1);
        PushStick();
        PushStick();
        Assert.True(PadCursor.IsShown);
        Press(Key.PadRightShoulder, hall.closeButton);
        Assert.False(PadCursor.IsShown);
    }

    /// <summary>It slid away under the cursor, and the next press met the wall behind it.</summary>
    [Fact]
    public void One_button_opens_a_drawer_and_closes_it()
    {
        var drawer = Open<RoguelikeModeWindow>().startMenu!.GetComponentBelow<SlidePanelView>()!;
        _host.Run(1);
        for (var steps = 0; steps < 3; steps++)
            Press(Key.PadRight, drawer.clickButton);
        foreach (var isOpen in new[] { true, false, true })
        {
            Press(Key.PadA, drawer.clickButton);
            _host.Run(1);
            Assert.Equal(isOpen, drawer.isOpen);
        }
    }

    /// <summary>Who touches the gamepad reads its buttons first. Then A clicks, and nothing else would tell him how to leave.</summary>
    [Fact]
    public void Beside_a_cursor_the_only_answer_names_the_button_that_leaves()
    {
        var pause = Open<SkillsRoguelikeWindow>();
        var sign = pause.escButton!.GetComponentBelow<KeyHint>()!.GetComponentBelow<Text>()!;
        _host.Run(1);
        PushStick();
        Assert.Equal("A", sign.Content);
        PushStick();
        Assert.Equal("B", sign.Content);
    }

    /// <summary>Or who hurries through his rewards, where a pack follows by itself, pays with all his practice dollars.</summary>
    [Fact]
    public void The_question_of_the_store_is_read_before_it_is_answered()
    {
        var pack = Open<StarterPackOfferWindow>();
        _host.RunUntil(static () => IAPManager.IsSelling, atMost: 10);
        _host.Run(1);
        for (var press = 0; press < 5; press++)
        {
            Press(Key.Enter, pack.buyButton);
            _host.Run(0.4f);
        }
        Assert.True(UIManager.IsActiveWindow("PracticeStoreWindow"));
        _host.Run(0.6f);
        Press(Key.Enter, pack.buyButton);
        Assert.False(UIManager.IsActiveWindow("PracticeStoreWindow"));
    }

    /// <summary>Three cells of the pass have a list, and only one can be meant.</summary>
    [Fact]
    public void A_gamepad_lists_what_a_cell_of_the_pass_holds()
    {
        var pass = Open<BattlePassMainWindow>();
        _host.Run(1);
        Press(Key.PadX, pass.closeButton);
        Assert.Single(AbstractDialog.all.OfType<OfferInfoWindow>());
    }

    [Fact]
    public void Any_cell_of_a_pack_lists_all_that_is_in_it()
    {
        foreach (var open in (Func<AbstractPackOfferWindow>[])[Open<StarterPackOfferWindow>, Open<WeaponKitsOfferWindow>, Open<WeaponSkinPackOfferWindow>, Open<SuperPackOfferWindow>])
        {
            var pack = open();
            _host.Run(1);
            Press(Key.MouseLeft, pack.offerItemViews.Last().button);
            Assert.Single(AbstractDialog.all.OfType<OfferInfoWindow>()).Close();
            pack.Close();
            _host.Run(0.1f);
        }
    }

    /// <summary>The second press was meant for the window that has just gone.</summary>
    [Fact]
    public void Who_presses_twice_answers_one_window()
    {
        var reward = Open<RewardWindow>();
        var word = UIManager.OneButtonDialog("", "", "OK", singleWindow: false)!;
        _host.Run(2);
        Press(Key.Enter, word.button);
        Press(Key.Enter, reward.claimButton);
        Assert.Equal((false, true), (word.Exists(), reward.Exists()));
        _host.Run(1);
        Press(Key.Enter, reward.claimButton);
        Assert.False(reward.Exists());
    }

    /// <summary>At home Enter leads to the next level, and these windows open there by themselves.</summary>
    [Fact]
    public void Who_wanted_to_play_has_started_no_film()
    {
        foreach (var name in (ReadOnlySpan<string>)["LevelOfferWindow", "MoneyOfferWindow", "MedkitOfferWindow", "GrenadeOfferWindow", "PortalOfferWindow"])
        {
            var offer = UIManager.Instance.LoadWindow("UI/" + name)!;
            offer.ShowSample();
            var (film, presses) = (offer.GetComponentBelow<RemoteConfigButtonItem>()!.button, 0);
            film.Clicked.Add(() => presses++);
            Press(Key.Enter, film);
            Assert.Equal((name, 0), (name, presses));
            _host.Run(0.3f);
            Press(Key.Enter, film);
            Assert.Equal((name, 1), (name, presses));
            Component.Destroy(offer.GameObject);
            _host.Run(0.1f);
        }
    }

    [Fact]
    public void Who_leaves_the_question_for_a_rating_may_be_asked_again()
    {
        var question = Open<RateUsWindow>();
        _host.Run(1);
        UIManager.PressBack();
        _host.Run(0.1f);
        Assert.Equal((false, false), (question.Exists(), PlayerLocalDataController.Instance.IsAppRated.Value));
    }

    /// <summary>At home Enter leads to the next level, and both windows open there by themselves.</summary>
    [Fact]
    public void Who_wanted_to_play_has_neither_rated_the_game_nor_written_to_anybody()
    {
        var question = Open<RateUsWindow>();
        Press(Key.Enter, question.yesButton);
        Press(Key.Enter, question.rateButton);
        Assert.Equal((true, true), (question.Exists(), question.block1Root.ActiveSelf));
        question.noButton.Click();
        _host.Run(0.1f);

        var letter = Open<FeedbackWindow>();
        Press(Key.Enter, letter.emailButton);
        Assert.True(letter.Exists());
    }

    /// <summary>Nobody waits with them for the second page.</summary>
    [Fact]
    public void The_stars_beside_the_question_can_be_pressed_and_stay_as_they_were_chosen()
    {
        var question = Open<RateUsWindow>();
        _host.Run(1);
        question.starsBlock.stars[2].button.Click();
        question.yesButton.Click();
        _host.Run(0.1f);
        Assert.Equal(3, question.starsBlock.stars.Count(static star => star.starImage is { Enabled: true, GameObject.IsActive: true }));
    }

    /// <summary>It stayed where the first answer had been, and A pressed nothing.</summary>
    [Fact]
    public void The_cursor_goes_to_the_answer_of_the_next_page_which_a_second_press_in_haste_leaves_alone()
    {
        var question = Open<RateUsWindow>();
        _host.Run(1);
        foreach (var key in (ReadOnlySpan<Key>)[Key.PadLeft, Key.PadA, Key.PadA])
            Press(key, question.yesButton);
        Assert.Equal((true, true), (PadCursor.IsShown, question.Exists() && question.block2Root.ActiveSelf));
        _host.Run(0.3f);
        Press(Key.PadA, question.rateButton);
        Assert.False(question.Exists());
    }

    /// <summary>It stood on the sign that told which button closes the page.</summary>
    [Fact]
    public void The_cursor_leaves_a_page_alone_that_can_only_be_closed()
    {
        var page = Open<KeysWindow>();
        _host.Run(0.5f);
        Press(Key.PadDown, page.escButton!);
        _host.Run(0.5f);
        Assert.False(PadCursor.IsShown);
        Press(Key.PadB, page.escButton!);
        Assert.False(page.Exists());

        var list = UIManager.ListWindow("", "", [.. Enumerable.Range(0, 20).Select(static _ => new ItemFromList())])!;
        _host.Run(0.5f);
        var rows = list.GetComponentBelow<Scroll>()!;
        for (var presses = 0; presses < 3; presses++)
        {
            var before = rows.Place;
            Press(Key.PadDown, list.escButton!);
            _host.Run(0.5f);
            Assert.Equal((false, true), (PadCursor.IsShown, rows.Place != before));
        }
    }

    /// <summary>A few go on with their show first, and the result of a contest goes when its prize is taken.</summary>
    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.PadB)]
    public void One_key_leads_out_of_every_window_that_has_a_button_for_it(Key no)
    {
        var locked = new List<string>();
        foreach (var name in Directory.GetFiles(Path.Combine(GameContent.Folder, "windows"), "*.xml").Select(Path.GetFileNameWithoutExtension).Except(["styles", "words"]))
        {
            var window = UIManager.Instance.LoadWindow("UI/" + name)!;
            window.ShowSample();
            _host.Run(1);
            for (var presses = 0; presses < 15 && window.Exists() && window.escButton.Exists(); presses++)
            {
                if (no == Key.Escape)
                    UIManager.PressBack(); // who listens for Esc stands in the menu and in the game
                else
                    Press(no, window.escButton);
                _host.Run(1);
                (UIManager.Topmost as RewardWindow)?.OnBackClick!();
            }
            if (window.Exists() && window.escButton.Exists())
                locked.Add(name!);
            foreach (var left in AbstractDialog.all.ToArray())
                Component.Destroy(left.GameObject);
            _host.Run(0.05f);
        }
        Assert.Equal("", string.Join(' ', locked));
    }

    /// <summary>Esc and the key for what lies at hand are heard by menu and game, and cards have no click.</summary>
    [Theory]
    [InlineData(Key.F9)]
    [InlineData(Key.PadRightStick)]
    public void Whatever_key_stands_on_a_button_presses_it(Key unused)
    {
        string[] heardElsewhere = ["action", "previousCard", "nextCard", .. unused == Key.F9 ? ["decline"] : (string[])[]];
        var silent = new List<string>();
        foreach (var name in Directory.GetFiles(Path.Combine(GameContent.Folder, "windows"), "*.xml").Select(Path.GetFileNameWithoutExtension).Except(["styles", "words"]))
        {
            Tap(unused); // tells which device he holds
            var window = UIManager.Instance.LoadWindow("UI/" + name)!;
            window.ShowSample();
            _host.Run(3);
            foreach (var sign in window.OrNone()?.GetComponentsBelow<KeyHint>().Where(sign => !heardElsewhere.Contains(sign.control)) ?? [])
            {
                if (sign.GetComponentBelow<Text>() is not { Content.Length: > 0 } label || sign.GetComponentAbove<Button>() is not { IsUsable: true } button || !Pointer.Reaches(button.Rect))
                    continue;
                var isPressed = false;
                button.Clicked.RemoveAll();
                button.Clicked.Add(() => isPressed = true);
                Tap(Enum.GetValues<Key>().First(key => key.ToString().StartsWith("Pad", StringComparison.Ordinal) == (unused != Key.F9) && Keys.Label(key) == label.Content));
                if (!isPressed)
                    silent.Add($"{name}: {label.Content} on {button.Name}");
            }
            foreach (var left in AbstractDialog.all.ToArray())
                Component.Destroy(left.GameObject);
            _host.Run(0.05f);
        }
        Assert.True(silent.Count == 0, string.Join('\n', silent));
    }

    /// <summary>A button that looked ready did nothing for up to a second.</summary>
    [Fact]
    public void A_sign_is_faint_until_its_key_is_heard()
    {
        var wrong = new List<string>();
        var faint = 0;
        foreach (var name in Directory.GetFiles(Path.Combine(GameContent.Folder, "windows"), "*.xml").Select(Path.GetFileNameWithoutExtension).Except(["styles", "words"]))
        {
            var window = UIManager.Instance.LoadWindow("UI/" + name)!;
            window.ShowSample();
            _host.Run(0.05f);
            if (window.escButton.OrNone()?.GetComponentBelow<KeyLight>() is { hint.control: "decline" } exit)
            {
                var isLeft = false;
                window.escButton!.Clicked.RemoveAll();
                window.escButton.Clicked.Add(() => isLeft = true);
                UIManager.PressBack();
                if (isLeft != exit.IsLit)
                    wrong.Add($"{name}: the sign was {(exit.IsLit ? "lit, and Esc did nothing" : "faint, and Esc pressed")}");
            }
            if (WindowKeys.Listening is { patience: > 0, ConfirmInView: { IsUsable: true } button } && button.GetComponentBelow<KeyLight>() is { } sign)
            {
                var presses = 0;
                button.Clicked.RemoveAll();
                button.Clicked.Add(() => presses++);
                var early = sign.IsLit ? 1 : 0;
                faint += 1 - early;
                Tap(Key.Enter);
                if (presses != early)
                    wrong.Add($"{name}: the sign was {(early == 1 ? "lit, and Enter did nothing" : "faint, and Enter pressed")}");
                for (var wait = 0; wait < 60 && !sign.IsLit; wait++)
                    _host.Run(0.05f);
                Tap(Key.Enter);
                if (presses != early + 1 && sign.GameObject.IsActive) // the wheel's sample spins by itself
                    wrong.Add($"{name}: Enter did nothing when its sign was lit");
            }
            foreach (var left in AbstractDialog.all.ToArray())
                Component.Destroy(left.GameObject);
            _host.Run(0.05f);
        }
        Assert.True(wrong.Count == 0 && faint > 20, $"{faint} faint\n{string.Join('\n', wrong)}");
    }

    private static T Open<T>() where T : AbstractDialog
    {
        var window = Resources.Prefab("UI/" + typeof(T).Name)!.Copy(UIManager.Instance.CanvasTransform).GetComponent<T>()!;
        window.OnBackClick = () => Component.Destroy(window.GameObject);
        window.ShowSample();
        return window;
    }

    private void Decline(Key yes, Button button)
    {
        if (yes == Key.Enter)
            UIManager.PressBack(); // who listens for Esc stands in the menu and in the game
        else
            Press(yes == Key.PadA ? Key.PadB : yes, button);
        _host.Run(0.1f);
    }

    private static Vector2 Place() => SceneInstance<PadCursor>.Get()!.cursor.Position is var tip ? new Vector2(tip.X, tip.Y) : default;

    private void Tap(Key key)
    {
        _device.Press(key);
        _host.Run(0.1f);
        _device.Release(key);
        _host.Run(0.4f);
    }

    private void PushStick()
    {
        _device.Lean(PadAxis.LeftStickX, 1);
        _host.Run(0.3f);
        _device.Lean(PadAxis.LeftStickX, 0);
        _host.Run(0.1f);
    }

    private void Press(Key key, Button button)
    {
        if (key == Key.MouseLeft)
        {
            var corners = button.Rect.GetWorldCorners();
            _device.PlaceMouse(new Vector2(corners[0].X + corners[2].X, corners[0].Y + corners[2].Y) / 2);
        }
        _host.Run(0.05f);
        _device.Press(key);
        _host.Run(0.05f);
        _device.Release(key);
        _host.Run(0.1f);
    }
}
