using System.Runtime.InteropServices;

namespace Korvath;

/// <summary>An ordered set of perks that the game questions by their class; a perk picked twice counts twice.
/// Ask <see cref="GameplayManager.Abilities"/> anew each time. This plain set answers for every weapon from its own list.</summary>
public partial class AbstractAbilities
{
    private readonly List<AbstractBonus> data = [];

    public int Count => data.Count;

    /// <summary>The list itself.</summary>
    public List<AbstractBonus> Data => data;

    /// <summary>Holds a perk without starting its effects; <see cref="AbstractBonus.AddBonus"/> does both.</summary>
    public virtual void Add(AbstractBonus bonus) => data.Add(bonus);

    public virtual void Update(List<AbstractBonus> bonuses)
    {
        AbstractBonus[] wanted = [.. bonuses];
        data.Clear();
        data.AddRange(wanted);
    }

    public virtual void Add(List<AbstractBonus>? bonuses)
    {
        foreach (var bonus in bonuses?.ToArray() ?? [])
            Add(bonus);
    }

    /// <summary>Takes out all perks of this class.</summary>
    public void Remove<T>() where T : AbstractBonus => data.RemoveAll(static bonus => bonus is T);

    public void Clear() => data.Clear();

    /// <summary>Ends what the perks have started. A perk may leave the set by that.</summary>
    public void OnDisable()
    {
        foreach (var bonus in data.ToArray())
            bonus.DisableBonus();
    }

    public virtual bool Contains(AbstractBonus bonus) => data.Contains(bonus);

    public virtual bool Contains<T>() where T : AbstractBonus => GetBonus<T>() is not null;

    public virtual bool Contains<T>(int weaponID) where T : AbstractBonus => GetBonus<T>(weaponID) is not null;

    /// <summary>The perk that came last is of this class.</summary>
    public virtual bool IsLast<T>() where T : AbstractBonus => data is [.., T];

    /// <summary>The first perk of this class, or none.</summary>
    public virtual T? GetBonus<T>() where T : AbstractBonus
    {
        foreach (var bonus in data)
            if (bonus is T found)
                return found;
        return null;
    }

    /// <summary>The first perk of this class that belongs to a weapon, or none.</summary>
    public virtual T? GetBonus<T>(int weaponID) where T : AbstractBonus => GetBonus<T>();

    /// <summary>Asks the first perk of this class in the own list, and no other: not even those of the weapon in hand.</summary>
    public virtual bool BonusIsActive<T>() where T : AbstractBonus
    {
        foreach (var bonus in data)
            if (bonus is T)
                return bonus.IsActive();
        return false;
    }

    /// <summary>Asks the first perk of this class that belongs to a weapon.</summary>
    public virtual bool BonusIsActive<T>(int weaponID) where T : AbstractBonus => GetBonus<T>(weaponID)?.IsActive() == true;

    /// <summary>What the perks of exactly this one's class add up to.</summary>
    public virtual int GetParameter(AbstractBonus? like)
    {
        var sum = 0;
        foreach (var bonus in data)
            if (bonus.GetType() == like?.GetType())
                sum += bonus.GetValue();
        return sum;
    }

    /// <summary>What all perks of this class add up to.</summary>
    public virtual int GetParameter<T>() where T : AbstractBonus
    {
        var sum = 0;
        foreach (var bonus in data)
            if (bonus is T)
                sum += bonus.GetValue();
        return sum;
    }

    /// <summary>What they add up to for a parameter of their kind, which is no weapon.</summary>
    public virtual int GetParameter<T>(int parameter) where T : AbstractBonus
    {
        var sum = 0;
        foreach (var bonus in data)
            if (bonus is T)
                sum += bonus.GetValue(parameter);
        return sum;
    }

    /// <summary>What the perks of this class that belong to a weapon add up to.</summary>
    public virtual int GetParameterWeapon<T>(int idWeapon) where T : AbstractBonus => GetParameter<T>();

    /// <summary>The perks that belong to a weapon.</summary>
    public virtual ReadOnlySpan<AbstractBonus> GetWeaponBonuses(int weaponID) => CollectionsMarshal.AsSpan(data);

    /// <summary>What lists of perks show.</summary>
    public List<ItemFromList> GetList() => data.ConvertAll(static bonus => new ItemFromList { spriteName = bonus.GetSpriteName(), text = bonus.GetText() });

    public List<int> GetListID() => data.ConvertAll(static bonus => bonus.id);
}
