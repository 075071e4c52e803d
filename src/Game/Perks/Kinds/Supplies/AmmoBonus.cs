namespace Korvath;

/// <summary>Ammunition for every weapon of the run, in percent of what it started with.</summary>
public class AmmoBonus : RunPerk
{
    public override string NameKey => "AMMO";
    public override bool? IsHeldOnce => false;
    public override bool IsSupply => true;

    public override void AddBonus()
    {
        base.AddBonus();
        if (WeaponItemsManager.Instance.OrNone() is not { } weapons)
            return;
        foreach (var carried in RoguelikeManager.Items.Data.OfType<Weapon>())
        {
            if (weapons.GetItemDataByItemID(carried.ID) is not { category: not (WeaponItemCategory.Melee or WeaponItemCategory.Other) } weapon)
                continue;
            carried.AddAmmoInPack((int)(weapon.maxAmmoInMag * weapon.maxUnitStartRogulike / 100f * value), refillMagazine: true);
            weapons.UpdateAmmo(carried.ID);
        }
    }
}
