using System.Runtime.CompilerServices;
using Engine.Content;
using Engine.Platform;
using Engine.Storage;
using Korvath;

namespace Tests.Save;

/// <summary>The stored form of the player's record, and which changes go to the cloud as what.</summary>
public sealed class RecordTests : SaveFixture
{
    private const string NewPlayer = """
        {"account":{"type":0,"token":"","name":"","nickName":"Player7"},"health":{"_value":100,"offset":0},"armor":{"_value":0,"offset":0},"money":{"_value":500,"offset":0},"details":{"_value":0,"offset":0},"portals":{"_value":0,"offset":0},"items":{"data":[],"currentPlank":0},"progressCar":{"data":[{"id":0,"count":0,"collected":false,"shown":false}]},"progressGun":{"data":[]},"daily":{"currentDailyNum":0},"rouletteCount":0,"locations":{"data":[],"globalWave":1,"freeModeWavesCombo":0},"skins":{"data":[]},"abilityWeapons":{"data":[]},"statisticWeapons":{"data":[]},"shops":{"data":[{"id":0,"level":0,"upgradeInstalled":true},{"id":1,"level":1,"upgradeInstalled":true}]},"baseParts":{"data":[{"id":0,"installedUpgrade":0,"purchased":[]},{"id":1,"installedUpgrade":0,"purchased":[]},{"id":2,"installedUpgrade":0,"purchased":[]},{"id":3,"installedUpgrade":0,"purchased":[]},{"id":4,"installedUpgrade":0,"purchased":[]}]},"tutorial":{"prologueTutorial":false,"mainTutorial":false,"mainTutorialPart2":false,"carTutorial":false,"plankTutorial":false,"secretTutorial":false,"weaponSkinTutorial":false,"fastShopTutorial":false,"portalsTutorial":false,"shootingGalleryTutorial":false,"gameModePortalTutorial":false,"cannonTutorial":false,"roguelikeTutorialPart1":false,"roguelikeTutorialPortals":false,"roguelikeTutorialLocationIntro":false,"roguelikeMinibaseTutorial":false,"roguelikePerksTutorial":false,"roguelikeTournamentsTutorial":false,"roguelikeTournamentsTutorialPart1":false,"roguelikeRacesTutorial":false,"roguelikeRacesTutorialPart1":false,"roguelikeWeaponTutorial":false,"battlePassTutorial":false,"luckyWheelTutorialZoneTriggered":false,"bankTutorialZoneTriggered":false,"gameModeTutorialZoneTriggered":false,"settingsTutorialZoneTriggered":false,"shootingGalleryTutorialZoneTriggered":false,"upgradeInteriorTutorialZoneTriggered":false,"workshopTutorialZoneTriggered":false,"medicArrowShowCount":0,"mainTutorialStage":1,"secretTutorialStage":0},"roguelikeData":{"tickets":{"_value":0,"offset":0},"rcoin":{"_value":0,"offset":0},"record":0,"maxLocationNumber":0,"pumping":{"data":[]},"cups":{"data":[],"countWinTournamentGame":0,"countWinTournamentGameInSuccession":0,"countWinRaceGame":0,"countWinRaceGameInSuccession":0},"league":0},"playerType":0,"globalDailyRewardDate":0,"currentDailyRewardDate":0,"lastDailyReward":"","date":"1901’-‘01’-‘01’T’00’:’00’:’00","claimedLuckyWheelRewards":{"data":[]},"sessionNumber":0,"cohortDays":{"data":[]},"battlePass":{"experience":{"_value":0,"offset":0},"level":{"_value":0,"offset":0},"freeClaimedRewards":[],"premiumClaimedRewards":[]}}
        """;

    /// <summary>What is done to a new player's record, and the changes that then wait for the cloud.</summary>
    internal static readonly (string Name, Action<SaveData> Act, string[] Queue)[] Changes =
    [
        ("counters", r => { r.Health = 100; r.Money = 700; r.Portals = 2; r.Money = 600; r.RouletteCount = 1; }, ["money/_value 600", "portals/_value 2", "rouletteCount 1"]),
        ("a new item", r => r.Items.AddItemsCount(7, 2, 3), ["items/data/0 {\"id\":7,\"count\":5,\"slot\":-1,\"purchased\":true,\"ammoInMag\":-1,\"ammoInPack\":-1}"]),
        ("ammunition", r => { r.Items.SetItemPurchased(12, true); r.Items.SetCurrentAmmoInPack(12, 30); }, ["items/data/0 {\"id\":12,\"count\":1,\"slot\":-1,\"purchased\":true,\"ammoInMag\":0,\"ammoInPack\":30}"]),
        ("a removed item", r => { r.Items.SetItemsCount(7, 1); r.Items.RemoveItem(8); r.Items.RemoveItem(7); r.Items.CurrentPlank = 3; }, ["items/data/0 {\"id\":7,\"count\":1,\"slot\":-1,\"purchased\":true,\"ammoInMag\":-1,\"ammoInPack\":-1}", "items/ {\"data\":[],\"currentPlank\":0}", "items/currentPlank 3"]),
        ("an empty slot", r => r.Items.SetItemToSlot(0, -1, false), []),
        ("levels", r => { r.Locations.SetLevelUnlockAnimationPlayed(LocationGroupType.Classic, 5, true); r.Locations.SetLevelOpened(LocationGroupType.Classic, 5, true); r.Locations.GlobalWave = 1; }, ["locations/data/0 {\"serialNumber\":5,\"locationGroupType\":0,\"opened\":true,\"unlockPlayed\":true,\"completePlayed\":false,\"storyWave\":1,\"freeWave\":1,\"hardWave\":1}"]),
        ("skins", r => { r.Skins.SetWeaponSkinUsed(12, 1, false); r.Skins.SetWeaponSkinUsed(12, 2, true); }, ["skins/data/0 {\"weaponID\":12,\"skinID\":2,\"details\":0,\"collected\":false,\"isActive\":true}"]),
        ("builds", r => { r.ProgressCar.Add(new CarSave(0, 0, false, false)); r.ProgressCar.Add(new CarSave(0, 1, true, false)); }, ["progressCar/data/0 {\"id\":0,\"count\":1,\"collected\":true,\"shown\":false}"]),
        ("shops", r => r.Shops.Add(new ShopSave(1, 2, false)), ["shops/data/1 {\"id\":1,\"level\":2,\"upgradeInstalled\":false}"]),
        ("the base", r => r.BaseParts[2]!.AddPurchased(2, 3), ["baseParts/data/2 {\"id\":2,\"installedUpgrade\":0,\"purchased\":[false,false,false,true]}"]),
        ("kills", r => { r.StatisticWeapons.SetWeaponKill(12); r.StatisticWeapons.SetWeaponKill(12); }, ["statisticWeapons/data/0 {\"weaponID\":12,\"killZombie\":2,\"usageTime\":0}"]),
        ("tutorials", r => { r.Tutorial.CarTutorialCompleted = true; r.Tutorial.BankTutorialZoneTriggered = true; r.Tutorial.MainTutorialStage = 17; }, ["tutorial/carTutorial \"True\"", "tutorial/bankTutorialZoneTriggered True", "tutorial/mainTutorialStage 17"]),
        ("runs", r => { r.RoguelikeData.RCoin = 5; r.RoguelikeData.ChangeLeague(-1); r.RoguelikeData.ChangeLeague(1); r.RoguelikeData.Pumping.SetLevel(4, 1); r.RoguelikeData.Cups.CountWinRaceGame++; }, ["roguelikeData/rcoin/_value 5", "roguelikeData/league 1", "roguelikeData/pumping/data/0 {\"id\":4,\"level\":1}", "roguelikeData/cups/countWinRaceGame 1"]),
        ("prizes", r => { r.ClaimedLuckyWheelRewards.Add("Crown"); r.ClaimedLuckyWheelRewards.Add("Crown"); r.Daily.DailyGenerationNum = 3; }, ["claimedLuckyWheelRewards/data/0 \"Crown\"", "daily/ {\"currentDailyNum\":3}"]),
    ];

    [Fact]
    public void A_new_players_record_has_its_exact_text_and_reads_back()
    {
        Start();
        var record = SaveData.Default(new AuthorizationAccount(AuthorizationManager.AuthorizationType.Guest, "", "Player7"));
        Assert.Equal(NewPlayer, record.ToJson());
        Assert.Equal(NewPlayer, SaveData.Parse(NewPlayer).ToJson());
    }

    /// <summary>What a text can't hold, such as a list of dates, is told in the log when its class is written first, and no test bears an error there. Here are those that no other test writes.</summary>
    [Fact]
    public void Every_record_keeps_all_its_fields()
    {
        Start();
        foreach (var record in typeof(SaveData).Assembly.GetTypes().Where(static type => type is { IsAbstract: false, IsGenericType: false } && type.IsDefined(typeof(RecordAttribute), inherit: false)))
            Json.Write(RuntimeHelpers.GetUninitializedObject(record));
        Assert.Empty(Log.UnreadErrors);
    }

    [Fact]
    public void Old_and_damaged_records_are_made_whole()
    {
        Start();
        var record = SaveData.Parse("""
            {"money":{"_value":520,"offset":20},"armor":null,"items":{"data":[null,{"id":3,"count":2}]},"shops":{"data":[{"id":0,"level":4},null]},
             "tutorial":{"mainTutorial":"True"},"roguelikeData":{"record":9},"date":"yesterday","fromAnotherVersion":[1]}
            """);
        Assert.Equal((500, 0, 100, 2, 1), (record.Money, record.Armor, record.Health, record.Items.GetItemsCount(3), record.RouletteCount));
        Assert.Equal((4, 1, 9, true), (record.Shops[0]!.Level, record.Shops[1]!.ID, record.RoguelikeData.Record, record.Tutorial.MainTutorialCompleted));
        Assert.Equal((0, 0, 0), (record.RoguelikeData.Cups.CountWinRaceGame, record.RoguelikeData.Pumping.GetLevel(1), record.BattlePass.Level));
        Assert.True(record.MinValueDate());
        Assert.Equal(DateTime.MinValue, record.LastSaveDate);
        record.Money = 600;
        Assert.Equal(["money/_value 620"], Queue(record));
        Assert.Throws<System.Text.Json.JsonException>(() => SaveData.Parse("null"));
    }

    [Fact]
    public void Each_change_goes_to_the_cloud_once_with_its_latest_text()
    {
        foreach (var (name, act, queue) in Changes)
        {
            Start(device: name);
            Data.UploadDatas.Clear();
            var record = SaveData.Parse(NewPlayer);
            act(record);
            Assert.Equal(queue, Queue(Data).Concat(Queue(record)));
        }
    }

    [Fact]
    public void A_day_counts_once_however_often_the_game_starts()
    {
        Start();
        Assert.Equal((1, 1), (Data.CohortDays.GetCohortDay(), Data.CohortDays.GetCohortDay()));
        PlayerDataManager.Save();
        Start();
        Engine.Platform.Device.UtcNow = Engine.Platform.Device.UtcNow.AddDays(1);
        Assert.Equal(2, Data.CohortDays.GetCohortDay());
    }

    [Theory]
    [InlineData("2024", "2023", true, false, Standing.CloudAhead)]
    [InlineData("2023", "2024", true, false, Standing.DeviceAhead)]
    [InlineData("2024", "2024", true, true, Standing.Same)]
    [InlineData("2023", "2024", true, true, Standing.BothWentOn)]
    [InlineData("2023", "2024", false, true, Standing.CloudAhead)]
    [InlineData("1901", "2024", false, true, Standing.DeviceAhead)]
    [InlineData("2023", "1901", true, true, Standing.CloudAhead)]
    [InlineData("1901", "1901", false, false, Standing.DeviceAhead)]
    public void The_right_copy_goes_on(string server, string local, bool hasLearnt, bool canAsk, Standing standing)
    {
        Start();
        Assert.Equal(standing, CloudCopy.Compare(Saved(server, true), Saved(local, hasLearnt), canAsk));

        static SaveData Saved(string year, bool hasLearnt) =>
            SaveData.Parse(NewPlayer.Replace("1901", year).Replace("\"mainTutorial\":false", hasLearnt ? "\"mainTutorial\":true" : "\"mainTutorial\":false"));
    }
}
