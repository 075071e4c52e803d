namespace Korvath;

/// <summary>A weapon of a run, with its own perks; what enemies strike with is a <see cref="UniUnit.Weapon"/>. Stored are only their numbers.</summary>
[Record]
public partial class Weapon : Item
{
    private int level = 1;
    private int ammoInMag;
    private int ammoInPack;
    private int slot = -1;
    private int skin;
    [RunTime] private AbstractAbilities? ability;
    private List<int> abilityIndex = [];

    public Weapon() { }

    public Weapon(int id) : base(id) { }

    public Weapon(int id, int level, int ammoInMag = 0, int ammoInPack = 0, int slot = -1, int skin = 0) : base(id) =>
        (this.level, this.ammoInMag, this.ammoInPack, this.slot, this.skin) = (level, ammoInMag, ammoInPack, slot, skin);

    public int Level => level;
    public int AmmoInMag => ammoInMag;
    public int AmmoInPack => ammoInPack;

    /// <summary>The quick slot in which it lies; below 0 for none.</summary>
    public int Slot => slot;
    public int Skin => skin;

    public AbstractAbilities Ability => ability ??= AbstractAbilities.Parse(abilityIndex);

    private WeaponItemData? Data => WeaponItemsManager.Instance.OrNone()?.GetItemDataByItemID(ID);

    public void SetAmmoInMag(int value) => ammoInMag = value;

    public void SetAmmoInPack(int value) => ammoInPack = value;

    public void SetSlot(int value) => slot = value;

    public void SetSkin(int value) => skin = value;

    public void UpgradeLeve() => level++;

    /// <summary>Adds cartridges as far as it can carry them, and tells how many that were beside the magazine's.
    /// What fires without reloading has all of them in its magazine, and never so many that they read as endless.</summary>
    public int AddAmmoInPack(int count, bool refillMagazine)
    {
        if (Data is not { } data)
            return 0;
        if (data.isMinigunWeapon)
        {
            var loaded = ammoInMag;
            ammoInMag = Math.Max(loaded, Math.Min(loaded + count, Magazine.Endless - 1));
            return ammoInMag - loaded;
        }
        var before = ammoInPack;
        ammoInPack = Math.Clamp(ammoInPack + count, 0, MostInPack(data));
        if (refillMagazine)
            ammoInMag = data.maxAmmoInMag;
        return ammoInPack - before;
    }

    /// <summary>So many more cartridges it can carry.</summary>
    public int RoomForAmmo => Data is not { } data ? 0 : data.isMinigunWeapon ? Magazine.Endless - 1 - ammoInMag : MostInPack(data) - ammoInPack;

    private int MostInPack(WeaponItemData data) =>
        WithPercent(data.maxAmmoInMag, Ability.GetParameter<AmmoMaxInMagIncreaseBonus>()) * WithPercent(data.maxUnit, Ability.GetParameter<AmmoMaxInPackIncreaseBonus>());

    public void ClearAbility()
    {
        ability = null;
        abilityIndex.Clear();
    }

    /// <summary>Call it before the weapon is stored.</summary>
    public void UpdateAbilityIndex() => abilityIndex = Ability.GetListID();

    public Weapon Clone() => Clone(Ability.Data);

    /// <summary>The same weapon with other perks.</summary>
    public Weapon Clone(List<AbstractBonus> perks)
    {
        var copy = new Weapon(ID, level, ammoInMag, ammoInPack, slot, skin);
        copy.Ability.Add(perks);
        copy.UpdateAbilityIndex();
        return copy;
    }

    /// <summary>The same weapon with the same perks.</summary>
    public override bool Equals(object? other) =>
        other is Weapon weapon && weapon.ID == ID && weapon.Ability.GetListID().SequenceEqual(Ability.GetListID());

    public override int GetHashCode() => ID;

    private static int WithPercent(int value, int percent) => value + (int)(value / 100f * percent);
}
