using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Benchmarks.Costs;
using Benchmarks.Fights;
using Engine.Content;
using Engine.Input;
using Engine.Navigation;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Sheets;

/// <summary>What flashes in the places where one fights, before the eyes of who stands there.</summary>
internal static class FlashVisits
{
    private const float Watching = 8; // seconds
    private const float Firing = 1.5f; // of each rhythm
    private const int Views = 3;
    private const int Crowd = 5;
    private const float Distance = 7; // metres to them
    private const int Blasts = 5; // a second

    /// <summary>Metres to the wall. Only what bursts is fired from further away, too: there a shot can be dark again when its blast comes.</summary>
    private static readonly float[] ToWall = [FlashViews.Close, 4, 9];

    /// <summary>Taps a second; with none he holds it down.</summary>
    private static readonly int[] Rhythms = [0, 4, 5, 6, 8];

    /// <summary>Two groups at once, each in a process of its own.</summary>
    public static int GoEverywhere(string folder)
    {
        var isAnyTooMuch = false;
        Parallel.ForEach(["Roguelike", "Classic", "Hardcore", "TimeShifting"], new ParallelOptions { MaxDegreeOfParallelism = 2 }, group =>
        {
            using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["flashes", folder, group]))!;
            process.WaitForExit();
            isAnyTooMuch |= process.ExitCode != 0;
        });
        return isAnyTooMuch ? 1 : 0;
    }

    /// <summary>Of a group the level whose number comes first, with what happens there, or all.</summary>
    public static IEnumerable<(string Name, float Share)> Visit(string folder, LocationGroupType group, string[] words)
    {
        using var world = new FightWorld(PilotSkill.Good, seed: 1, isDrawn: true, frameRate: Flashes.Rate, size: (Flashes.Width, Flashes.Height));
        Quality.Level = Flashes.Finest;
        foreach (var level in PlaceTable.Levels([$"{group}", .. words.Take(1)]).Select(static level => level.serialNumber).ToArray())
        {
            world.Open(group, level);
            world.Enter(level);
            SpawnManager.Instance!.Enabled = false; // nobody comes
            world.Wait(3);
            while (UIManager.Topmost is { } window) // what a run has brought so far
            {
                window.Close();
                world.Wait();
            }
            var place = $"{group} {level}";
            foreach (var measured in words[Math.Min(1, words.Length)..] switch
            {
                [] => Wait(world, folder, place).Concat(WaitForWaves(world, folder, place)),
                ["enemies", .. var kinds] => Suffer(world, folder, place, kinds),
                ["barrels"] => Burst(world, folder, place),
                var names => Fire(world, folder, place, names),
            })
                yield return measured;
        }
    }

    /// <summary>The same when its waves have changed the place: alarm lamps that burn then have the worst contacts.</summary>
    private static IEnumerable<(string Name, float Share)> WaitForWaves(FightWorld world, string folder, string place)
    {
        var changes = GameObject.FindAll<WaveChange>().Cast<WaveChange>().ToArray();
        if (changes is [])
            yield break;
        foreach (var change in changes)
        {
            change.shows.ForEach(static item => item.SetActive(true));
            change.hides.ForEach(static item => item.SetActive(false));
        }
        world.Wait(3);
        foreach (var measured in Wait(world, folder, $"{place} at its last wave"))
            yield return measured;
    }

    /// <summary>From the arrival, and from where lamps with a loose contact light more of the picture than may flash.</summary>
    private static IEnumerable<(string Name, float Share)> Wait(FightWorld world, string folder, string place)
    {
        var lamps = GameObject.FindAll<Flicker>().Select(static flicker => flicker.GetComponent<Light>()!).ToArray();
        var views = new List<FlashView> { FlashViews.Now };
        if (lamps is not [])
            views.AddRange(FlashViews.Find(world, isLit => Array.ForEach(lamps, lamp => lamp.Enabled = isLit), Views, lamps: lamps));
        foreach (var (number, view) in views.Index().Where(static item => item.Index == 0 || item.Item.Share > Flashes.MostOfPicture))
        {
            FlashViews.Take(view);
            world.Wait(1);
            var name = number == 0 ? place : $"{place} lamps {number}";
            yield return (name, Flashes.Measure(world.Host, () => world.Host.Frame(), Watching, Path.Combine(folder, $"{name}.png")));
        }
    }

    /// <summary>Where a shot lights most of the picture he holds the trigger down, then he taps it, quicker and quicker. What bursts is slow: that he only holds.</summary>
    private static IEnumerable<(string Name, float Share)> Fire(FightWorld world, string folder, string place, string[] names)
    {
        var weapons = WeaponItemsManager.Instance!.weaponDataList.items.OfType<WeaponItemData>().Where(static weapon => !weapon.isMeleeWeapon).ToArray();
        if (names is not ["all"])
            Words.CheckAll(names, weapons.Select(static weapon => weapon.name));
        var player = PlayerHealthController.Instance!;
        foreach (var away in ToWall)
        {
            var fired = weapons.Where(weapon => (names is ["all"] || names.Contains(weapon.name)) && (away == FlashViews.Close || Bursts(weapon))).ToArray();
            if (fired is [])
                yield break;
            var view = FindView(world, away);
            foreach (var weapon in fired)
            {
                Take(world, weapon);
                FlashViews.Take(view);
                world.Wait(0.5f);
                var passed = 0f;
                var name = string.Create(CultureInfo.InvariantCulture, $"{place} {weapon.name} {away} m");
                yield return (name, Flashes.Measure(world.Host, () => Shoot(Bursts(weapon) ? 0 : passed += 1f / Flashes.Rate), Rhythms.Length * Firing, Path.Combine(folder, $"{name}.png")));
                world.Hold(Key.MouseLeft, false);
            }
        }

        static bool Bursts(WeaponItemData weapon) => weapon.isProjectileWeapon || weapon.isThrowingWeapon;

        void Shoot(float passed)
        {
            if (WeaponItemsManager.Instance!.currentWeaponItem is { } weapon)
                weapon.currentAmmoInMag = weapon.weaponData.maxAmmoInMag; // he never loads
            player.SetHealth(100); // his rockets hurt him, too
            world.Hold(Key.MouseLeft, passed * Rhythms[Math.Min((int)(passed / Firing), Rhythms.Length - 1)] % 1 < 0.5f);
            world.Host.Frame();
        }
    }

    /// <summary>Barrels that burst one after another, as far away as he would live through it. A row that stands there goes up within half a second, which tells nothing.</summary>
    private static IEnumerable<(string Name, float Share)> Burst(FightWorld world, string folder, string place)
    {
        var view = FindView(world, ToWall[^1]);
        FlashViews.Take(view);
        var barrel = Resources.Prefab("props/explosive_barrel")!;
        var frame = 0;
        var name = $"{place} barrels {ToWall[^1]} m";
        yield return (name, Flashes.Measure(world.Host, Pass, Watching, Path.Combine(folder, $"{name}.png")));

        void Pass()
        {
            if (frame++ % (Flashes.Rate / Blasts) == 0)
                barrel.Copy(view.Stand + view.Way * (ToWall[^1] - 1) - Vector3.UnitY, Quaternion.Identity).GetComponent<ExplosiveProp>()!.SetOff();
            world.Host.Frame();
        }
    }

    /// <summary>Where a shot lights most of the picture of who stands so far from a wall.</summary>
    private static FlashView FindView(FightWorld world, float away)
    {
        Take(world, WeaponItemsManager.Instance!.weaponDataList.items.OfType<WeaponItemData>().First(static weapon => weapon.isFirearmWeapon));
        var light = FP_Controller.Instance!.GetComponentsBelow<MuzzleLight>()[0];
        return FlashViews.Find(world, isLit => (isLit ? (Action)light.Flare : light.PutOut)(), count: 1, away)[0];
    }

    private static void Take(FightWorld world, WeaponItemData weapon)
    {
        Inventory.Instance!.AddItem(weapon);
        Inventory.Instance.AddItemCount(weapon.itemID, 1); // he may have thrown his last one
        WeaponItemsManager.Instance!.SetDailyWeapon(weapon.itemID);
        world.Wait(1.5f);
    }

    /// <summary>Several of each kind before a wall, who strike and fire at one who stands there and lives on.</summary>
    private static IEnumerable<(string Name, float Share)> Suffer(FightWorld world, string folder, string place, string[] kinds)
    {
        Words.CheckAll(kinds, Duels.FindKinds().Select(static kind => kind.Split('.')[0]));
        var arrival = FlashViews.Now;
        var player = PlayerHealthController.Instance!;
        foreach (var kind in Duels.FindKinds().Select(static kind => kind.Split('.')[0]).Where(kind => kinds is [] || kinds.Contains(kind)))
        {
            var data = Resources.Asset<AbstractUnitData>($"{kind}.config")!;
            var units = Enumerable.Range(0, data.unitType == UnitType.ZombieBoss ? 1 : Crowd).Select(_ => Resources.Prefab("units/Unit")!.Copy().GetComponent<Unit>()!).ToArray();
            Array.ForEach(units, unit => unit.Init(data, fastSpawn: false));
            while (!Array.TrueForAll(units, static unit => unit.Initialized))
                world.Wait();
            FlashViews.Take(arrival);
            var aside = Vector3.Cross(Vector3.UnitY, arrival.Way);
            foreach (var (number, unit) in units.Index())
                if (Navigation.FindPlace(arrival.Stand + arrival.Way * Distance + aside * (number - units.Length / 2), Distance, out var spot))
                    unit.Activate(spot, Turn.Towards(-arrival.Way), awakenedByDefault: true);
            var name = $"{place} {kind}";
            yield return (name, Flashes.Measure(world.Host, Live, Watching, Path.Combine(folder, $"{name}.png")));
            Array.ForEach(units, static unit => Component.Destroy(unit.GameObject));
            world.Wait(2);
        }

        void Live()
        {
            player.SetHealth(60);
            world.Host.Frame();
        }
    }
}
