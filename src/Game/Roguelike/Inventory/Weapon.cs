namespace Korvath;

/// <summary>A weapon of a run, with its own perks.</summary>
[Record]
public partial class Weapon : Item
{
    [RunTime] private AbstractAbilities ability = new();

    public Weapon() { }

    public Weapon(int id) : base(id) { }

    public AbstractAbilities Ability => ability;
}
