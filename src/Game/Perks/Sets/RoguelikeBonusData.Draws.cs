namespace Korvath;

// Weighted draws, from which the offers are made.
public partial class RoguelikeBonusData
{
    public List<AbstractBonus> GetRandomBonuses(int count, List<AbstractBonus>? addBonus) => GetRandomBonuses(count, addBonus, null);

    public List<AbstractBonus> GetRandomBonuses(int count, List<AbstractBonus>? addBonus, List<AbstractBonus>? ignoreBonus) =>
        GetBonuses(bonuses, count, addBonus, ignoreBonus, null);

    public List<AbstractBonus> GetRandomUltaBonuses(int count) =>
        GetBonuses(bonuses.FindAll(static bonus => bonus is AbstractUltimateBonus), count, null, null, null);

    public List<AbstractBonus> GetRandomWeaponBonuses(WeaponItemData? weapon, int count, List<AbstractBonus>? addBonus, List<AbstractBonus>? ignoreBonus) =>
        GetBonuses(weaponBonuses, count, addBonus, ignoreBonus, weapon);

    /// <summary>Draws so many perks of different classes, those of addBonus first. With too few to choose from there are fewer.</summary>
    public List<AbstractBonus> GetBonuses(List<AbstractBonus>? list, int count, List<AbstractBonus>? addBonus, List<AbstractBonus>? ignoreBonus, WeaponItemData? weapon)
    {
        var pool = list?.FindAll(static bonus => bonus.Init()) ?? [];
        var drawn = (addBonus ?? []).FindAll(pool.Remove);
        foreach (var bonus in ignoreBonus ?? [])
            pool.Remove(bonus);
        if (weapon is not null)
            pool.RemoveAll(bonus => !bonus.IsFor(weapon));
        while (drawn.Count < count && pool.Count > 0)
            drawn.Add(Draw(pool));
        return drawn;
    }

    /// <summary>Takes one perk out, and with it all that must not stand beside it.</summary>
    private static AbstractBonus Draw(List<AbstractBonus> pool)
    {
        var drawn = AppUtilities.DrawByWeight(pool, static bonus => bonus.chance);
        pool.RemoveAll(bonus => bonus.GetType() == drawn.GetType());
        if (drawn is AbstractUltimateBonus && pool.Exists(static bonus => bonus is not AbstractUltimateBonus))
            pool.RemoveAll(static bonus => bonus is AbstractUltimateBonus);
        return drawn;
    }
}
