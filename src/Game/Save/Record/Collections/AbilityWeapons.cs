using Korvath.Records;

namespace Korvath;

/// <summary>The perks that a weapon keeps for good.</summary>
[Record]
public class AbilityWeaponSave : CollectionRecord
{
    private int weaponID;
    private List<int> ability = [];
    [RunTime] private AbstractAbilities? abstractAbilities;

    public AbilityWeaponSave() { }

    public AbilityWeaponSave(int weaponID) => this.weaponID = weaponID;

    public AbilityWeaponSave(int weaponID, AbstractAbilities abilities) : this(weaponID) => ability = abilities.GetListID();

    public override string PATH => "abilityWeapons/data/";

    public int WeaponID => weaponID;

    public AbstractAbilities Ability => abstractAbilities ??= AbstractAbilities.Parse(ability);

    public void SetAbility(int index, AbstractAbilities abilities) => SetAbility(index, abilities.GetListID());

    public void SetAbility(int index, List<AbstractBonus> perks) => SetAbility(index, GetListID(perks));

    public static List<int> GetListID(List<AbstractBonus> perks) => perks.ConvertAll(perk => perk.id);

    /// <summary>Takes the ids as they stand, also those of perks that this version doesn't know.</summary>
    internal void SetAbility(int index, AbilityWeaponSave other) => SetAbility(index, [.. other.ability]);

    private void SetAbility(int index, List<int> ids)
    {
        ability = ids;
        abstractAbilities = null;
        Upload(index);
    }
}

/// <summary>The perks of weapons that were bought with them.</summary>
[Record]
public class AbilityWeapons : Records.DataCollection<AbilityWeaponSave>
{
    public override string PATH => "abilityWeapons/data/";

    public override void Add(AbilityWeaponSave value)
    {
        var index = data.FindIndex(weapon => weapon.WeaponID == value.WeaponID);
        if (index >= 0)
            data[index].SetAbility(index, value);
        else
            base.Add(value);
    }

    /// <summary>For a weapon without perks a new set that isn't part of the save.</summary>
    public AbstractAbilities GetAbilityByWeaponID(int weaponID) => FindAbility(weaponID) ?? new AbstractAbilities();

    public AbstractAbilities? FindAbility(int weaponID)
    {
        foreach (var weapon in data)
            if (weapon.WeaponID == weaponID)
                return weapon.Ability;
        return null;
    }
}
