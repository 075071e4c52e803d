namespace Korvath;

/// <summary>A weapon of a run, with its own perks. Stored are only their numbers.</summary>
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
    public int Skin => skin;

    public AbstractAbilities Ability => ability ??= AbstractAbilities.Parse(abilityIndex);

    public void ClearAbility()
    {
        ability = null;
        abilityIndex.Clear();
    }

    /// <summary>Call it before the weapon is stored.</summary>
    public void UpdateAbilityIndex() => abilityIndex = Ability.GetListID();

    /// <summary>The same weapon with the same perks.</summary>
    public override bool Equals(object? other) =>
        other is Weapon weapon && weapon.ID == ID && weapon.Ability.GetListID().SequenceEqual(Ability.GetListID());

    public override int GetHashCode() => ID;
}
