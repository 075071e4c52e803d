using Engine.Input;
using Korvath;

namespace Tests.Player.Weapons;

public sealed class HeavyWeaponTests
{
    [Fact]
    public void A_rotary_gun_fires_while_its_barrels_turn()
    {
        using var lane = new Lane();
        lane.Take("Rotary_Machine_Gun");
        var body = lane.Stand(3);
        lane.Device.Press(Key.MouseLeft);
        lane.Run(0.5f);
        Assert.Empty(body);
        lane.Run(1.1f);
        Assert.InRange(body.Count, 18, 22);
        lane.Device.Release(Key.MouseLeft);
        lane.Run(0.05f);
        var fired = body.Count;
        lane.Run(0.5f);
        Assert.Equal(fired, body.Count);
    }

    /// <summary>Most of it stays between the shots, and nothing after them.</summary>
    [Theory]
    [InlineData("Carbine")]
    [InlineData("Rotary_Machine_Gun")]
    public void A_burst_lifts_the_view_and_holds_it_there(string weapon)
    {
        using var lane = new Lane();
        lane.Take(weapon);
        lane.Device.Press(Key.MouseLeft);
        lane.Run(1.5f);
        var (least, most) = (float.PositiveInfinity, 0f);
        for (var frame = 0; frame < 20; frame++, lane.Run(1 / 60f))
            (least, most) = (Math.Min(least, Lift), Math.Max(most, Lift));
        Assert.InRange(most, 1, 1.5f);
        Assert.InRange(least, 0.7f, most);
        lane.Device.Release(Key.MouseLeft);
        lane.Run(0.6f);
        Assert.Equal(0, Lift, 0.05f);
    }

    private static float Lift => -Engine.Scenes.Turn.Difference(0, CameraKick.Instance!.Transform.LocalAngles.X);

    [Fact]
    public void Firing_leaves_no_garbage_once_the_pools_are_warm()
    {
        using var lane = new Lane();
        lane.Take("Rotary_Machine_Gun");
        lane.Wall(8);
        lane.Device.Press(Key.MouseLeft);
        lane.Run(20);
        var before = GC.GetAllocatedBytesForCurrentThread();
        lane.Run(5);
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / 100, 0, 300); // of 100 shots; what comes every few seconds may cost something
    }

    [Fact]
    public void A_flame_burns_enemies_for_as_long_as_it_is_fed()
    {
        using var lane = new Lane();
        var thrower = lane.Take("Flame_Thrower");
        var enemy = lane.Stand(4);
        lane.Press(Key.MouseLeft, 1);
        Assert.InRange(thrower.currentAmmoInMag, 235, 245);
        Assert.InRange(enemy.Count, 20, 60);
        Assert.All(enemy, impact => Assert.Equal((6f, DamageType.Fire, thrower.GameObject), (impact.damageValue, impact.damageType, impact.attacker)));
        lane.Run(1);
        var burnt = enemy.Count;
        var friend = lane.Stand(3, Damageable.UnitSide.Peoples);
        lane.Press(Key.MouseLeft, 1);
        Assert.Equal((0, burnt), (friend.Count, enemy.Count));
        var hugger = lane.Stand(0.6f);
        lane.Press(Key.MouseLeft, 1);
        Assert.InRange(hugger.Count, 20, 60);

        lane.Device.Press(Key.MouseLeft);
        lane.Run(0.3f);
        lane.Device.Press(Key.Space);
        lane.Run(0.1f);
        Assert.False(thrower.weaponComponents.smokeAndSparks.smokeParticles!.IsEmitting); // nobody burns in mid-air for nothing
    }

    /// <summary>The hive on a brooder's back kept all fire off him.</summary>
    [Fact]
    public void A_flame_burns_whom_it_meets_at_a_limb()
    {
        using var lane = new Lane();
        lane.Take("Flame_Thrower");
        var brooder = lane.Stand(3, body: "EnemyLimb");
        lane.Press(Key.MouseLeft, 1);
        Assert.InRange(brooder.Count, 20, 60);
    }

    /// <summary>Whoever pushes against him stands before the muzzle, where no particle begins.</summary>
    [Theory]
    [InlineData(25)]
    [InlineData(60)]
    [InlineData(240)]
    public void A_flame_lasts_and_burns_as_long_at_every_frame_rate(int rate)
    {
        using var lane = new Lane();
        var thrower = lane.Take("Flame_Thrower");
        var hugger = lane.Stand(0.6f);
        lane.Device.Press(Key.MouseLeft);
        lane.Host.Run(1, rate);
        Assert.InRange(thrower.currentAmmoInMag, 235, 245);
        Assert.InRange(hugger.Count, 55, 65);
    }
}
