namespace Korvath;

/// <summary>An ordered set of perks that the game questions by their class.</summary>
public partial class AbstractAbilities
{
    protected readonly List<AbstractBonus> data = [];

    /// <summary>The perks with these ids; ids that no perk has are passed over.</summary>
    public static AbstractAbilities Parse(List<int> ids)
    {
        var abilities = new AbstractAbilities();
        var known = Resources.AllAssets<AbstractBonus>();
        foreach (var id in ids)
            if (known.FirstOrDefault(perk => perk.id == id) is { } bonus)
                abilities.Add(bonus);
        return abilities;
    }

    public List<int> GetListID() => data.ConvertAll(perk => perk.id);

    public virtual void Add(AbstractBonus bonus) => data.Add(bonus);

    /// <summary>Takes out all perks of this class.</summary>
    public virtual void Remove<T>() where T : AbstractBonus => data.RemoveAll(static bonus => bonus is T);

    public virtual bool Contains<T>() where T : AbstractBonus => GetBonus<T>() is not null;

    /// <summary>The first perk of this class, or none.</summary>
    public virtual T? GetBonus<T>() where T : AbstractBonus
    {
        foreach (var bonus in data)
            if (bonus is T found)
                return found;
        return null;
    }

    /// <summary>Asks the first perk of this class alone.</summary>
    public virtual bool BonusIsActive<T>() where T : AbstractBonus => GetBonus<T>()?.IsActive() == true;

    /// <summary>What all perks of this class add up to.</summary>
    public virtual int GetParameter<T>() where T : AbstractBonus
    {
        var sum = 0;
        foreach (var bonus in data)
            if (bonus is T)
                sum += bonus.GetValue();
        return sum;
    }

    public bool Contains<T>(int weaponID) where T : AbstractBonus => GetBonus<T>(weaponID) is not null;

    /// <summary>The first perk of this class that belongs to a weapon, or none.</summary>
    public T? GetBonus<T>(int weaponID) where T : AbstractBonus
    {
        foreach (var bonus in GetWeaponBonuses(weaponID))
            if (bonus is T found)
                return found;
        return null;
    }

    public bool BonusIsActive<T>(int weaponID) where T : AbstractBonus => GetBonus<T>(weaponID)?.IsActive() == true;

    public int GetParameterWeapon<T>(int weaponID) where T : AbstractBonus
    {
        var sum = 0;
        foreach (var bonus in GetWeaponBonuses(weaponID))
            if (bonus is T)
                sum += bonus.GetValue();
        return sum;
    }

    /// <summary>The perks that belong to a weapon.</summary>
    public virtual List<AbstractBonus> GetWeaponBonuses(int weaponID) => data;
}
