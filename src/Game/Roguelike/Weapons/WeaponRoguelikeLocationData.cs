namespace Korvath;

/// <summary>Which weapons come more often in some places of a run, from one number on until the next entry begins.</summary>
public class WeaponRoguelikeLocationData : DataAsset
{
    /// <summary>Counted from 1, as players do.</summary>
    public int minLocationNumber = 1;
    public List<WeaponItemData> weaponsWithHighPriority = [];
    public float chanceDropStandardWeapon = 50;
    public float chanceDropHighPriorityWeapon = 50;

    public List<WeaponItemData> GetPriorityWeapon() => weaponsWithHighPriority;

    public List<WeaponItemData> GetAllWeapon(int weaponLevel) => GetAvailableWeapons([], weaponLevel).ConvertAll(static candidate => candidate.weaponItem);

    public WeaponItemData? GetRandomWeapon(List<WeaponItemData>? ignored, int weaponLevel) => CalculateRandomWeapon(GetAvailableWeapons(ignored, weaponLevel));

    /// <summary>The player's own weapons that can have this level; if there are none, those that can have the next lower one.</summary>
    public List<WeaponChance> GetAvailableWeapons(List<WeaponItemData>? ignored, int weaponLevel)
    {
        var owned = RoguelikeManager.GetAvailableWeapons().Select(static id => WeaponItemsManager.Instance.OrNone()?.GetItemDataByItemID(id))
            .OfType<WeaponItemData>().ToList();
        if (!TutorialManager.isRoguelikeMinibaseTutorialCompleted)
            owned.RemoveAll(static weapon => !weapon.HasSkins); // the first ones found are to look new
        List<WeaponItemData> fitting = [];
        for (var level = weaponLevel; level >= 0 && fitting.Count == 0; level--)
            fitting = owned.FindAll(weapon => weapon.maxLevel >= level);
        fitting.RemoveAll(static weapon => weapon.category == WeaponItemCategory.Other);
        var wanted = fitting.FindAll(weapon => ignored?.Contains(weapon) != true);
        return (wanted.Count > 0 ? wanted : fitting).ConvertAll(weapon => new WeaponChance(weapon,
            weaponsWithHighPriority.Contains(weapon) ? chanceDropHighPriorityWeapon : chanceDropStandardWeapon));
    }

    /// <summary>A weapon just bought in the arsenal comes first, once.</summary>
    public WeaponItemData? CalculateRandomWeapon(List<WeaponChance> candidates)
    {
        var store = PlayerLocalDataController.Instance;
        if (candidates.Find(candidate => store.GetPurchasedWeaponOnRoguelike(candidate.weaponItem.itemID)) is { } bought)
        {
            store.DeletePurchasedWeaponOnRoguelike(bought.weaponItem.itemID);
            return bought.weaponItem;
        }
        return candidates.Count == 0 ? null : AppUtilities.DrawByWeight(candidates, static candidate => candidate.chance).weaponItem;
    }

    /// <summary>A weapon that the player carries comes better than it is: never plain, and never with the same perks again.</summary>
    public List<AbstractBonus> GetRandomBonuses(WeaponItemData weapon, int level, int minCount, int maxCount, List<AbstractBonus> ignored)
    {
        var carried = RoguelikeManager.Items.GetWeaponByID(weapon.itemID);
        var rows = RoguelikeManager.WeaponRoguelikeSetting.bonusSettings.FindAll(row =>
            row.count >= minCount && row.count <= maxCount && !(row.count == 0 && carried?.Level == level));
        var count = rows.Count == 0 ? 0 : AppUtilities.DrawByWeight(rows, WeightOf).count;
        ignored = [.. ignored];
        if (carried?.Ability.Data is { Count: > 0 } perks)
            ignored.Add(perks[Chance.Range(0, perks.Count)]);
        return RoguelikeManager.BonusData.GetRandomWeaponBonuses(weapon, count, null, ignored);
    }

    private static float WeightOf(BonusCount row)
    {
        var weight = row.chance + GameplayManager.Abilities.GetParameter<DropRateWeaponIncreasedGroupPumping>(row.count);
        return TournamentManager.HardcodedGame is { } game ? weight + weight / 100 * game.GetChangeWeapon(row.count) * game.sign : weight;
    }

    public sealed record WeaponChance(WeaponItemData weaponItem, float chance);
}
