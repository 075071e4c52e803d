namespace Korvath;

/// <summary>The catalogue of all perks. It draws what is offered and knows which perk a stored id means.</summary>
public partial class RoguelikeBonusData : DataAsset
{
    /// <summary>Offered to the player between locations.</summary>
    public List<AbstractBonus> bonuses = [];
    /// <summary>Rolled onto the weapons of a run.</summary>
    public List<AbstractBonus> weaponBonuses = [];
    /// <summary>Bought for good between runs.</summary>
    public List<AbstractGroupPumping> pumping = [];

    public List<AbstractBonus> Bonuses => bonuses;

    public List<AbstractBonus> WeaponBonuses => weaponBonuses;

    /// <summary>The perk that a stored id means, or none.</summary>
    public AbstractBonus? GetBonus(int id) =>
        bonuses.Find(bonus => bonus.id == id) ?? weaponBonuses.Find(bonus => bonus.id == id) ?? pumping.Find(group => group.id == id);

    public T? GetBonus<T>() where T : AbstractBonus => bonuses.OfType<T>().FirstOrDefault();

    public T? GetWeaponBonus<T>() where T : AbstractBonus => weaponBonuses.OfType<T>().FirstOrDefault();

    public List<AbstractGroupPumping> GetPumping() => pumping;

    public List<AbstractGroupPumping> GetPumping(PumpingType type) => pumping.FindAll(group => group.pumpingType == type);

    /// <summary>The supplies, one of which is in every offer.</summary>
    public List<AbstractBonus> GetRegularityBonuses() => bonuses.FindAll(static bonus => bonus.regularity);

    public AbstractBonus? GetRandomRegularityBonus() => GetRegularityBonuses() is { Count: > 0 } all ? all[Chance.Range(0, all.Count)] : null;
}

/// <summary>How likely so many perks are.</summary>
public class BonusCount
{
    public int count;
    public float chance;
}
