using Korvath;
using Tests.Hud;

namespace Tests.Windows;

public sealed class ZoneTests : HudFixture
{
    [Fact]
    public void The_settings_corner_has_a_button_while_the_player_stands_in_it()
    {
        Content.Add("prefabs/corner.xml", """
            <object>
              <use prefab="ui/hud"/>
              <object layer="Trigger"><BoxCollider size="2 2 2" isVolume="true"/><SettingsTrigger/></object>
              <object name="player" layer="Player" tag="Player" at="9 0 0"><BoxCollider size="1 1 1"/><RigidBody isKinematic="true"/></object>
              <object name="stranger" layer="Enemy" at="9 0 0"><BoxCollider size="1 1 1"/><RigidBody isKinematic="true"/></object>
            </object>
            """);
        Host.Content.Refresh();
        var corner = Host.Content.Prefab("corner")!.Copy().Transform;
        var (player, stranger, hud) = (corner.Find("player")!, corner.Find("stranger")!, GameGUIManager.Instance!);
        Run(5);

        stranger.Position = Vector3.Zero;
        Run(5);
        Assert.False(AbstractZoneTrigger.isAnyTriggered);
        player.Position = Vector3.Zero;
        Run(5);
        Assert.True(AbstractZoneTrigger.isAnyTriggered);
        Assert.True(hud.settingsButton.view.isShowingNow);

        hud.settingsButton.button.onClick.Raise();
        Run(2);
        Assert.True(UIManager.IsActiveWindow("SettingsWindow"));
        Assert.False(hud.playerControls.isShowingNow);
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
        Content.Add("prefabs/counter.xml", """
            <object>
              <use prefab="ui/hud"/>
              <object layer="Trigger"><BoxCollider size="2 2 2" isVolume="true"/><WorkshopTrigger/></object>
              <WorkshopTutorialZone/>
              <object name="player" layer="Player" tag="Player" at="9 0 0"><BoxCollider size="1 1 1"/><RigidBody isKinematic="true"/></object>
            </object>
            """);
        Host.Content.Refresh();
        var player = Host.Content.Prefab("counter")!.Copy().Transform.Find("player")!;
        var shop = GameGUIManager.Instance!.shopButton.view;
        Run(5);
        WorkshopTutorialZone.Instance!.canShowFX = true;

        player.Position = Vector3.Zero;
        Run(4);
        player.Position = new Vector3(9, 0, 0);
        Run(20);
        Assert.False(shop.isShowingNow);
        player.Position = Vector3.Zero; // now he knows the place
        Run(5);
        Assert.True(shop.isShowingNow);
    }

    [Fact]
    public void A_place_introduces_itself_once_and_offers_nothing_to_whoever_has_walked_on()
    {
        Content.Add("prefabs/corner.xml", """
            <object>
              <use prefab="ui/hud"/>
              <SettingsTutorialZone cutscenePoint="none" zoneFxObject="none"/>
              <object layer="Trigger"><BoxCollider size="2 2 2" isVolume="true"/><SettingsTrigger/></object>
              <object name="player" layer="Player" tag="Player" at="9 0 0"><BoxCollider size="1 1 1"/><RigidBody isKinematic="true"/></object>
            </object>
            """);
        Host.Content.Refresh();
        var player = Host.Content.Prefab("corner")!.Copy().Transform.Find("player")!;
        Run(5);
        var zone = SettingsTutorialZone.Instance!;
        zone.canShowFX = true;

        player.Position = Vector3.Zero;
        Run(3);
        Assert.True(AbstractZoneTrigger.isFreeTutorialNow);
        Assert.True(zone.IsZoneTriggered());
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
}
