using Engine.Content;
using Engine.Input;
using Korvath;
using Tests.Player.Weapons;

namespace Tests.Perks;

public sealed class HitPerkTests : IDisposable
{
    private readonly Lane _lane = new();

    public void Dispose() => _lane.Dispose();

    [Fact]
    public void A_pistol_bought_with_perks_strikes_twice_as_hard_burns_and_freezes()
    {
        var walker = Shoot(1000, new DoubleShotBonus { value = 100 }, new FireBulletBonus { value = 5 }, new IceBulletBonus { value = 40 });
        Assert.Equal(0.6f, walker.iceSpeedMultiplier, 0.001f);
        Assert.Equal(1000 - 2 * 34, walker.healthController.CurrentHealth);
        _lane.Run(1.5f);
        Assert.Equal(1000 - 2 * 34 - 10 * 3.4f, walker.healthController.CurrentHealth, 0.01f);
        _lane.Run(1);
        Assert.Equal(1, walker.iceSpeedMultiplier);
    }

    [Fact]
    public void Fire_bites_under_a_hail_of_bullets_too()
    {
        GameplayManager.Abilities.Add(new FireBulletBonus { value = 5 });
        var walker = Spawn(new Vector3(0, 0, 5));
        walker.healthController.ResetHealth(1000);
        for (var shot = 0; shot < 20; shot++) // 15 a second
        {
            walker.healthController.Fire(100, null);
            _lane.Run(4 / 60f);
        }
        Assert.InRange(1000 - walker.healthController.CurrentHealth, 50, 70);
    }

    [Fact]
    public void A_kill_heals_and_pays_by_the_power_of_the_weapon()
    {
        PlayerHealthController.Instance!.SetHealth(50);
        Shoot(10, new VampirismBonus { value = 2 }, new MoneyWeaponBonus
        {
            values = [new() { minPower = 1, value = 3 }, new() { minPower = 100, value = 7 }, new() { minPower = 101, value = 50 }],
        });
        Assert.Equal((52, 7), (PlayerHealthController.Instance.HP.Health, GameplayManager.Instance!.levelResultData.battleMoneyEarned));
    }

    [Theory]
    [InlineData("MoneyForKills", "Rocket_Launcher Assault_Launcher Grenade_Launcher Quad_Launcher")] // a blast pays nobody
    [InlineData("OneShot", "Flame_Thrower")] // flames know no target
    [InlineData("ChainLightning", "Flame_Thrower")]
    [InlineData("LastCartridge", "Flame_Thrower Rotary_Machine_Gun")] // one of 600
    [InlineData("Magazine", "Hand_Cannon Sawn_Off_Shotgun")] // a quarter of two cartridges is none
    public void No_weapon_gets_a_perk_that_does_nothing_there(string perk, string weapons) =>
        Assert.All(weapons.Split(' '), weapon => Assert.False(Resources.Asset<AbstractBonus>(perk)!.IsFor(Resources.Asset<WeaponItemData>(weapon)!)));

    [Fact]
    public void More_pellets_make_a_cartridge_stronger()
    {
        _lane.GivePerk(_lane.Take("Pump_Shotgun"), Resources.Asset<AbstractBonus>("Pellets")!);
        var body = _lane.Stand(2);
        _lane.Press(Key.MouseLeft, 0.05f);
        Assert.Equal((10, 200f), (body.Count, body.Sum(static impact => impact.damageValue)));
    }

    private Unit Shoot(int health, params AbstractBonus[] perks)
    {
        var pistol = _lane.Take("Service_Pistol");
        pistol.weaponData.accuracyNorm = 1;
        foreach (var perk in perks)
            _lane.GivePerk(pistol, perk);
        var walker = Spawn(new Vector3(0, 0, 5));
        walker.healthController.ResetHealth(health);
        walker.killRewards.money = 0;
        _lane.Device.MoveMouse(new Vector2(0, -100)); // from the eye to his chest
        _lane.Press(Key.MouseLeft, 0.05f);
        return walker;
    }

    private Unit Spawn(Vector3 place)
    {
        var walker = Resources.Prefab("units/Unit")!.Copy().GetComponent<Unit>()!;
        walker.Init(Resources.Asset<AbstractUnitData>("WALKER.config"), fastSpawn: true);
        while (!walker.Initialized)
            _lane.Run(1 / 60f);
        walker.Activate(place, Quaternion.Identity, true);
        _lane.Run(0.1f);
        return walker;
    }
}
