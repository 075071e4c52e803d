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
    [InlineData(0, -25, 180, 4.2f)] // behind him, looking away from him
    [InlineData(0, -25, 180, 2.1f, true)] // while he fights with another
    [InlineData(0, -15, 180, 2.1f, false, 3)] // near enough: faster, it would be upon him at the wave's start
    [InlineData(0, -15, 180, 4.2f)] // the same one as the last of its wave
    [InlineData(0, -6, 0, 0.914f)] // behind him, and hunting: its feet are 163° off his view
    public void Unseen_units_hurry_and_those_behind_his_back_slow_down(float x, float z, float heading, float factor, bool hasCompany = false, int othersFarOff = 0)
    {
        for (var i = 0; i < othersFarOff; i++)
            Add(new Vector3(2 * i, 0, -40));
        if (hasCompany)
            Add(new Vector3(0, 0, 6));
        var unit = Add(new Vector3(x, 0, z));
        unit.Transform.Angles = new Vector3(0, heading, 0);
        Look();
        Assert.All(unit.unitAI.moveSkills, move => Assert.Equal(factor, move.teleportSpeedMultiplier, 0.01f));
    }

    [Theory]
    [InlineData(30)]
    [InlineData(240)]
    public void A_slowdown_lasts_as_long_as_the_blow_says(int rate)
    {
        var walk = _yard.Body.walkSpeed;
        TricksManager.Instance!.decreaseMoveSpeed.Add(new DecreaseMoveSpeed { slowerPercent = 50, slowerTime = 2 });
        void Pass(float seconds)
        {
            for (var frame = 0; frame < seconds * rate; frame++)
                _yard.Host.Frame(1f / rate);
        }
        Pass(1.8f);
        Assert.Equal(walk / 2, _yard.Body.walkSpeed);
        Pass(0.5f);
        Assert.Equal(walk, _yard.Body.walkSpeed);
    }

    /// <summary>The last chance: he has 1.5 seconds to get away.</summary>
    [Fact]
    public void A_deadly_hit_leaves_him_alive_once_until_he_has_recovered()
    {
        _yard.Player.SetHealth(100);
        foreach (var (pause, isAlive) in (ReadOnlySpan<(float, bool)>)[(0, true), (1, true), (1, false)])
        {
            _yard.Run(pause);
            _yard.Player.ApplyDamage(500, DamageType.MeleeHit);
            Assert.Equal(isAlive, _yard.Player.HP.Health > 0);
        }
    }

    [Fact]
    public void Who_crouches_is_struck_as_often_as_who_stands()
    {
        var unit = Add(new Vector3(0, 0, 4));
        unit.Activate(new Vector3(0, 0, 4), Quaternion.Identity, true);
        _yard.Run(3);
        int StrikesIn(float seconds)
        {
            var strikes = 0;
            for (var time = 0f; time < seconds; time += 0.1f, _yard.Run(0.1f))
                if (_yard.Player.HP.Health < 100)
                {
                    strikes++;
                    _yard.Player.SetHealth(100);
                }
            return strikes;
        }
        var standing = StrikesIn(15);
        _yard.Device.Press(Engine.Input.Key.C);
        _yard.Run(0.5f);
        Assert.InRange(StrikesIn(15), standing - 1, standing + 1);
        Assert.True(standing > 4);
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
