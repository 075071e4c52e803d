using System.Diagnostics;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Arsenal;

/// <summary>Takes each weapon for the first time, drawn and in real time, and prints its longest frame, in ms: at most 30.</summary>
internal static class FirstTakes
{
    public static int Run()
    {
        _ = typeof(FP_Controller).Assembly; // loads the assembly, or content would not find its classes
        using var host = new Host(new HostOptions { IsOffscreen = true, Seed = 1, ContentRoots = [Path.GetFullPath("content"), Path.GetFullPath("tests")] });
        host.Scenes.Load("player-yard");
        LongestFrame(host, 3);
        var usual = LongestFrame(host, 0.5f);
        var takes = new List<(string Name, double Take, double Longest)>();
        foreach (var weapon in WeaponYard.Weapons)
        {
            Inventory.Instance!.AddItem(weapon);
            var begin = Stopwatch.GetTimestamp();
            WeaponItemsManager.Instance!.SetDailyWeapon(weapon.itemID);
            var take = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
            takes.Add((weapon.itemName, take, LongestFrame(host, 0.5f)));
            if (WeaponItemsManager.Instance.currentWeaponItem?.weaponData != weapon)
                Console.WriteLine($"{weapon.itemName} isn't in hand.");
        }
        Console.WriteLine($"without a change {usual:0}");
        foreach (var (name, take, longest) in takes.OrderByDescending(static entry => entry.Take + entry.Longest))
            Console.WriteLine($"{name,-24}{take,6:0} + {longest,4:0}");
        return 0;
    }

    private static double LongestFrame(Host host, float seconds)
    {
        var longest = 0.0;
        for (var end = Time.RealNow + seconds; Time.RealNow < end;)
        {
            var begin = Stopwatch.GetTimestamp();
            host.Frame();
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
        }
        return longest;
    }
}
