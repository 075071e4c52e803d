using Engine.Scenes;
using Korvath;

namespace Tests.Hub;

public sealed class HangarTests : HudFixture
{
    [Fact]
    public void The_hangar_tells_its_price_and_lets_the_player_go_on()
    {
        Content.Add("prefabs/door.xml", """
            <object>
              <use prefab="ui/hud"/>
              <object name="doorAnimator"><Animator machine="secrets/swing_shelf_machine" enabled="false"/></object>
              <object layer="Trigger"><BoxCollider size="2 2 2" isVolume="true"/><HangarDoorTrigger doorAnimator="#doorAnimator"/></object>
              <object name="player" layer="Player" tag="Player" at="9 0 0"><BoxCollider size="1 1 1"/><RigidBody isKinematic="true"/></object>
            </object>
            """);
        Host.Content.Refresh();
        var player = Host.Content.Prefab("door")!.Copy().Transform.Find("player")!;
        Run(5);
        player.Position = Vector3.Zero;
        Run(5);
        Assert.True(HangarDoorTrigger.isShoping);
        var notice = Assert.IsType<TutorialWindow>(Assert.Single(AbstractDialog.all));
        Assert.DoesNotContain("{x}", notice.messageText.Content);

        notice.OnOkButtonClick();
        Run(2);
        Assert.Equal((false, 0), (HangarDoorTrigger.isShoping, AbstractDialog.all.Count));
    }
}
