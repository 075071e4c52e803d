/*
 * Sets enemies up at exact places in an AttackYard, uses perks loaded from the game's own assets
 * and compares health after some simulated time. Stand builds an enemy and turns its AI off so
 * that it keeps its place, and Perk fetches the asset by name. The expected losses thus depend on
 * the values in those assets, too.
 */
using Engine.Content;
using Engine.Input;
using Engine.Scenes;
using Korvath;
using Tests.Units;

namespace Tests.Perks;

/// <summary>Lightning and auras among real enemies.</summary>
public sealed class AreaTests : IDisposable
{
    private readonly AttackYard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Fact]
    public void Lightning_strikes_the_nearest_five_once_each()
    {
        // Seven in a row, 0.6 apart, from -1.8 to 1.8. Seen from the first, the nearest five are
        // the places 0 to 4, itself included; the last two and the far one keep their 100.
        var units = Enumerable.Range(0, 7).Select(place => Stand(new Vector3(0.6f * place - 1.8f, 0, 9))).ToArray();
        var far = Stand(new Vector3(0, 0, 16));
        Perk<ElectricalBonus>("ChainLightning").Activate(units[0].damageable.transform.Position, currentDamage: 100);
        Assert.Equal([90, 90, 90, 90, 90, 100, 100, 100], units.Append(far).Select(HealthOf));
        Assert.Equal(5, GameObject.FindAll<LightningBoltController>().Count);
        _yard.Run(1.6f);
        Assert.Empty(GameObject.FindAll<LightningBoltController>());
        // The bolts are gone after 1.6 seconds and have not struck again: the loss is still 10.
        Assert.Equal(90, HealthOf(units[0]));
    }

    [Fact]
    public void A_rotary_gun_shows_only_the_newest_forty_bolts()
    {
        var units = Enumerable.Range(0, 5).Select(place => Stand(new Vector3(0.6f * place - 1.8f, 0, 9))).ToArray();
        for (var shot = 0; shot < 10; shot++)
            Perk<ElectricalBonus>("ChainLightning").Activate(units[0].damageable.transform.Position, currentDamage: 10);
        _yard.Run(0.05f);
        // Ten shots at five enemies make 50 bolts, of which 40 may be seen. The limit is for the
        // eye only: each enemy still loses ten times 1.
        Assert.Equal(40, GameObject.FindAll<LightningBoltController>().Count);
        Assert.All(units, unit => Assert.Equal(90, HealthOf(unit), 0.01f));
    }

    [Theory]
    [InlineData("WALKER.config", 3)]
    [InlineData("BOSS_BRUTE.config", 1)]
    public void An_aura_strikes_who_comes_in_and_then_each_second(string enemy, float share)
    {
        Perk<AuraBonus>("AcidAura").AddBonus();
        var unit = Stand(new Vector3(0, 0, 2.4f), enemy);
        _yard.Run(0.1f);
        Assert.Equal(100 - share, unit.healthController.HP.Health, 0.01f);
        _yard.Run(2);
        // One strike on coming in and one for each of the two seconds make three. A boss loses a
        // third of what a walker does.
        Assert.Equal(100 - 3 * share, unit.healthController.HP.Health, 0.01f);
        Assert.True(unit.skinController.fxAcid.Exists());
    }

    [Fact]
    public void Whoever_stands_still_heals_and_one_step_begins_anew()
    {
        Perk<EarthPowerBonus>("StandingHeal").AddBonus();
        _yard.Player.SetHealth(50);
        _yard.Run(2.5f);
        _yard.Device.Press(Key.W);
        _yard.Run(0.05f);
        _yard.Device.Release(Key.W);
        _yard.Run(2.5f);
        // Five seconds of standing bring nothing, because the step between them starts the wait
        // again. Four more without a step bring the first 10.
        Assert.Equal(50, _yard.Player.HP.Health);
        _yard.Run(4);
        Assert.Equal(60, _yard.Player.HP.Health);
    }

    private static T Perk<T>(string name) where T : AbstractBonus => Resources.Asset<T>(name)!;

    private static float HealthOf(Unit unit) => unit.healthController.CurrentHealth;

    private Unit Stand(Vector3 place, string enemy = "WALKER.config")
    {
        var unit = _yard.Build(enemy);
        unit.Activate(place, Quaternion.Identity, true);
        _yard.Run(0.02f);
        // Only after the unit has been active for a moment; from here on it no longer walks.
        unit.unitAI.Enabled = false;
        return unit;
    }
}
