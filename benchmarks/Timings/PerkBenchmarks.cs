using BenchmarkDotNet.Attributes;
using Engine.Content;
using Engine.Platform;
using Korvath;

namespace Benchmarks;

/// <summary>At most 10 µs and 0 bytes: a hit with 8 perks on the weapon and 40 in the set, together with 30 other questions.</summary>
public class PerkBenchmarks
{
    private Host _host = null!;
    private AbstractWeapon _weapon = null!;

    [GlobalSetup]
    public void Start()
    {
        _ = typeof(FP_Controller).Assembly; // loads the assembly, or content would not find its classes
        _host = new Host(new HostOptions { IsHeadless = true, IsStepped = true, Seed = 1, ContentRoots = [Path.GetFullPath("content"), Path.GetFullPath("tests")] });
        _host.Scenes.Load("player-yard");
        for (var i = 0; i < 120; i++)
            _host.Frame();
        _weapon = WeaponItemsManager.Instance!.GetCurrentWeaponItem()!;
        var bought = PlayerDataManager.Data.AbilityWeapons;
        bought.Add(new AbilityWeaponSave(_weapon.itemData.itemID));
        bought.GetAbilityByWeaponID(_weapon.itemData.itemID).Add(RoguelikeManager.BonusData.WeaponBonuses[..8]);
        var perks = Resources.AllAssets<AbstractBonus>();
        for (var i = 0; i < 40; i++)
            GameplayManager.Abilities.Add(perks[i % perks.Count]);
    }

    [GlobalCleanup]
    public void End() => _host.Dispose();

    [Benchmark]
    public float Hit()
    {
        var damage = GameplayManager.Abilities.IncreeseDamage(_weapon, null, 100);
        for (var i = 0; i < 5; i++)
        {
            damage += GameplayManager.Abilities.GetParameter<AccuracyIncreaseBonus>();
            damage += GameplayManager.Abilities.GetParameter<NukeBonus>();
            damage += GameplayManager.Abilities.GetParameterWeapon<AmmoMaxInMagIncreaseBonus>(_weapon.itemData.itemID);
            damage += GameplayManager.Abilities.Contains<YinAndYangBonus>() ? 1 : 0;
            damage += GameplayManager.Abilities.BonusIsActive<InfiniteBonus>(_weapon.itemData.itemID) ? 1 : 0;
            damage += GameplayManager.Abilities.GetBonus<VelcroBonus>() is null ? 1 : 0;
        }
        return damage;
    }
}
