using Engine.Physics;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;

namespace Tests.Player.Explosives;

public sealed class BlastTests : IDisposable
{
    private readonly PlayerYard _yard = new();

    private Vector3 Ground => _yard.Place - new Vector3(0, 1.05f, 0);

    public void Dispose() => _yard.Dispose();

    [Theory]
    [InlineData("weapons/explosives/Round", "enemy 2 x 60, friend 0, fence 60, barrel True, tank True, player 22, casing True", "grenade False, smoke True")]
    [InlineData("weapons/explosives/Rocket", "enemy 2 x 60, friend 0, fence 60, barrel True, tank True, player 22, casing True", "grenade False, smoke True")]
    [InlineData("props/explosive_barrel", "enemy 2 x 34, friend 0, fence 0, barrel True, tank True, player 15, casing True", "grenade True, smoke True")]
    [InlineData("props/gas_tank", "enemy 2 x 37, friend 0, fence 0, barrel True, tank True, player 15, casing True", "grenade True, smoke True")]
    public void Everything_in_reach_answers_in_its_own_way(string what, string expected, string expectedGrenades)
    {
        var centre = Ground + new Vector3(0, 0, 3);
        var bursting = Surroundings.Put(what, centre + new Vector3(0, 0.2f, 0), what.EndsWith("Rocket", StringComparison.Ordinal) ? Turn.Towards(-Vector3.UnitY) : null);
        SetOff(bursting);
        var around = new Surroundings(centre);
        _yard.Host.RunUntil(() => !bursting.Exists(), 1);
        Assert.Equal(expected, around.Tell());
        _yard.Run(0.4f);
        Assert.Equal(expectedGrenades, around.TellGrenades());
    }

    [Fact]
    public void A_row_of_barrels_goes_up_one_after_another_with_or_without_pools()
    {
        var barrels = Enumerable.Range(0, 4).Select(place => Surroundings.Put("props/explosive_barrel", Ground + new Vector3(0, 0, 20 + place * 6))).ToArray();
        barrels[0].GetComponent<ExplosiveBarrelScript>()!.SetOff();
        var times = barrels.Select(barrel => _yard.Host.RunUntil(() => !barrel.Exists(), 1)).ToArray();
        Assert.All(times, time => Assert.InRange(time, 0.05f, 0.3f));
        Assert.Equal(100, _yard.Player.HP.Health);
    }

    /// <summary>A row of barrels, or what a grenade scatters, lit the place up with each blast, which can bring on a fit.</summary>
    [Fact]
    public void Quick_blasts_light_the_place_up_three_times_a_second()
    {
        var lit = 0;
        for (var blast = 0; blast < 10; blast++)
        {
            lit += Surroundings.Put("effects/explosions/Dirt", Ground + new Vector3(0, 0, 20)).GetComponentBelow<Light>()!.Enabled ? 1 : 0;
            _yard.Run(0.1f);
        }
        Assert.Equal(3, lit);
    }

    [Fact]
    public void A_tank_that_bursts_in_the_air_leaves_its_wreck_on_the_ground()
    {
        _yard.Dispose();
        using var yard = new PlayerYard(scene: "blast-yard");
        var ground = yard.Place - new Vector3(0, 1.05f, 0);
        var tank = Surroundings.Put("props/gas_tank", ground + new Vector3(0, 4, 14), Turn.FromAngles(70, 30, 0));
        SetOff(tank);
        yard.Host.RunUntil(() => !tank.Exists(), 1);
        var wreck = GameObject.Find("TankWreck")!.Transform;
        Assert.InRange(wreck.Position.Y - ground.Y, -0.1f, 0.1f);
        Assert.InRange(wreck.Up.Y, 0.99f, 1);
    }

    [Fact]
    public void A_flashbang_blinds_and_its_white_fades()
    {
        var flash = Surroundings.Put("grenades/flash", Ground + new Vector3(0, 0.2f, 2)).GetComponent<GrenadeScript>()!;
        (flash.minimumForce, flash.maximumForce, flash.grenadeTimer, flash.damage) = (0, 0, 0.1f, 0);
        _yard.Run(0.3f);
        var white = FlashScreenView.Instance!.group;
        Assert.InRange(white.Alpha, 0.9f, 1);
        _yard.Run(4);
        Assert.InRange(white.Alpha, 0.2f, 0.5f);
        _yard.Run(7);
        Assert.Equal((0f, false), (white.Alpha, _yard.Player.GetComponent<FlashbangEffectScript>()!.isBlinded));
    }

    private static void SetOff(GameObject thing)
    {
        thing.GetComponent<ExplosiveProp>()?.SetOff();
        if (thing.GetComponent<GasTankScript>() is { } tank)
            (tank.explosionTimer, tank.moveSpeed) = (0.1f, 0);
        if (thing.GetComponent<ExplosiveProp>() is { } prop)
            (prop.damage, prop.explosionRadius) = (60, 5);
        if (thing.GetComponent<FlyingExplosive>() is { } flying)
            (flying.damage, flying.radius, flying.power) = (60, 5, 5000);
        if (thing.GetComponent<GrenadeScript>() is { } grenade)
            (grenade.minimumForce, grenade.maximumForce, grenade.grenadeTimer) = (0, 0, 0.05f);
    }
}
