using System.Globalization;
using Benchmarks.Fights;
using Korvath;
using Piloting;

namespace Benchmarks.Arsenal;

/// <summary>
/// Practises at the range with one weapon of each kind, or with those that are named: <c>range [SKILL] [NAME …]</c>.
/// No practice may pay more than a fight does.
/// </summary>
internal static class RangeTable
{
    private const int Practices = 3;

    /// <summary>Metres above the ground of a target's face, which pays most.</summary>
    private const float Face = 1.55f;

    public static int Run(string[] words)
    {
        using var world = new FightWorld(PilotSkill.Of(Words.Skill(words, 0, "good")), seed: 1);
        PlayerDataManager.Data.Tutorial.ShootingGalleryTutorialCompleted = PlayerDataManager.Data.Tutorial.ShootingGalleryTutorialZoneTriggered = true;
        var range = new Practice(world, Face);
        Console.WriteLine("weapon                 shots  targets  heads   money  an hour");
        foreach (var weapon in Choose(words.Skip(1).ToArray()))
        {
            TakeNothingBut(weapon);
            world.Wait(2);
            var (begin, money) = (Engine.Scenes.Time.RealNow, PlayerDataManager.Data.Money);
            var (shots, targets, heads) = (0, 0, 0);
            for (var time = 0; time < Practices; time++)
            {
                range.Shoot();
                var result = ShootingGalleryManager.Instance!.resultData;
                (shots, targets, heads) = (shots + result.shotAttempts, targets + result.shotsOnTarget, heads + result.headshots);
                range.Leave();
            }
            money = PlayerDataManager.Data.Money - money;
            var hours = (Engine.Scenes.Time.RealNow - begin) / 3600;
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{weapon.name,-22}{shots / (float)Practices,6:0.0}{targets / (float)Practices,9:0.0}{heads / (float)Practices,7:0.0}{money / (float)Practices,8:0}{money / hours,9:0}"));
        }
        return 0;
    }

    /// <summary>The pilot changes weapons as long as he has several.</summary>
    private static void TakeNothingBut(WeaponItemData weapon)
    {
        foreach (var slot in ShortcutManager.Instance!.shortcutsList)
            Inventory.Instance!.RemoveItemFromShortcut(slot.ID);
        Inventory.Instance!.AddItem(weapon);
        WeaponItemsManager.Instance!.SetDailyWeapon(weapon.itemID);
        ShortcutManager.Instance.UpdateShortcuts();
    }

    private static List<WeaponItemData> Choose(string[] names)
    {
        var all = WeaponYard.Weapons.OrderBy(static weapon => weapon.power).ToList();
        Words.CheckAll(names, all.Select(static weapon => weapon.name));
        return names.Length > 0 ? all.FindAll(weapon => names.Contains(weapon.name)) : [.. all.DistinctBy(static weapon => (weapon.weaponClass, weapon.category))];
    }
}
