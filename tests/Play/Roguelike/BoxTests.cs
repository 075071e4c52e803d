using Engine.Scenes;
using Korvath;

namespace Tests.Roguelike;

public sealed class BoxTests
{
    /// <summary>Also after the game's scene was left for the menu, or the listeners of the old one would fill the place again.</summary>
    [Fact]
    public void A_place_of_a_run_has_one_set_of_boxes_at_each_visit()
    {
        using var world = new GameWorld();
        for (var visit = 0; visit < 2; visit++)
        {
            world.Run(2);
            RoguelikeManager.StartMode(0);
            world.Arrive();
            Assert.Equal((4, 1), (GameObject.FindAll<RoguelikeDestructibleObject>().Count(), GameObject.FindAll<RoguelikeChest>().Count()));
            var load = world.Host.Scenes.Load("GameScene");
            world.RunUntil(() => load.IsDone && GameplayManager.Instance.OrNone()?.mission.OrNone() is BaseMission, atMost: 5);
        }
    }
}
