using Engine.Input;
using Engine.Rendering;
using Korvath;

namespace Benchmarks.Arsenal;

/// <summary>
/// Draws each weapon from the player's eye, a row for one, a file for a slot: at rest, aimed, firing, and in the middle of a reload:
/// <c>sheet FOLDER [NAME …]</c>. Cover the names: are they told apart? Does every sight point at what is hit?
/// A second file has their skins.
/// </summary>
internal static class WeaponSheet
{
    public static int Run(string[] words)
    {
        using var yard = new WeaponYard(isDrawn: true);
        Words.CheckAll(words.Skip(1), WeaponYard.Weapons.Select(static weapon => weapon.name));
        foreach (var slot in WeaponYard.Weapons.GroupBy(static weapon => weapon.category).ToArray())
        {
            var chosen = slot.Where(weapon => words.Length < 2 || words.Contains(weapon.name)).ToArray();
            if (chosen.Length == 0)
                continue;
            Save(chosen.SelectMany(weapon => ShowAtWork(yard, weapon)), Path.Combine(words[0], $"{slot.Key}.png"));
            Save(chosen.SelectMany(weapon => ShowSkins(yard, weapon)), Path.Combine(words[0], $"{slot.Key}_skins.png"));
            Console.WriteLine(string.Join(", ", chosen.Select(static weapon => weapon.itemName)));
        }
        return 0;
    }

    private static void Save(IEnumerable<Picture> taken, string file)
    {
        var views = taken.ToArray();
        using var sheet = Picture.Sheet(views, columns: 4);
        sheet.Save(file);
        Console.WriteLine(file);
        Array.ForEach(views, static view => view.Dispose());
    }

    private static IEnumerable<Picture> ShowSkins(WeaponYard yard, WeaponItemData data)
    {
        var weapon = yard.Take(data);
        foreach (var skin in data.skins)
        {
            weapon.UpdateMaterials(skin.material);
            yield return yard.Draw();
        }
        weapon.StopUseItem();
    }

    private static IEnumerable<Picture> ShowAtWork(WeaponYard yard, WeaponItemData data)
    {
        var weapon = yard.Take(data);
        yield return yard.Draw();

        yard.Device.Press(Key.MouseRight);
        yard.Run(0.6f);
        yield return yard.Draw();
        yard.Device.Release(Key.MouseRight);
        yard.Run(0.6f);

        yard.Device.Press(Key.MouseLeft);
        yard.Run(data.isThrowingWeapon ? 0.3f : data.isMeleeWeapon ? 0.2f / data.attackSpeed : data.isMinigunWeapon ? 1 : 0.01f);
        yield return yard.Draw();
        yard.Device.Release(Key.MouseLeft);
        yard.Run(2);

        yard.Device.Press(Key.R);
        yard.Run(0.1f);
        yard.Device.Release(Key.R);
        yard.Run(0.8f / data.reloadSpeed);
        yield return yard.Draw();
        weapon.StopUseItem();
        yard.Run(0.2f);
    }
}
