using BenchmarkDotNet.Attributes;
using Engine.Content;
using Engine.Input;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Benchmarks;

/// <summary>At most 0.3 ms a frame for the rotary gun that fires without pause and 0.05 ms for a weapon that rests, both without garbage;
/// 3 ms for changing the weapon, 0.05 ms for a rebuild in which nothing changed.</summary>
public class WeaponBenchmarks
{
    private Host _host = null!;
    private InputSource _device = null!;
    private bool _isOther;

    /// <summary>The yard with empty hands: subtract it from the others.</summary>
    [GlobalSetup(Target = nameof(EmptyHands))]
    public void StartEmpty()
    {
        Start("Service_Pistol");
        WeaponItemsManager.Instance!.GameObject.GetComponentBelow<PlayerWeaponHandsView>()!.Hide();
    }

    [GlobalSetup(Targets = [nameof(Resting), nameof(Rebuilding), nameof(Changing)])]
    public void StartResting() => Start("Service_Pistol", "Carbine");

    [GlobalSetup(Target = nameof(Firing))]
    public void StartFiring()
    {
        Start("Rotary_Machine_Gun");
        _device.Press(Key.MouseLeft);
        Run(10); // the pools are warm then
    }

    [GlobalCleanup]
    public void End() => _host.Dispose();

    [Benchmark(Baseline = true)]
    public void EmptyHands() => _host.Frame();

    [Benchmark]
    public void Resting() => _host.Frame();

    [Benchmark]
    public void Firing() => _host.Frame();

    [Benchmark]
    public void Rebuilding() => WeaponItemsManager.Instance!.UpdateWeaponsInSlots();

    [Benchmark]
    public void Changing()
    {
        _isOther = !_isOther;
        ShortcutManager.Instance!.shortcutsList[_isOther ? 1 : 0].Click();
    }

    private void Start(params string[] weapons)
    {
        _ = typeof(FP_Controller).Assembly; // loads the assembly, or content would not find its classes
        _host = new Host(new HostOptions { IsHeadless = true, IsStepped = true, Seed = 1, ContentRoots = [Path.GetFullPath("content"), Path.GetFullPath("tests")] });
        _device = _host.System<InputSystem>().CreateSource();
        _host.Scenes.Load("player-yard");
        Run(1);
        foreach (var weapon in weapons)
        {
            var data = Resources.Asset<WeaponItemData>(weapon)!;
            Inventory.Instance!.AddItem(data);
            WeaponItemsManager.Instance!.SetDailyWeapon(data.itemID);
        }
        Run(2);
    }

    private void Run(int seconds)
    {
        for (var frame = 0; frame < seconds * 60; frame++)
            _host.Frame();
    }
}
