/*
 * Walks a player in and out of trigger zones and checks which HUD button is offered, which window
 * it opens and when it is withheld. Each test builds its places with Show, which adds the HUD and
 * the player, and then moves the player by setting a position. A Run must follow each move before
 * the triggers are read, because they notice it while the host runs. Zone state is partly static,
 * as in isAnyTriggered and isFreeTutorialNow, so the tests also check that it is cleared when the
 * player leaves.
 */
using Engine.Scenes;
using Korvath;

namespace Tests.Hub;

public sealed class ZoneTests : HudFixture
{
    [Fact]
    public void The_settings_corner_has_a_button_while_the_player_stands_in_it()
    {
        var corner = Show("""
            <object layer="Trigger"><BoxCollider size="2 2 2" isVolume="true"/><SettingsTrigger/></object>
            <object name="stranger" layer="Enemy" at="9 0 0"><BoxCollider size="1 1 1"/><RigidBody isKinematic="true"/></object>
            """);
        var (player, stranger, hud) = (corner.Find("player")!, corner.Find("stranger")!, GameGUIManager.Instance!);
        Run(5);

        // The stranger stays in the corner to the end of the test. The last checks therefore also
        // show that the zone goes quiet when the player leaves, though another body is still
        // inside.
        stranger.Position = Vector3.Zero;
        Run(5);
        Assert.False(AbstractZoneTrigger.isAnyTriggered);
        player.Position = Vector3.Zero;
        Run(5);
        Assert.True(AbstractZoneTrigger.isAnyTriggered);
        Assert.True(hud.settingsButton.view.isShowingNow);

        hud.settingsButton.button.onClick.Raise();
        hud.settingsButton.button.onClick.Raise(); // by its key in the same frame
        Run(2);
        Assert.True(UIManager.IsActiveWindow("SettingsWindow") && SettingsTrigger.isShoping);
        Assert.False(hud.playerControls.isShowingNow);
        // The button was raised twice, yet one CloseWindow must leave no settings window active
        // and bring the controls back.
        SettingsTrigger.Instance!.CloseWindow();
        Run(2);
        Assert.False(UIManager.IsActiveWindow("SettingsWindow"));
        Assert.True(hud.playerControls.isShowingNow);

        player.Position = new Vector3(9, 0, 0);
        Run(5);
        Assert.False(AbstractZoneTrigger.isAnyTriggered);
        Assert.False(hud.settingsButton.view.isShowingNow);
    }

    [Fact]
    public void Who_has_walked_on_while_a_counter_introduced_itself_is_offered_nothing()
    {
        var player = Show("""
            <object layer="Trigger"><BoxCollider size="2 2 2" isVolume="true"/><WorkshopTrigger/></object>
            <WorkshopTutorialZone/>
            """).Find("player")!;
        var shop = GameGUIManager.Instance!.shopButton.view;
        Run(5);
        // Set after the first run, when the zone's Instance exists, and before the player enters,
        // so that the introduction starts on this visit.
        WorkshopTutorialZone.Instance!.canShowFX = true;

        player.Position = Vector3.Zero;
        // Long enough to enter and set off the introduction, too short to finish it. The player is
        // gone by its end, and the 20 steps after that give a late button time to appear.
        Run(4);
        player.Position = new Vector3(9, 0, 0);
        Run(20);
        Assert.False(shop.isShowingNow);
        player.Position = Vector3.Zero; // now he knows the place
        Run(5);
        Assert.True(shop.isShowingNow);
    }

    /// <summary>Not behind the words of whoever has opened it, though.</summary>
    [Fact]
    public void A_place_that_opens_while_the_player_stands_in_it_offers_its_button()
    {
        // The player stands inside from the start and doesn't move again, so the button has to
        // come from a check repeated while he stays, not from a new entry.
        Show("""<object layer="Trigger"><BoxCollider size="2 2 2" isVolume="true"/><PumpingTrigger/></object>""", playerAt: "0 0 0");
        var button = GameGUIManager.Instance!.shopButton.view;
        Run(5);
        var words = UIManager.OneButtonDialog("", "", "OK", singleWindow: false)!;
        PlayerDataManager.Data.Tutorial.RoguelikePerksTutorialCompleted = true;
        Run(5);
        Assert.False(button.isShowingNow);
        words.Close();
        Run(5);
        Assert.True(button.isShowingNow);
    }

    [Fact]
    public void Who_slides_into_a_place_under_a_window_is_offered_its_button_after_that()
    {
        var player = Show("""<object layer="Trigger"><BoxCollider size="2 2 2" isVolume="true"/><SettingsTrigger/></object>""").Find("player")!;
        var hud = GameGUIManager.Instance!;
        Run(5);
        // Opened through the HUD, which hides the player controls as long as the window is open.
        // Both they and the button must return after Close, though the player entered while they
        // were hidden.
        var window = hud.OpenWindow(static () => UIManager.OneButtonDialog("", "", "OK", singleWindow: false))!;
        player.Position = Vector3.Zero;
        Run(5);
        Assert.Equal((false, false), (hud.playerControls.isShowingNow, hud.settingsButton.view.isShowingNow));
        window.Close();
        Run(5);
        Assert.Equal((true, true), (hud.playerControls.isShowingNow, hud.settingsButton.view.isShowingNow));
    }

    [Fact]
    public void A_place_introduces_itself_once_and_offers_nothing_to_whoever_has_walked_on()
    {
        // Neither a cutscene point nor an effect object is given, so the introduction has to run
        // and end without them.
        var player = Show("""
            <SettingsTutorialZone cutscenePoint="none" zoneFxObject="none"/>
            <object layer="Trigger"><BoxCollider size="2 2 2" isVolume="true"/><SettingsTrigger/></object>
            """).Find("player")!;
        Run(5);
        var zone = SettingsTutorialZone.Instance!;
        zone.canShowFX = true;

        player.Position = Vector3.Zero;
        Run(3);
        Assert.True(AbstractZoneTrigger.isFreeTutorialNow);
        Assert.True(zone.IsZoneTriggered());
        // Leaving in the middle must not leave the tutorial flag set or words on the screen, and
        // the place still counts as introduced: the next visit gives the button at once.
        player.Position = new Vector3(9, 0, 0);
        Run(60);
        Assert.False(GameGUIManager.Instance!.settingsButton.view.isShowingNow);
        Assert.False(AbstractZoneTrigger.isFreeTutorialNow);
        Assert.Equal("", CinematicCutsceneUI.Instance!.label.Content);

        player.Position = Vector3.Zero;
        Run(3);
        Assert.False(AbstractZoneTrigger.isFreeTutorialNow);
        Assert.True(GameGUIManager.Instance!.settingsButton.view.isShowingNow);
    }

    [Fact]
    public void Places_side_by_side_share_a_button_and_none_follows_the_player_away()
    {
        // Along X the workshop covers -2 to 2 and the bank 1 to 5, so they overlap from 1 to 2.
        // The player is 1 wide: at 0 he touches the workshop alone, at 1.5 both, at 3 the bank
        // alone.
        var row = Show("""
            <object name="workshop" layer="Trigger"><BoxCollider size="4 2 2" isVolume="true"/><WorkshopTrigger/></object>
            <object name="bank" layer="Trigger" at="3 0 0"><BoxCollider size="4 2 2" isVolume="true"/><BankTrigger/></object>
            <object name="range" layer="Trigger" at="9 0 0"><BoxCollider size="2 2 2" isVolume="true"/><ShootingGalleryTrigger/></object>
            """, playerAt: "-9 0 0");
        var hud = GameGUIManager.Instance!;
        Run(5);

        // In the overlap the place entered last gets the button, hence the bank at 1.5. Going back
        // to 0 leaves the bank without entering the workshop anew, so the button must fall back to
        // a place he never left.
        foreach (var (x, window) in new[] { (0f, "WorkshopWindow"), (1.5f, "BankWindow"), (0f, "WorkshopWindow"), (1.5f, "BankWindow"), (3f, "BankWindow") })
        {
            row.Find("player")!.Position = new Vector3(x, 0, 0);
            Run(5);
            Assert.True(hud.shopButton.view.isShowingNow);
            hud.shopButton.button.onClick.Raise();
            Run(2);
            Assert.True(UIManager.IsActiveWindow(window), $"{window} at {x}");
            row.Find(window == "BankWindow" ? "bank" : "workshop")!.GetComponent<AbstractZoneTrigger>()!.CloseWindow();
            Run(2);
        }
        // The player still stands in the bank. There is no Run before the check, so switching a
        // place off has to take its button away at once.
        row.Find("bank")!.GameObject.SetActive(false);
        Assert.False(hud.shopButton.view.isShowingNow);

        row.Find("player")!.Position = new Vector3(9, 0, 0);
        Run(5);
        Assert.True(hud.shootingGalleryButton.view.isShowingNow);
        row.Find("range")!.GameObject.SetActive(false);
        // Showing the HUD again must not bring back the button of a place that was switched off
        // under the player.
        hud.ShowGUI();
        Assert.Equal((false, false), (hud.shopButton.view.isShowingNow, hud.shootingGalleryButton.view.isShowingNow));
    }

    /// <summary>Places with the HUD and the player, who stands beside them at first.</summary>
    private Transform Show(string places, string playerAt = "9 0 0")
    {
        Content.Add("prefabs/places.xml", $"""
            <object>
              <use prefab="ui/hud"/>
              {places}
              <object name="player" layer="Player" tag="Player" at="{playerAt}"><BoxCollider size="1 1 1"/><RigidBody isKinematic="true"/></object>
            </object>
            """);
        // The prefab has just been written to the content folder, so the refresh has to come
        // before it is looked up by name.
        Host.Content.Refresh();
        return Host.Content.Prefab("places")!.Copy().Transform;
    }
}
