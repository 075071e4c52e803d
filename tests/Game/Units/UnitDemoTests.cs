using Engine.Scenes;
using Korvath;

namespace Tests.Units;

public sealed class UnitDemoTests : HudFixture
{
    /// <summary>Nobody may be missing there, and whoever stands has clips to play and can fall.</summary>
    [Fact]
    public void The_yard_of_bodies_shows_every_enemy_and_comes_round_to_the_first()
    {
        Host.Scenes.Load("Units");
        Run(3);
        var demo = UnitDemoManager.Instance!;
        var first = demo.GetUnitName();
        for (var type = 0; type < demo.GetUnitTypesCount(); type++)
        {
            for (var unit = 0; unit < demo.GetUnitsCount(); unit++)
            {
                Run(1);
                Assert.Single(demo.spawnTransform.GameObject.GetComponentsBelow<AbstractUnitSkin>());
                Assert.True(demo.GetAnimationsCount() > 0, demo.GetUnitName());
                demo.StepPack(-1);
                demo.StepAnimation(1);
                demo.Burn();
                demo.StepUnit(1);
            }
            demo.StepUnitType(1);
        }
        Assert.Equal(first, demo.GetUnitName());
    }
}
