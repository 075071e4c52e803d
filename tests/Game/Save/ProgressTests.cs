using Engine.Content;
using Engine.Platform;
using Engine.Storage;
using Korvath;

namespace Tests.Save;

/// <summary>What a player has done is there again, however the program ended.</summary>
public sealed class ProgressTests : SaveFixture
{
    [Fact]
    public void A_new_player_is_remembered_from_the_first_frame()
    {
        var calls = 0;
        Start(before: () => PlayerDataManager.OnLoaded += () => calls++);
        Assert.Equal(1, calls);
        Assert.True(PlayerDataManager.IsInitialize);
        Assert.Matches("^Player[0-9]{1,6}$", Data.Account.NickName);
        Assert.Equal((500, 1, 1), (Data.Money, Data.Items.GetItemsCount(500), Data.Tutorial.MainTutorialStage));
        Assert.False(Data.MinValueDate());
        var name = Data.Account.NickName;

        Start();
        Assert.Equal((name, 1), (Data.Account.NickName, Data.Items.GetItemsCount(500)));
        Assert.Equal((1, true), (Data.Shops[1]!.Level, Data.BaseParts[4]!.GetPurchased(0)));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(6)]
    public void A_save_outlives_the_scene_and_the_program_at_any_moment(int frames)
    {
        Start();
        Data.Money = 700;
        Data.Health = 0;
        PlayerDataManager.Save();
        Frames(frames);
        Go("GameScene");
        Assert.Equal((700, 50), (Data.Money, Data.Health));

        Data.Money = 800;
        PlayerDataManager.Save();
        Frames(frames);
        Start();
        Assert.Equal(800, Data.Money);
    }

    [Fact]
    public void A_damaged_copy_is_kept_and_the_game_goes_on()
    {
        Start();
        var stored = Preferences.GetText("data.json");
        Preferences.Set("data.json", stored[..^8]);
        Preferences.Set("KK", "no key");
        Start();
        Assert.Contains(Log.Entries, entry => entry.Level == LogLevel.Error);
        Assert.Equal(500, Data.Money);
        Data.Money = 600;
        PlayerDataManager.Save();

        Start();
        Assert.Equal(600, Data.Money);
        Assert.Equal(stored[..^8], Preferences.GetText("data.json.damaged"));
    }

    /// <summary>The power fails in the next frame: the other device finds what was on the disk by then.</summary>
    [Fact]
    public void Beginning_anew_keeps_the_tutorials_and_nothing_else_comes_back()
    {
        Start();
        Data.Money = 9000;
        Data.Tutorial.MainTutorialCompleted = true;
        PlayerDataManager.SaveAtOnce();
        Frames(1);
        PlayerDataManager.ResetSaving(removeOnServer: true);
        Frames(1);
        var other = Directory.CreateDirectory(Path.Combine(DeviceFolder, "..", "other")).FullName;
        File.Copy(Path.Combine(DeviceFolder, "preferences.json"), Path.Combine(other, "preferences.json"));
        Start("other");
        Assert.Equal((500, true, 2), (Data.Money, Data.Tutorial.MainTutorialCompleted, Data.Locations.GlobalWave));
        Assert.Equal([1], Data.Locations.GetLevelsOpened(LocationGroupType.Classic));
        Assert.Equal([2, 1], Data.Locations.GetFreeWavesOnLevels(LocationGroupType.Classic));
    }

    [Fact]
    public void Progress_of_an_earlier_version_is_taken_over_once()
    {
        var (pistol, rifle) = (0, 0);
        Start(withGame: true, before: () =>
        {
            (pistol, rifle) = (Resources.Asset<WeaponItemData>("Service_Pistol")!.itemID, Resources.Asset<WeaponItemData>("Old_Assault_Rifle")!.itemID);
            foreach (var (key, value) in new (string, int)[]
            {
                ("PlayerMoney", 1234), ("PortalsNumber", 3), ("CarDetailsIsCollected0", 1), ("CarDetailsIsCollected2", 1), ("CarDetailsIsShown0", 1),
                ("NeedTutorial", 0), ("TutorialStage", 19), ("CurrentWave", 12), ("MedicBagCount", 4), ("Shortcut2", 500), ("GarageZoneUpgrade2Purchased", 1),
                ("GunShopUpgradeLevelUnlocked", 2), ("DailyGenerationNum", 5), ("CollectedDetailsTempCount", 7), ("CarDetailProgressCount1", 3),
                ($"WeaponID{rifle}", 1), ($"CurrentAmmoInPack{rifle}", 30), ($"WeaponSkinsIsUsed-{rifle}-1", 1), ("plankIsBuying_3", 1), ("HardCore_OpenLevel4", 1),
            })
                Preferences.Set(key, value);
            Preferences.Set("ArmorDurability", 7.9f);
        });
        for (var start = 0; start < 2; start++)
        {
            Assert.Equal((1234, 7, 3, 12, 4), (Data.Money, Data.Armor, Data.Portals, Data.Locations.GlobalWave, Data.Daily.DailyGenerationNum));
            Assert.Equal((1, true, true), (Data.ProgressCar.Count, Data.ProgressCar.IsBuildDetailShown(0), Data.Tutorial.MainTutorialCompleted));
            Assert.Equal((4, 500, 2), (Data.Items.GetItemsCount(500), Data.Items.GetItemFromSlot(2), Data.Shops[0]!.Level));
            Assert.Equal((true, false, true), (Data.BaseParts[2]!.GetPurchased(0), Data.BaseParts[2]!.GetPurchased(1), Data.BaseParts[2]!.GetPurchased(2)));
            Assert.Equal((false, true, true, 30, 2), (Data.Items.IsItemPurchased(pistol), Data.Items.IsItemPurchased(603), Data.Items.IsItemPurchased(rifle), Data.Items.GetAllAmmoInPack(rifle), Data.Skins.GetWeaponSkinUsed(rifle)));
            Assert.Equal([4], Data.Locations.GetLevelsOpened(LocationGroupType.Hardcore));
            Assert.Equal(10, Data.Details); // what wasn't credited yet
            PlayerDataManager.Save();
            Start(withGame: true);
        }

        Data.Details = 0;
        PlayerDataManager.Save();
        Start();
        Assert.Equal(0, Data.Details);
    }
}
