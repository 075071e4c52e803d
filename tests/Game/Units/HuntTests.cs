using Korvath;

namespace Tests.Units;

public sealed class HuntTests : IDisposable
{
    private readonly UnitYard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Fact]
    public void A_walker_comes_round_the_corner_and_stops_before_its_target()
    {
        var unit = _yard.Spawn(new Vector3(9, 0, 0));
        _yard.RunUntil(() => Vector3.Distance(unit.Transform.Position, _yard.Target.Transform.Position) < 2.05f, atMost: 12);
        _yard.Run(2);
        var way = (_yard.Target.Transform.Position - unit.Transform.Position) with { Y = 0 };
        Assert.InRange(way.Length(), 1.3f, 1.8f);
        Assert.True(Vector3.Dot(unit.Transform.Forward, Vector3.Normalize(way)) > 0.95f);
        Assert.Equal(AIState.Chase, unit.unitState.aiState);
    }

    [Theory]
    [InlineData(0.5f, "WALKER.config")]
    [InlineData(1.7f, "WALKER.config")]
    [InlineData(1.7f, "BOSS_BRUTE.config")]
    public void Who_stands_on_something_is_struck_all_the_same(float height, string kind)
    {
        _yard.Target.Transform.Position += new Vector3(0, height, 0);
        _yard.Spawn(new Vector3(0, 0, 9), kind);
        _yard.RunUntil(() => _yard.Player.HP.Health < 100, atMost: 8);
    }
}
