using Engine.Content;
using Engine.Input;
using Engine.Interface;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;
using Korvath.Storage;

namespace Tests.UI.Hud;

public sealed class HudTests : HudFixture
{
    [Fact]
    public void Half_a_hud_does_whatever_it_can()
    {
        var hud = new GameObject("hud").Copy().AddComponent<GameGUIManager>();
        var inventory = hud.inventory = new GameObject("inventory").Copy().AddComponent<CanvasGroupView>();
        Run(10);
        foreach (var (operation, shows) in new (Action, bool)[]
        {
            (hud.ShowHUD, true), (hud.HideHUD, false), (hud.ShowInventory, true), (() => hud.HideGUI(true), false), (hud.ShowHUDRoguelikeZone, true),
            (hud.HideHUDRoguelikeZone, true), (hud.ShowGUI, true), (hud.HideAllShopButtons, true), (hud.ShowHPBoss, true), (hud.HideHPBoss, true),
            (hud.ShowMoney, true), (hud.HideMoney, true), (hud.UpdateRace, true), (hud.UpdateShops, true), (() => hud.ShowAmmo(1, 2, false), true),
        })
        {
            operation();
            Assert.Equal(shows, inventory.isShowingNow);
        }
    }

    [Fact]
    public void Whoever_closes_the_last_window_has_his_controls_again()
    {
        Show("""<use prefab="ui/hud"/>""");
        var hud = GameGUIManager.Instance!;
        hud.ShowGUI();
        hud.OpenWindow(UIManager.KeysWindow);
        UIManager.NoInternetAlert();
        foreach (var expected in (ReadOnlySpan<bool>)[false, false, true])
        {
            Run(20);
            Assert.Equal(expected, hud.playerControls.isShowingNow);
            UIManager.PressBack();
        }
    }

    /// <summary>At the thumb's place it hid whoever came through the doorway.</summary>
    [Fact]
    public void The_button_for_nails_lies_with_the_other_actions_until_a_finger_plays()
    {
        Show("""<use prefab="ui/hud"/>""");
        var nails = GameObject.Find("nailButton")!.Rect;
        var device = Host.System<InputSystem>().CreateSource();
        device.MoveMouse(Vector2.One);
        Run(2);
        Assert.Equal(new Vector2(0, 265), nails.AnchoredPosition);
        device.Touch(1, new Vector2(200, 200));
        Run(2);
        Assert.Equal(ControlLayout.Find(5).anchoredPosition, nails.AnchoredPosition);
    }

    /// <summary>A left-handed player opened the quick shop with his thumb on the stick, and halted his run where he wanted to aim.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nothing_lies_on_what_either_hand_fights_with(bool isLeftHanded)
    {
        var store = PlayerLocalDataController.Instance!;
        store.IsLeftHandControls.Value = isLeftHanded;
        foreach (var button in Resources.Asset<GameSettingsData>("GameSettings")!.controlButtonsDefaults)
        {
            var place = isLeftHanded ? button.leftHandParams : button.rightHandParams;
            store.SetButtonPosition(button.buttonId, place.anchoredPosition);
            store.SetButtonSize(button.buttonId, place.size);
        }
        Resources.Prefab("ui/hud")!.Copy();
        Host.System<InputSystem>().CreateSource().Touch(1, new Vector2(960, 700));
        Run(2);
        var hud = GameGUIManager.Instance!;
        foreach (var other in new[] { hud.skillsButtonView!.Rect, hud.ammoView!.fastShopButton!.Rect })
            AssertFreeOfThumbs(other);

        // The hand that led to the gun shop lay under the red button, and what was behind him under his thumb.
        var goal = new GameObject("goal").Copy();
        var eye = new GameObject("eye") { Tag = "MainCamera" }.Copy();
        eye.AddComponent<Camera>();
        OffScreenIndicator.Instance!.AddIndicator(goal.Transform, 0);
        for (var turn = 0; turn < 360; turn += 15)
        {
            goal.Transform.Position = Vector3.Transform(new Vector3(0, -0.5f, 9), Turn.About(Vector3.UnitY, turn));
            Run(1);
            AssertFreeOfThumbs(hud.GetComponentBelow<OffScreenMark>()!.Rect);
        }
    }

    private static void AssertFreeOfThumbs(RectTransform other)
    {
        RectTransform[] thumbs = [FP_Joystick.Instance!.joystickBase, .. GameGUIManager.Instance!.GetComponentsBelow<FP_Button>(withHidden: true).Where(static button => button.buttonId is 1 or 2 or 3 or 4 or 6).Select(static button => button.Rect)];
        Assert.All(thumbs, thumb => Assert.True(Vector3.Distance(Middle(thumb), Middle(other)) > (thumb.Width + other.Width) / 2, $"{other.GameObject.Name} {Middle(other)} {other.Width} lies on {thumb.GameObject.Name} {Middle(thumb)} {thumb.Width}"));

        static Vector3 Middle(RectTransform rect) => (rect.GetWorldCorners()[0] + rect.GetWorldCorners()[2]) / 2;
    }

    /// <summary>In a run the cursor came in the middle of the fight, though the sign on this button had called it, and its click did nothing.</summary>
    [Fact]
    public void A_gamepads_cursor_comes_to_the_button_that_needs_it()
    {
        Show("""<use prefab="ui/hud"/>""");
        var pause = GameGUIManager.Instance!.skillsButtonView!;
        Run(2);
        pause.Show();
        var device = Host.System<InputSystem>().CreateSource();
        foreach (var (key, called) in new[] { (Key.PadX, pause.click), (Key.X, null) })
        {
            device.Press(key);
            Run(2);
            device.Release(key);
            Run(2);
            Assert.Equal(called, KeyHint.FindCaller());
        }
    }

    /// <summary>View and A stood under both plus buttons of the hub, and pressed the first one. A mouse reaches both.</summary>
    [Theory]
    [InlineData(Key.PadX, false)]
    [InlineData(Key.X, true)]
    public void Only_the_button_to_which_the_cursor_comes_tells_how_to_press_it(Key used, bool bothTell)
    {
        var row = Show("""<row at="center" gap="60"><use prefab="ui/plus"/><use prefab="ui/plus"/></row>""");
        var first = row.GetComponentsBelow<Button>()[0].GameObject;
        first.SetActive(false); // as in the window of the car
        Run(2);
        first.SetActive(true);
        var device = Host.System<InputSystem>().CreateSource();
        device.Press(used);
        Run(2);
        device.Release(used);
        Run(30);
        Assert.Equal([true, bothTell], row.GetComponentsBelow<KeyHint>().Select(static hint => hint.GetComponentBelow<Text>()!.Content.Length > 0));
    }

    /// <summary>A stood under both, and pressed the one under the cursor.</summary>
    [Fact]
    public void A_gamepads_cursor_takes_its_sign_along()
    {
        var row = Show("""<row at="center" gap="60"><use prefab="ui/plus"/><use prefab="ui/plus"/></row>""");
        Resources.Prefab("ui/pad_cursor")!.Copy();
        var device = Host.System<InputSystem>().CreateSource();
        device.Press(Key.PadX);
        Run(2);
        device.Lean(PadAxis.LeftStickY, 0.3f);
        Run(2);
        device.Lean(PadAxis.LeftStickY, 0);
        foreach (var (step, place) in new[] { (Key.PadLeft, 0), (Key.PadRight, 1) })
        {
            device.Press(step);
            Run(2);
            device.Release(step);
            Run(2);
            Assert.Equal([place == 0, place == 1], row.GetComponentsBelow<KeyHint>().Select(static hint => hint.GetComponentBelow<Text>()!.Content.Length > 0));
        }
    }

    /// <summary>At the car's window the sign of the last balance ran out of the picture, and with some gamepads took its end along.</summary>
    [Fact]
    public void The_last_balance_tells_inside_the_picture_how_to_press_its_button()
    {
        Show("""<include part="hud/purse"/>""");
        Run(2);
        var button = PortalsCountView.Instance!.shopButton!.GameObject;
        button.SetActive(true);
        var sign = button.GetComponentBelow<KeyHint>()!;
        sign.GetComponentBelow<Text>()!.Content = "CREATE → A";
        Run(2);
        Assert.InRange(sign.GetComponent<Image>()!.Rect.GetWorldCorners()[2].X, 0, 1920);
    }

    /// <summary>It told who held a knife how to aim.</summary>
    [Fact]
    public void The_signs_for_keys_tell_only_what_the_weapon_in_hand_can_do()
    {
        Show("""<use prefab="ui/hud"/>""");
        var sign = GameObject.Find("zoomSign")!.GetComponent<AlphaGroup>()!;
        foreach (var canAim in (ReadOnlySpan<bool>)[true, false, true])
        {
            GameGUIManager.Instance!.showZoomButton = canAim;
            GameGUIManager.Instance.ShowGUI();
            Run(20);
            Assert.Equal(canAim, sign.Alpha > 0);
        }
    }

    /// <summary>Their keys went, and the pictures of what they do stayed behind.</summary>
    [Fact]
    public void The_signs_for_keys_go_while_a_hint_holds_the_keys_back()
    {
        Show("""<use prefab="ui/hud"/>""");
        var hud = GameGUIManager.Instance!;
        hud.ShowGUI();
        var sign = GameObject.Find("jumpSign")!.GetComponent<AlphaGroup>()!;
        Run(20);
        Assert.True(sign.Alpha > 0);
        var hint = new TutorialWindow.TutorialWindowParams { targetElement = GameObject.Find("slot1")!.Rect, useArrow = true };
        hud.ShowTutorialWindow(hint, hideGUI: false, delaySeconds: 0);
        Run(40);
        Assert.Equal(0, sign.Alpha);
    }

    [Fact]
    public void Nobody_speaks_over_the_settings()
    {
        Show("""<use prefab="ui/hud"/>""");
        var hud = GameGUIManager.Instance!;
        hud.ShowTutorialWindow(new() { useBubbleWindow = true, message = "More gears!" }, hideGUI: true, delaySeconds: 0.5f);
        UIManager.SettingsWindow();
        Run(60);
        Assert.False(UIManager.IsActiveWindow("TutorialWindow"));
        hud.CloseSettingsWindow();
        Run(60);
        Assert.True(UIManager.IsActiveWindow("TutorialWindow"));
    }

    /// <summary>They stood there until the first change of weapons, and never came back. Who uses keys alone fires himself, too.</summary>
    [Theory]
    [InlineData(true, Key.PadA, false)]
    [InlineData(true, Key.W, true)]
    [InlineData(false, Key.PadA, true)]
    public void Fire_buttons_show_from_the_start_only_if_the_weapon_needs_them(bool isAutomatic, Key used, bool isShown)
    {
        PlayerLocalDataController.Instance!.autoshoot.Value = isAutomatic;
        Host.System<InputSystem>().CreateSource().Press(used);
        Show("""<use prefab="ui/hud"/>""");
        Run(20);
        Assert.Equal(isShown, GameGUIManager.Instance!.shotButton.button!.IsUsable);
    }

    [Theory]
    [InlineData(9999, 5, false, "∞", false)]
    [InlineData(30, 9999, false, "30/∞", false)]
    [InlineData(9, 0, false, "9/0", true)]
    [InlineData(10, 0, false, "10/0", false)]
    [InlineData(0, 1, false, "0/1", false)]
    [InlineData(0, 0, true, "--", false)]
    public void Ammunition_warns_when_it_ends(int inMagazine, int inPack, bool isMelee, string text, bool isLow)
    {
        Show("""<include part="hud/weapon"/>""");
        var view = AmmoCountView.Instance!;
        view.UpdateView(inMagazine, inPack, isMelee);
        Assert.Equal(text, view.ammoText.Content);
        Assert.Equal(isLow ? view.lowAmmoColor : view.normalAmmoColor, view.ammoText.Colour);
    }

    [Fact]
    public void The_battle_panel_shows_one_objective_and_pushes_the_messages_down()
    {
        Show("""<include part="hud/battle"/>""");
        var panel = GameObject.FindFirst<BattleParamsView>()!;
        Assert.Equal(MessagesPosition.Top, AbstractView.lowestPosition);
        panel.Show();
        Assert.Equal(MessagesPosition.UnderTimer, AbstractView.lowestPosition);
        panel.UpdateMainView(BattleObjectiveType.Timer, 125);
        Assert.Equal("02:05", ShownObjective());
        panel.UpdateMainView(BattleObjectiveType.ZombieKills, 7);
        Assert.Equal("× 7", ShownObjective());
        panel.UpdateWaveView(true, true, 2, 5);
        Assert.EndsWith(">2</color>/5", panel.wave.text.Content);

        string ShownObjective() => panel.objectivesList.Single(row => row.obj.ActiveSelf).text.Content;
    }

    [Theory]
    [InlineData(null, 0)]
    [InlineData(-30, 30)]
    [InlineData(-90, -30)]
    [InlineData(100_000, 60)] // written under a wrong clock
    public void A_locked_button_opens_in_time(int? start, float left)
    {
        if (start is { } seconds)
            PlayerLocalDataController.Instance.SetTimer("lock", PackedDate.Write(InternetChecker.currentDateTime.AddSeconds(seconds)));
        Assert.Equal(left, ButtonItemCGWithTimer.GetOffsetTimer("lock", 60), 1f);
    }
}
