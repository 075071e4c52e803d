using Korvath;
using Piloting;

namespace Benchmarks.Fights;

/// <summary>
/// First attempts at single levels: on the way with what the levels before have paid for, at night and in other ages with weapons of the level's own power:
/// <c>balance GROUP [FIRST LEVEL] [LAST LEVEL] [SKILL] [TIMES] [PROCESSES]</c>, the group being Classic, Hardcore or TimeShifting.
/// </summary>
internal static class Armed
{
    private const string One = "one";
    private const int Slots = 4;

    /// <summary>For what a player prepares with who has come so far; guns cost more.</summary>
    private const int Purse = 5000;

    public static int Run(LocationGroupType group, string[] words)
    {
        if (words is [One, var place, var name, .. var seeds])
        {
            foreach (var seed in seeds)
                Console.WriteLine($"= {Play(group, Words.Number(place), PilotSkill.Of(name), Words.Number(seed))}");
            return 0;
        }
        var first = Words.Number(words, 0, 1);
        var skill = Words.Skill(words, 2, "fair");
        Console.WriteLine(Balance.Head);
        for (var level = first; level <= Words.Number(words, 1, first); level++)
            Balance.Tell(level, skill, Processes.Play(["balance", $"{group}", One, $"{level}", skill], Words.Number(words, 3, 6), Words.Number(words, 4, 2), Visit.Read));
        return 0;
    }

    private static Visit Play(LocationGroupType group, int level, PilotSkill skill, int seed)
    {
        if (group == LocationGroupType.Classic)
            return Evening.PlayOnly(level, skill, seed);
        using var world = new FightWorld(skill, seed, frameRate: FrameRates.Of(seed));
        world.Pilot.KnowsAnswers = true;
        Arm(world.Open(group, level).storyModeLocationData!.power);
        PlayerDataManager.Data.Money = Purse;
        return new Attempt(world, level).Play();
    }

    /// <summary>For each slot the gun that is nearest to the level's power, and not above it by more than a little.</summary>
    public static void Arm(int power)
    {
        var owned = Inventory.Instance!;
        var guns = owned.itemsDataList.weaponsDataList.items.OfType<WeaponItemData>().Where(static gun => gun is { isMeleeWeapon: false, isThrowingWeapon: false }).ToList();
        for (var slot = 1; slot <= Slots; slot++)
        {
            var gun = guns.Where(gun => gun.availableShortcut == slot && gun.weaponClass != WeaponItemClass.Projectile).MinBy(gun => Math.Abs(gun.power - power))!;
            owned.AddItem(gun);
            owned.SetItemToShortcut(slot, gun.itemID, purchased: true);
        }
    }
}
