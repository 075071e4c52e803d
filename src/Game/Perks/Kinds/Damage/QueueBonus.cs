namespace Korvath;

/// <summary>A burst hits harder the longer it lasts: so many percent more at each step.</summary>
public class QueueBonus : WeaponPerk
{
    /// <summary>Seconds from one step to the next.</summary>
    public float timeAdd = 1;

    public override string NameKey => "QUEUE";

    public override bool IsOfUseTo(WeaponItemData weapon) => weapon.isFirearmWeapon;
}
