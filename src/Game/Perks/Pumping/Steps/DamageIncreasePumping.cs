namespace Korvath;

/// <summary>A step that counts while the player holds a weapon of certain categories.</summary>
public class DamageIncreasePumping : AbstractPumping
{
    public List<WeaponItemCategory> categories = [];

    public bool CheckWeaponCategory(int category) => categories.Contains((WeaponItemCategory)category);

    public override string GetDescription() => PlainDescription;

    public override int GetValue() =>
        WeaponItemsManager.Instance.OrNone()?.GetCurrentWeaponItem()?.weaponData is { } weapon && CheckWeaponCategory((int)weapon.category) ? base.GetValue() : 0;
}
