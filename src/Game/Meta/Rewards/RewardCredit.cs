namespace Korvath;

/// <summary>What the reward window gives. It knows supplies, and armour by its points, but nothing that could be owned already.</summary>
public static class RewardCredit
{
    private const int LastWeaponSlot = 6;

    private static SaveData Saved => PlayerDataManager.Data;

    public static bool Knows(RewardItemType type) =>
        type is not (RewardItemType.None or RewardItemType.Weapon or RewardItemType.Plank or RewardItemType.Portal or RewardItemType.SecretSet);

    public static void Give(RewardItemAsset reward, float multiplier)
    {
        switch (reward.type)
        {
            case RewardItemType.Currency:
                Saved.Money += reward.GetMoneyCount(multiplier);
                break;
            case RewardItemType.Detail or RewardItemType.Medkit or RewardItemType.WeaponSkin or RewardItemType.Ticket:
                reward.AwardPlayerOrGetMoneyCompensation(awardPlayer: true, countForAd: 0);
                break;
            case RewardItemType.Armor:
                PlayerHealthController.Instance.OrNone()?.AddArmor(reward.count);
                break;
            case RewardItemType.Ammo:
                AddAmmunition(reward.ammoCount);
                break;
            case RewardItemType.ConsumableSet:
                GiveSupplies(reward);
                break;
            case RewardItemType.RCoin:
                Saved.RoguelikeData.RCoin += reward.count;
                break;
        }
    }

    private static void GiveSupplies(RewardItemAsset set)
    {
        if (set.medkitCount > 0)
            RewardItemAsset.AddMedkits(set.medkitCount);
        if (set.armorCount > 0)
            PlayerHealthController.Instance.OrNone()?.AddArmor(set.armorCount);
        Saved.Portals += Math.Max(0, set.portalsCount);
        if (set.ammoCount > 0)
            AddAmmunition(set.ammoCount);
    }

    /// <summary>Adds so many percent of what each gun starts with, a cartridge at least. One that was never fired still has its start.</summary>
    private static void AddAmmunition(int percent)
    {
        for (var slot = 0; slot <= LastWeaponSlot; slot++)
        {
            if (WeaponItemsManager.Instance.OrNone()?.GetWeaponFromSlot(slot) is not { category: not (WeaponItemCategory.Melee or WeaponItemCategory.Other) } weapon)
                continue;
            var start = weapon.maxAmmoInMag * weapon.maxUnitStart;
            var reserve = Saved.Items.HasSavedAmmoInPack(weapon.itemID) ? Saved.Items.GetCurrentAmmoInPack(weapon.itemID) : start;
            Saved.Items.SetCurrentAmmoInPack(weapon.itemID, reserve + Math.Max(1, start * percent / 100));
        }
    }
}
