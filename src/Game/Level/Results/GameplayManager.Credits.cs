namespace Korvath;

// Kills and score, and what goes straight into the player's record.
public partial class GameplayManager
{
    private static SaveData Saved => PlayerDataManager.Data;

    public void AddKill()
    {
        currentWaveKilledZombie++;
        killCount++;
        if (WeaponItemsManager.Instance.OrNone()?.currentWeaponItem.OrNone() is { } weapon)
            Saved.StatisticWeapons.SetWeaponKill(weapon.itemData.itemID);
    }

    public void AddScore(float value) => playerScore += (int)value;

    public void AddMoney(int value) => Saved.Money += value;

    public void RemoveMoney(int value) => Saved.Money -= value;

    /// <summary>Gears, with which cars are built.</summary>
    public void AddLoot(int value) => Saved.Details += value;

    public void AddTickets(int value) => Saved.RoguelikeData.Tickets += value;

    public void AddRCoin(int value) => Saved.RoguelikeData.RCoin += value;

    public void AddBattlePassExperience_Save(int value) => BattlePassManager.Instance.OrNone()?.AddExperience(value);

    /// <summary>The pieces go to the skin that this level drops.</summary>
    public void AddSkinDetail(int value)
    {
        if (value == 0 || SkinManager.Instance.OrNone() is not { } skins)
            return;
        var skin = skins.GetGeneratedWeaponLootSkin();
        skins.AddCollectDetail(skin.weaponIndex, skin.skinID, value);
        skins.AddCollectedWeaponSkinPartsCount(value);
    }

    public void AddPurshasedWeapons(List<int> itemIDs)
    {
        foreach (var itemID in itemIDs)
            if (WeaponItemsManager.Instance.OrNone()?.GetItemDataByItemID(itemID) is { } weapon)
                Inventory.Instance.OrNone()?.AddItem(weapon);
    }

    /// <summary>A weapon's new perks replace those that it had, and pieces of the skin that it wore come with them.</summary>
    public void AddPurshasedAbilityWeapons(List<Weapon> weapons)
    {
        foreach (var weapon in weapons.OfType<Weapon>()) // a stored list may hold empty entries
            if (weapon.Ability.GetListID().Count > 0)
            {
                Saved.AbilityWeapons.Add(new AbilityWeaponSave(weapon.ID, weapon.Ability));
                AddPiecesOfSkin(weapon);
            }
    }

    /// <summary>None for a skin that is complete, or can't be collected.</summary>
    public static int GetPiecesOfSkin(Weapon weapon) =>
        SkinManager.Instance.OrNone()?.GetSkinsByItemID(weapon.ID).FirstOrDefault(skin => skin.ID == weapon.Skin) is { isCollected: false, exclusive: false }
            ? RoguelikeManager.RoguelikeMissionData.countAddDetailSkin : 0;

    private static void AddPiecesOfSkin(Weapon weapon)
    {
        if (GetPiecesOfSkin(weapon) is > 0 and var pieces)
            SkinManager.Instance!.AddCollectDetailByItemID(weapon.ID, weapon.Skin, pieces);
    }
}
