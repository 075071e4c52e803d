using System.Globalization;
using Engine.Input;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Arsenal;

/// <summary>
/// Holds the trigger of every weapon for 24 s and tells what comes of it, by rising power: <c>weapons [NAME …]</c>.
/// Harm should rise with power, and nothing be best at everything.
/// </summary>
internal static class WeaponTable
{
    private const float Seconds = 24;

    /// <summary>How much a walker bears where one holds a weapon of this power.</summary>
    private static readonly (int Power, float Health)[] Walkers =
        [(100, 100), (130, 104), (170, 130), (200, 150), (230, 170), (270, 200), (310, 230), (360, 260), (450, 320), (600, 430), (720, 495)];

    public static int Run(string[] names)
    {
        var rows = Measure(frameRate: 60, names);
        var slowRows = Measure(frameRate: 30, names);
        Console.WriteLine($"{"weapon",-22}{"power",6}{"hits",6}{"harm/s",8}{"rate",7}{"at 60",7}{"at 30",7}");
        foreach (var (weapon, harm, rate) in rows.OrderBy(static row => row.Weapon.power))
        {
            var hits = MathF.Ceiling(HealthAt(weapon.power) / weapon.damage);
            var atThirty = slowRows.Find(row => row.Weapon.type == weapon.type).Rate;
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{weapon.itemName,-22}{weapon.power,6}{hits,6}{harm,8:0}{weapon.fireRate,7}{rate,7:0}{atThirty,7:0}"));
        }
        return 0;
    }

    private static List<(WeaponItemData Weapon, float Harm, float Rate)> Measure(int frameRate, string[] names)
    {
        using var yard = new WeaponYard(frameRate);
        Words.CheckAll(names, WeaponYard.Weapons.Select(static weapon => weapon.name));
        var rows = new List<(WeaponItemData, float, float)>();
        var harm = yard.Stand(distance: 1.2f);
        foreach (var data in WeaponYard.Weapons.Where(data => !data.isThrowingWeapon && (names.Length == 0 || names.Contains(data.name))).ToArray())
        {
            var weapon = yard.Take(data);
            rows.Add(Hold(yard, weapon, harm));
        }
        return rows;
    }

    private static (WeaponItemData, float, float) Hold(WeaponYard yard, AbstractWeapon weapon, Func<float> harm)
    {
        var (start, before) = (Time.Now, harm());
        var (suffered, left, last) = (before, weapon.currentAmmoInMag, double.NaN);
        var shortest = double.MaxValue;
        while (Time.Now - start < Seconds)
        {
            if (weapon.isReloading) // a trigger that is held would break the loading of shells off
                yard.Device.Release(Key.MouseLeft);
            else
                yard.Device.Press(Key.MouseLeft);
            yard.Frame();
            PlayerHealthController.Instance!.SetHealth(100); // his own rockets would kill him, and the dead try no more weapons
            var fired = weapon is MeleeWeapon or MinigunWeapon ? harm() > suffered : weapon.currentAmmoInMag < left;
            (suffered, left) = (harm(), weapon.currentAmmoInMag);
            if (!fired)
                continue;
            if (!double.IsNaN(last))
                shortest = Math.Min(shortest, Time.Now - last);
            last = Time.Now;
        }
        yard.Device.Release(Key.MouseLeft);
        yard.Run(0.5f);
        return (weapon.weaponData, (harm() - before) / Seconds, (float)(60 / shortest));
    }

    private static float HealthAt(int power)
    {
        var next = Array.FindIndex(Walkers, row => row.Power >= power);
        if (next <= 0)
            return next == 0 ? Walkers[0].Health : Walkers[^1].Health;
        var (from, to) = (Walkers[next - 1], Walkers[next]);
        return float.Lerp(from.Health, to.Health, (float)(power - from.Power) / (to.Power - from.Power));
    }
}
