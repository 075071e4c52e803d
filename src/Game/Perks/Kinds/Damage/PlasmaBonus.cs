using Engine.Rendering;

namespace Korvath;

/// <summary>A flame of another colour with more damage, in percent.</summary>
public class PlasmaBonus : WeaponPerk
{
    public List<Vector4> startColors = [];
    public ColourGradient gradient = new();

    public override string NameKey => "PLASMA";

    public override float ChangeDamage(float damage, AbstractWeapon weapon, bool isSimpleZombie) => AddPercents(damage);

    public override bool IsOfUseTo(WeaponItemData weapon) => weapon.isFlamethrowerWeapon;
}
