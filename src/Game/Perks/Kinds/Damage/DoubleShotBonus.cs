namespace Korvath;

/// <summary>Some hits count twice: the chance in percent.</summary>
public class DoubleShotBonus : WeaponPerk
{
    public override string NameKey => "DOUBLESHOT";

    public override bool IsActive() => Roll(value);
}
