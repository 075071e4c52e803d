namespace Korvath;

/// <summary>Takes over what earlier versions kept as single values on the device.</summary>
internal static class OldProgressImport
{
    private const int CarParts = 16;
    private const int CannonParts = 13;
    private const int Slots = 10;

    private static readonly string[] Zones = ["Portal", "Recreation", "Garage", "Training", "Private"];

    private static PlayerLocalDataController Old => PlayerLocalDataController.Instance;

    public static void Run(SaveData record)
    {
        record.PlayerType = (PlayerLoyalityType)Old.PlayerLoyalityType.Value;
        record.Money = Old.playerMoney.Value;
        record.Armor = (int)Old.playerArmor.Value;
        record.Portals = Old.playerPortals.Value;
        record.Details = Old.playerLoot.Value;
        TakeBuilds(record);
        TakeTutorials(record.Tutorial);
        TakeLevels(record.Locations);
        if (Old.DailyGenerationNum.Value > 0)
            record.Daily.DailyGenerationNum = Old.DailyGenerationNum.Value - 1;
        record.RouletteCount = Old.LuckyWheelGlobalSpinNumber.Value;
        TakeBase(record);
        TakeItems(record);
    }

    private static void TakeBuilds(SaveData record)
    {
        for (var id = 0; id < CarParts && Old.IsCarDetailCollected(id); id++)
            record.ProgressCar.Add(new CarSave(id, Old.GetCarDetailProgressCount(id), true, Old.IsCarDetailShown(id)));
        for (var id = 0; id < CannonParts && Old.IsCannonDetailCollected(id); id++)
            record.ProgressGun.Add(new GunSave(id, Old.GetCannonDetailProgressCount(id), true, Old.IsCannonDetailShown(id)));
    }

    private static void TakeTutorials(TutorialSave tutorial)
    {
        tutorial.MainTutorialCompleted = !Old.NeedMainTutorial.Value;
        tutorial.MainTutorialPart2Completed = !Old.NeedMainTutorialPart2.Value;
        tutorial.CarTutorialCompleted = !Old.NeedCarTutorial.Value;
        tutorial.PlankTutorialCompleted = !Old.NeedPlankTutorial.Value;
        tutorial.SecretTutorialCompleted = tutorial.WeaponSkinTutorialCompleted = !Old.NeedSecretTutorial.Value;
        tutorial.FastShopTutorialCompleted = !Old.NeedFastShopTutorial.Value;
        tutorial.PortalsTutorialCompleted = !Old.NeedPortalsTutorial.Value;
        tutorial.ShootingGalleryTutorialCompleted = !Old.NeedShootingGalleryTutorial.Value;
        tutorial.GameModePortalTutorialCompleted = !Old.NeedGameModePortalTutorial.Value;
        tutorial.CannonTutorialCompleted = !Old.NeedCannonTutorial.Value;
        tutorial.MedicArrowShowCount = Old.MedicArrowShowCount.Value;
        tutorial.MainTutorialStage = Old.MainTutorialStage.Value;
    }

    private static void TakeLevels(Locations locations)
    {
        locations.FreeModeWavesCombo = Old.FreeModeWavesCombo.Value;
        locations.GlobalWave = Old.GetCurrentGlobalWave(1);
        foreach (var group in Resources.AllAssets<LocationGroupData>())
            foreach (var level in group.locationsList)
                if (group.locationGroupType is LocationGroupType.Classic or LocationGroupType.Hardcore or LocationGroupType.TimeShifting)
                    locations.SetLevelOpened(group.locationGroupType, level.serialNumber, Old.IsLevelOpened(group.locationGroupType, level.serialNumber));
        foreach (var group in (ReadOnlySpan<LocationGroupType>)[LocationGroupType.Classic, LocationGroupType.Hardcore, LocationGroupType.TimeShifting])
        {
            locations.SetFreeWavesOnLevels(group, Old.GetFreeWavesOnLevels(group));
            locations.SetStoryWavesOnLevels(group, Old.GetStoryWavesOnLevels(group));
        }
    }

    private static void TakeBase(SaveData record)
    {
        record.Shops.Add(new ShopSave(0, Preferences.GetInt("GunShopUpgradeLevelUnlocked"), Preferences.GetInt("GunShopUpgradeLevelShown", 1) == 1));
        record.Shops.Add(new ShopSave(1, Preferences.GetInt("WorkShopUpgradeLevelUnlocked", 1), Preferences.GetInt("WorkShopUpgradeLevelShown", 1) == 1));
        for (var id = 0; id < Zones.Length; id++)
        {
            var key = Zones[id] + "ZoneUpgrade";
            record.BaseParts.Add(new BasePartSave(id, Preferences.GetInt(key + "InstalledUpgrade")));
            for (var slot = 0; slot <= 3; slot++)
                if (slot == 0 || Preferences.GetInt($"{key}{slot}Purchased") == 1)
                    record.BaseParts[id]!.AddPurchased(id, slot);
        }
    }

    private static void TakeItems(SaveData record)
    {
        record.Items.Add(new ItemSave(MedkitItemData.FirstAidKit, Preferences.GetInt("MedicBagCount", 1), true));
        foreach (var item in Resources.AllAssets<AbstractItemData>())
            if (!item.consumableItem && Preferences.GetInt(item.purchaseSaveKey) == 1)
                record.Items.Add(new ItemSave(item.itemID, 1, true));
        record.Items.CurrentPlank = Old.CurrentPlankId.Value;
        foreach (var weapon in Resources.AllAssets<WeaponItemData>())
            TakeWeapon(record, weapon);
        for (var slot = 0; slot < Slots; slot++)
            if (Old.GetItemFromSlot(slot) is not 0 and var item)
                record.Items.SetItemToSlot(slot, item, true);
    }

    private static void TakeWeapon(SaveData record, WeaponItemData weapon)
    {
        var id = weapon.itemID;
        if (record.Items.IsItemPurchased(id))
        {
            record.Items.SetCurrentAmmoInMag(id, Old.GetCurrentAmmoInMag(id));
            record.Items.SetCurrentAmmoInPack(id, Old.GetCurrentAmmoInPack(id));
        }
        for (var place = 0; place < weapon.skins.Count; place++)
        {
            var skin = weapon.skins[place].ID;
            var (details, isCollected, isUsed) = (Old.GetWeaponSkinCollectedDetailsCount(id, skin), Old.IsWeaponSkinCollected(id, skin), Old.IsWeaponSkinUsed(id, skin));
            if (details > 0 || isCollected || isUsed)
                record.Skins.Add(new SkinSave(id, place, details, isCollected, isUsed));
        }
    }
}
