using Engine.Content;
using Engine.Scenes;
using Korvath;

namespace Tests.Player;

public sealed class DirectorTests : IDisposable
{
    private readonly PlayerYard _yard = new();
    private readonly UnitPool _wave;

    public DirectorTests()
    {
        _wave = new GameObject("wave").Copy().AddComponent<UnitPool>();
        var spawner = new GameObject("spawner").Copy().AddComponent<SpawnManager>();
        spawner.waveActive = _wave;
    }

    public void Dispose() => _yard.Dispose();

    [Fact]
    public void Seven_near_units_spare_the_player_and_six_do_not()
    {
        for (var i = 0; i < 7; i++)
            Add(new Vector3(MathF.Sin(i), 0, MathF.Cos(i)) * 1.2f);
        Look();
        _yard.Player.SetHealth(100);
        _yard.Player.ApplyDamage(50, DamageType.MeleeHit);
        Assert.Equal(60, _yard.Player.HP.Health, 0.01f);

        _wave.RemoveFromPool(_wave.GetUniList()[0]);
        Look();
        _yard.Player.ApplyDamage(50, DamageType.MeleeHit);
        Assert.Equal(10, _yard.Player.HP.Health, 0.01f);
    }

    [Theory]
    [InlineData(0, 20, 180, 1)] // in full view
    [InlineData(0, -20, 180, 1.9f)] // behind him, looking away from him
    [InlineData(0, -6, 0, 0.914f)] // behind him, and hunting: its feet are 163° off his view
    public void Unseen_units_hurry_and_those_behind_his_back_slow_down(float x, float z, float heading, float factor)
    {
        var unit = Add(new Vector3(x, 0, z));
        unit.Transform.Angles = new Vector3(0, heading, 0);
        Look();
        Assert.All(unit.unitAI.moveSkills, move => Assert.Equal(factor, move.teleportSpeedMultiplier, 0.01f));
    }

    private Unit Add(Vector3 place)
    {
        var unit = Resources.Prefab("units/Unit")!.Copy().GetComponent<Unit>()!;
        unit.Init(Resources.Asset<AbstractUnitData>("WALKER.config"), true);
        _yard.Run(0.2f);
        Assert.True(unit.Initialized);
        _wave.Push(unit);
        unit.Transform.Position = place;
        return unit;
    }

    private void Look() => _yard.Run(0.12f);
}
