using System.Globalization;
using Engine.Content;
using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;
using Engine.Storage;
using Korvath;
using Services.Cloud;
using Tests.Offers;

namespace Tests.Save;

/// <summary>Two devices, one cloud: no change is lost, and nobody's progress ends up in another's.</summary>
public sealed class CloudTests : SaveFixture
{
    private const string Ada = "Players/ada";

    [Fact]
    public void Progress_follows_the_account_to_another_device()
    {
        SignInWith(money: 700);
        Assert.Equal(700, InCloud().Money);
        Later();
        Data.Money = 800;
        Data.Account.NickName = "The \"one\"\\";
        Save();
        Assert.Equal((800, "The \"one\"\\"), (InCloud().Money, InCloud().Account.NickName));
        Assert.Equal(Data.Date, InCloud().Date);

        Start("tablet");
        Connect();
        SignIn();
        Assert.Equal((800, "The \"one\"\\"), (Data.Money, Data.Account.NickName));
    }

    /// <summary>Without a date stands who has never saved.</summary>
    [Fact]
    public void The_names_of_players_come_by_the_date_of_their_progress()
    {
        Start();
        foreach (var (id, date) in new[] { ("bo", "2026-03-01"), ("cy", "2026-01-01"), ("di", "2026-02-01") })
            Cloud.Write($"Players/{id}", $$"""{ "account": { "nickName": "{{id}}" }, "date": "{{date}}" }""");
        Cloud.Write("Players/eve", """{ "account": { "nickName": "eve" } }""");
        List<string> names = [];
        DatabaseAccess.GetNickNames(3, names.AddRange);
        Frames(20);
        Cloud.FailsReads = true;
        DatabaseAccess.GetNickNames(3, names.AddRange);
        Frames(20);
        Assert.Equal(["di", "cy", "eve"], names);
    }

    /// <summary>Only the name that the game gave makes room for the account's.</summary>
    [Theory]
    [InlineData("Player123456", "Ada")]
    [InlineData("Best Player", "Best Player")]
    [InlineData("PlayerOne", "PlayerOne")]
    public void A_name_that_the_player_chose_stays_when_he_signs_in_and_at_each_start(string name, string shown)
    {
        Start();
        PlayerDataManager.SetNickName(name);
        Connect();
        SignIn();
        Assert.Equal(shown, Data.Account.NickName);
        Start();
        Connect();
        Assert.Equal((shown, shown), (Data.Account.NickName, InCloud().Account.NickName));
    }

    /// <summary>A run doesn't write the record: the name stands with the account alone when the program ends in it.</summary>
    [Fact]
    public void A_name_that_was_given_in_a_run_reaches_the_cloud_with_the_next_start()
    {
        SignInWith(money: 700);
        var account = PlayerDataManager.LoadAccount()!;
        account.NickName = "Zoe";
        PlayerDataManager.SaveAccount(account);
        Start();
        Connect();
        Assert.Equal(("Zoe", "Zoe"), (Data.Account.NickName, InCloud().Account.NickName));
    }

    /// <summary>Its battery is empty, and each start begins with the same day.</summary>
    [Fact]
    public void Who_signs_in_on_a_device_that_has_lost_the_date_keeps_his_progress()
    {
        StartIn2000();
        Data.Money = 700;
        Data.Tutorial.SetTutorial(new TutorialSave(true));
        Save();
        Connect();
        SignIn();
        Assert.Equal((700, 700), (Data.Money, InCloud().Money));
        Data.Money = 800;
        Save();
        StartIn2000();
        Connect();
        Assert.Equal((800, 800), (Data.Money, InCloud().Money));
        Start("tablet");
        Connect();
        SignIn();
        Assert.Equal(800, Data.Money);

        void StartIn2000() => Start(before: static () => Device.UtcNow = new DateTime(2000, 1, 1, 0, 5, 0, DateTimeKind.Utc));
    }

    /// <summary>An earlier version has stored that clock's date, here or in the cloud, and he signs in before he plays.</summary>
    [Fact]
    public void Who_was_saved_in_the_year_2000_keeps_his_progress()
    {
        Start(before: static () => Device.UtcNow = new DateTime(2000, 1, 1, 0, 5, 0, DateTimeKind.Utc));
        Data.Money = 700;
        Data.Tutorial.SetTutorial(new TutorialSave(true));
        Save();
        Preferences.Set("data.json", AESCryptography.ToAes256(Data.ToJson().Replace(Data.Date, AppUtilities.ConvertDateToString(Device.UtcNow), StringComparison.Ordinal)));
        Start();
        Connect();
        SignIn();
        Assert.Equal((700, 700), (Data.Money, InCloud().Money));
        _ = Cloud.Write(Ada, ReadCloud()!.Replace(InCloud().Date, AppUtilities.ConvertDateToString(new DateTime(2000, 1, 1)), StringComparison.Ordinal));
        Frames(20);
        Start("tablet");
        Connect();
        SignIn();
        Assert.Equal((700, 700), (Data.Money, InCloud().Money));
    }

    [Fact]
    public void A_write_that_failed_is_made_good_with_the_next_save()
    {
        SignInWith(money: 700);
        Later();
        Cloud.FailsWrites = true;
        Data.Money = 800;
        Save();
        Assert.Equal(700, InCloud().Money);
        Cloud.FailsWrites = false;
        Save();
        Assert.Equal((800, Data.Date), (InCloud().Money, InCloud().Date));

        Cloud.FailsWrites = true;
        Later();
        Data.Money = 900;
        Save();
        Start(); // the device's date is later than the cloud's, so its copy wins
        Connect();
        Assert.Equal((900, 900), (Data.Money, InCloud().Money));
    }

    /// <summary>A rich evening on the phone, then one on the tablet, which knows only the day before. Its cloud needs two seconds for an answer.</summary>
    [Theory]
    [InlineData("looks")]
    [InlineData("plays at once")]
    [InlineData("has played offline")]
    [InlineData("has played offline with a slow clock")]
    public void No_evening_is_lost_between_two_devices(string second)
    {
        SignInWith(money: 1000);
        Start("tablet");
        Connect();
        SignIn();
        Assert.Equal(1000, Data.Money);
        Preferences.Set("GlobalMoneyTemp", 1300); // the program ended in a run,
        Preferences.Set("PaidMoney", 300); // in which he had bought money

        Start("phone");
        Connect();
        Later();
        Data.Money = 9000;
        Save();
        if (second.StartsWith("has played offline", StringComparison.Ordinal))
        {
            Start("tablet");
            Device.UtcNow = Device.UtcNow.AddDays(second.EndsWith("clock", StringComparison.Ordinal) ? -1 : 1);
            Data.Money = 1100;
            Save();
        }

        Start("tablet", before: () => CloudServices.Database = new SlowCloud(Cloud, frames: 120));
        DatabaseAccess.Initialize();
        Frames(130);
        if (second == "plays at once")
        {
            Go("GameScene");
            DatabaseAccess.Initialize();
        }
        Frames(500);
        if (second.StartsWith("has played offline", StringComparison.Ordinal))
            Press("yesButton");
        DatabaseAccess.Initialize(); // as in each scene
        Frames(500);
        Assert.Equal((9300, 9300, false), (Data.Money, InCloud().Money, Preferences.Has("GlobalMoneyTemp")));
    }

    /// <summary>He knows by his own clock when he has played.</summary>
    [Fact]
    public void The_question_which_progress_goes_on_tells_the_time_of_the_players_clock()
    {
        var zone = Environment.GetEnvironmentVariable("TZ");
        try
        {
            Environment.SetEnvironmentVariable("TZ", "Asia/Tokyo");
            TimeZoneInfo.ClearCachedData();
            SignInWith(money: 700);
            var saved = InCloud().LastSaveDate;
            Start("tablet");
            Connect();
            Data.Tutorial.SetTutorial(new TutorialSave(true));
            Data.Money = 100;
            SignIn();
            var question = Assert.IsType<PopupWindow>(UIManager.GetActiveWindow("PopupWindow"));
            Assert.Contains(saved.AddHours(9).ToString("MM/dd/yyyy HH:mm:ss", CultureInfo.InvariantCulture), question.descText.GetComponent<Text>()!.Content);
        }
        finally
        {
            Environment.SetEnvironmentVariable("TZ", zone);
            TimeZoneInfo.ClearCachedData();
        }
    }

    /// <summary>The phone lay there with the open game while he played on the tablet. Now he buys money on the phone.</summary>
    [Theory]
    [InlineData("yesButton", 39000)]
    [InlineData("noButton", 31100)]
    public void Two_devices_that_play_at_once_dont_mix_their_progress(string answer, int money)
    {
        SignInWith(money: 1000);
        Start(withGame: true);
        var store = OpenStore();
        Connect();
        var tablet = InCloud();
        Later();
        tablet.Money = 9000;
        tablet.SetDate();
        Cloud.Write(Ada, tablet.ToJson());
        Later();
        Data.Money = 1100;
        store.Deliver("money_pack_01", "1", isFresh: true);
        Frames(20);
        Assert.Equal(9000, InCloud().Money);
        Press(answer);
        if (answer == "noButton")
            Press("yesButton");
        Frames(20);
        Assert.Equal((money, money), (Data.Money, InCloud().Money));
    }

    /// <summary>What he did has reached the cloud, but its answer is lost. The pack that he had bought doesn't come twice either.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nobody_is_asked_about_his_own_progress(bool endsProgram)
    {
        SignInWith(money: 1000);
        CloudServices.Database = new SlowCloud(Cloud, frames: 0) { LosesAnswers = true };
        Preferences.Set("PaidMoney", 300);
        Data.Money = 1300;
        PlayerDataManager.SaveAllData();
        Frames(20);
        Assert.Equal(Data.Date, InCloud().Date);
        if (endsProgram)
            Start();
        CloudServices.Database = Cloud;
        Data.Money = 1400;
        Save();
        Connect();
        Assert.Equal((0, 1400, 1400, 0), (AbstractDialog.all.Count, Data.Money, InCloud().Money, Preferences.GetInt("PaidMoney")));
    }

    /// <summary>The tablet has been asked whose evening goes on, and in the next moment its battery is empty.</summary>
    [Theory]
    [InlineData("yesButton", 2, 9000)]
    [InlineData("yesButton", 3, 9000)]
    [InlineData("noButton", 2, 1100)]
    [InlineData("noButton", 6, 1100)]
    public void The_progress_that_was_chosen_outlives_a_sudden_end(string answer, int frames, int money)
    {
        SignInWith(money: 1000);
        Start("tablet");
        Connect();
        SignIn();
        Start("phone", before: () => Device.UtcNow = Device.UtcNow.AddDays(answer == "yesButton" ? 0 : 2));
        Connect();
        Later();
        Data.Money = 9000;
        Save();
        Start("tablet", before: () => Device.UtcNow = Device.UtcNow.AddDays(1));
        Data.Money = 1100;
        Save();
        Frames(60); // reaches the disk
        Connect();
        Press(answer, frames);
        if (answer == "noButton")
            Press("yesButton", frames);
        EndSuddenly();

        Start("tablet", before: () => Device.UtcNow = Device.UtcNow.AddDays(3));
        Connect();
        Assert.Equal((money, 0), (Data.Money, AbstractDialog.all.Count));
    }

    /// <summary>The battery is empty just when he has signed in for the first time. He plays on offline, then on the tablet.</summary>
    [Fact]
    public void An_evening_after_a_first_sign_in_that_was_cut_off_isnt_lost_unasked()
    {
        SignInWith(money: 700);
        EndSuddenly();
        Start(before: Later);
        Data.Money = 800;
        Save();
        Start("tablet", before: static () => Device.UtcNow = Device.UtcNow.AddDays(1));
        Connect();
        SignIn();
        Data.Money = 710;
        Save();
        Start("phone", before: static () => Device.UtcNow = Device.UtcNow.AddDays(2));
        Connect();
        Press("noButton");
        Press("yesButton");
        Assert.Equal(800, Data.Money);
    }

    /// <summary>The cloud has some of it already, or all, and the disk nothing yet. In the menu a run waits with the money that it has brought.</summary>
    [Fact]
    public void A_sudden_end_while_he_saves_leaves_all_or_nothing_of_it_and_the_money_of_his_run()
    {
        SignInWith(money: 1000);
        Preferences.Set("RoguelikeMission", "a run");
        Preferences.Set("GlobalMoneyTemp", 1300);
        for (var frames = 1; frames <= 12; frames++)
        {
            Start();
            Connect();
            Data.Details = Data.Armor = frames;
            PlayerDataManager.Save();
            Frames(frames);
            EndSuddenly();
            Start();
            Connect();
            Assert.Equal((frames, Data.Armor, 1300), (frames, Data.Details, Preferences.GetInt("GlobalMoneyTemp")));
        }
    }

    /// <summary>The answer may come when the next scene has begun, but not its record yet.</summary>
    [Fact]
    public void Who_changes_the_scene_while_the_cloud_answers_is_asked_nothing()
    {
        SignInWith(money: 1000);
        Cloud.FailsWrites = true;
        for (var wait = 0; wait < 8; wait++)
        {
            Data.Money++;
            Save();
            DatabaseAccess.Initialize();
            Frames(wait);
            Go("MenuScene");
            Frames(20);
            Assert.Empty(AbstractDialog.all);
        }
    }

    [Fact]
    public void Offline_progress_outlives_a_clock_that_is_behind()
    {
        SignInWith(money: 1000);
        Start(before: () => Device.UtcNow = Device.UtcNow.AddDays(-1));
        Data.Money = 5000;
        Save();
        Start();
        Connect();
        Assert.Equal((5000, 5000), (Data.Money, InCloud().Money));
    }

    /// <summary>A later date may be another evening of the player's, or damage too: he knows.</summary>
    [Theory]
    [InlineData("20")]
    [InlineData("30")]
    public void A_damaged_copy_in_the_cloud_replaces_no_good_one(string century)
    {
        SignInWith(money: 9000);
        Cloud.Write(Ada, ReadCloud()!.Replace("9000", "0").Replace("\"20", $"\"{century}"));
        Frames(20);
        Start();
        Connect();
        if (century == "30")
            Press("noButton");
        Assert.Equal(9000, Data.Money);
    }

    /// <summary>Otherwise its sum, which is made of the device's copy, would call a good copy damaged.</summary>
    [Fact]
    public void Single_changes_make_the_clouds_copy_equal_to_the_devices()
    {
        SignInWith(money: 1000);
        foreach (var (name, act, _) in RecordTests.Changes)
        {
            act(Data);
            Save();
            Assert.True(JsonSum.IsRight(ReadCloud()!), name);
        }
        Assert.Contains("\"sum\"", ReadCloud());
    }

    [Fact]
    public void Without_the_cloud_the_game_plays_on_and_overwrites_nothing()
    {
        SignInWith(money: 700);
        Start("tablet", before: () => Cloud.FailsReads = true);
        Connect();
        Data.Money = 10;
        Save();
        Cloud.FailsReads = false;
        Connect();
        Cloud.FailsReads = true;
        SignIn();
        Save();
        Assert.Equal((10, 700), (Data.Money, InCloud().Money));
    }

    /// <summary>He signs in while he fights, and leaves for the menu, which signs him in anew. The cloud takes its time with the first answer.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(60)]
    public void One_sign_in_asks_one_question(int delay)
    {
        SignInWith(money: 700);
        Start("tablet");
        Connect();
        Data.Money = 50;
        Data.Tutorial.MainTutorialCompleted = true;
        Later();
        Save();
        Go("GameScene");
        Connect();
        UIManager.PopupWindow("", "a fight", null, null);
        SignIn();
        Assert.Single(AbstractDialog.all);
        CloudServices.Database = new SlowCloud(Cloud, delay);
        Go("MenuScene");
        Connect();
        Frames(3 * delay + 40);
        Assert.Single(AbstractDialog.all);
        Press("yesButton");
        Frames(2 * delay + 40);
        Assert.Equal((0, 700), (AbstractDialog.all.Count, Data.Money));
    }

    [Fact]
    public void Who_signs_in_without_the_cloud_hears_of_the_failure_last()
    {
        Start();
        var told = new List<string?>();
        AuthorizationManager.OnSignInSuccess += account => told.Add(account?.Name);
        SignIn();
        Assert.Equal(["Ada", null], told);
    }

    [Theory]
    [InlineData("yesButton", null, 700, 700)]
    [InlineData("noButton", "yesButton", 60, 60)]
    [InlineData("noButton", "noButton", 60, 700)]
    [InlineData(null, null, 60, 700)]
    public void A_guest_with_progress_of_his_own_is_asked(string? first, string? second, int money, int inCloud)
    {
        SignInWith(money: 700);
        Start("tablet");
        Connect();
        Data.Money = 50;
        Data.Tutorial.MainTutorialCompleted = true;
        Later();
        Save();
        SignIn();
        Data.Money = 60;
        Save();
        Assert.Equal((60, 700), (Data.Money, InCloud().Money));

        Press(first);
        if (first == "noButton")
            Press(second);
        Frames(20);
        Assert.Equal((money, inCloud), (Data.Money, InCloud().Money));
        Save();
        Start("tablet");
        Connect();
        Assert.Equal((money, inCloud), (Data.Money, InCloud().Money));
    }

    /// <summary>A scene that has just begun still looks for the cloud. Who signs in again at once doesn't meet his old progress either,
    /// not even what was still to be sent of it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Deleting_the_progress_deletes_it_in_the_cloud_too(bool isRightAfterLoad)
    {
        SignInWith(money: 700);
        CloudServices.Database = new SlowCloud(Cloud, frames: 3);
        if (isRightAfterLoad)
            Go("GameScene");
        CloudServices.Database = new SlowCloud(Cloud, frames: 60);
        Data.Money = 800;
        Save();
        CloudServices.Database = Cloud;
        PlayerDataManager.ResetSaving(removeOnServer: true);
        Assert.Equal((500, false), (Data.Money, AuthorizationManager.IsAuthorizationOnServer));
        if (isRightAfterLoad)
        {
            Frames(150);
            Assert.Null(ReadCloud());
            Connect();
        }
        SignIn();
        Frames(60);
        Assert.Equal((500, 500), (Data.Money, InCloud().Money));
    }

    /// <summary>Ada has left her account. Now she comes back, or her brother takes the phone.</summary>
    [Theory]
    [InlineData("Ada", 1)]
    [InlineData("Bruno", 0)]
    public void What_the_device_has_noted_about_a_player_doesnt_meet_another(string next, int noted)
    {
        SignInWith(money: 700);
        Cloud.Write("Players/bruno", ReadCloud()!.Replace("Ada", "Bruno"));
        Preferences.Set("any note", 1);
        PlayerLocalDataController.Instance.LanguageId.Value = 3;
        PlayerDataManager.LogOut();
        Later();
        Data.Money = 800;
        Save();

        ((LocalCloudAccounts)CloudServices.Accounts).Chooser = accounts => Task.FromResult(accounts.FirstOrDefault(account => account.Name == next));
        SignIn();
        Press("yesButton");
        Assert.Equal((next, 700, noted, 3),
            (Data.Account.Name, Data.Money, Preferences.GetInt("any note"), PlayerLocalDataController.Instance.LanguageId.Value));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_left_an_account_hears_no_late_answer_about_it(bool deletesProgress)
    {
        SignInWith(money: 700);
        Start("tablet");
        Connect();
        CloudServices.Database = new SlowCloud(Cloud, frames: 60);
        SignIn();
        if (deletesProgress)
            PlayerDataManager.ResetSaving(removeOnServer: true);
        else
            PlayerDataManager.LogOut();
        Frames(100);
        Assert.Equal((500, AuthorizationManager.AuthorizationType.Guest), (Data.Money, Data.Account.Type));
    }

    /// <summary>It comes before he signs in, or while the cloud thinks and nobody knows yet which progress goes on. It comes once, however often he signs in.</summary>
    [Theory]
    [InlineData(false, "yesButton", null, 30700)]
    [InlineData(true, "yesButton", null, 30700)]
    [InlineData(false, "noButton", "yesButton", 30050)]
    public void A_paid_pack_reaches_the_progress_that_goes_on(bool isEarly, string first, string? second, int money)
    {
        SignInWith(money: 700);
        Start("tablet", withGame: true);
        Connect();
        var store = OpenStore();
        Data.Tutorial.SetTutorial(new TutorialSave(true));
        Data.Money = 50;
        Later();
        Save();

        CloudServices.Database = new SlowCloud(Cloud, frames: 60);
        if (isEarly)
            store.Deliver("money_pack_01", "1", isFresh: false);
        SignIn();
        if (!isEarly)
            store.Deliver("money_pack_01", "1", isFresh: true);
        Frames(60);
        Press(first);
        if (second is not null)
            Press(second);
        Frames(100);
        Assert.Equal((money, "1"), (Data.Money, Assert.Single(store.Confirmed)));

        PlayerDataManager.LogOut();
        Later();
        Save();
        SignIn();
        Frames(60);
        Press("yesButton");
        Assert.Equal(money, Data.Money);
    }

    /// <summary>The program ended in a run, whose balances replace those of the record when the player comes home.</summary>
    [Fact]
    public void A_pack_that_is_still_owed_after_a_run_reaches_the_purse_of_the_run()
    {
        Start(withGame: true);
        Data.Tutorial.SetTutorial(new TutorialSave(true));
        Preferences.Set("RoguelikeMission", "a run");
        Preferences.Set("GlobalMoneyTemp", 70);
        OpenStore().Deliver("money_pack_01", "1", isFresh: false);
        Frames(20);
        new GameObject("home").Copy().AddComponent<RoguelikeManager>();
        Frames(20);
        Assert.Equal(30070, Data.Money);
    }

    /// <summary>He may put the phone away in the run and go on elsewhere.</summary>
    [Fact]
    public void What_was_done_right_before_a_run_reaches_the_cloud_without_what_comes_in_it()
    {
        SignInWith(money: 1000);
        Start(withGame: true);
        Connect();
        new GameObject("runs").Copy().AddComponent<RoguelikeManager>();
        Frames(2);
        Data.Items.SetItemPurchased(1, true);
        Data.Money = 900;
        RoguelikeManager.StartMode(0);
        Data.Money = 50;
        Frames(20);
        Assert.Equal((900, Data.Date), (InCloud().Money, InCloud().Date));
    }

    /// <summary>The cloud has let him in, but its copy couldn't be read: what lies there is another device's.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_leaves_an_account_that_was_never_compared_is_out_of_it_and_its_copy_stays(bool deletesProgress)
    {
        SignInWith(money: 9000);
        Start("tablet");
        Connect();
        Cloud.FailsReads = true;
        SignIn();
        Assert.True(AuthorizationManager.IsAuthorizationOnServer);
        Cloud.FailsReads = false;
        if (deletesProgress)
            PlayerDataManager.ResetSaving(removeOnServer: true);
        else
            PlayerDataManager.RemoveAccount();
        Frames(20);
        Assert.Equal((9000, false), (InCloud().Money, AuthorizationManager.IsAuthorizationOnServer));
    }

    private void SignInWith(int money)
    {
        Start();
        Connect();
        Data.Money = money;
        Data.Tutorial.SetTutorial(new TutorialSave(true));
        Save();
        SignIn();
    }

    private TrialStore OpenStore()
    {
        var store = new TrialStore();
        OutsideServices.Store = store;
        var purchases = new GameObject("purchases").Copy().AddComponent<IAPManager>();
        purchases.catalogue = Resources.Asset<StoreCatalogue>("StoreCatalogue")!;
        purchases.moneyInappsDataList = Resources.Asset<MoneyInAppsList>("MoneyInAppsList")!;
        Frames(2);
        return store;
    }

    private void SignIn()
    {
        AuthorizationManager.LogOut(AuthorizationManager.AuthorizationType.Guest);
        AuthorizationManager.SignIn(AuthorizationManager.AuthorizationType.Google);
        Frames(20);
    }

    /// <summary>Presses a button of the question, or closes it without one.</summary>
    private void Press(string? button, int frames = 3)
    {
        var question = Assert.IsType<PopupWindow>(UIManager.GetActiveWindow("PopupWindow"));
        if (button is null)
            question.Close();
        else
            (button == "yesButton" ? question.yesButton : question.noButton).Click();
        Frames(frames);
    }

    /// <summary>The next start finds the disk as it is now.</summary>
    private void EndSuddenly()
    {
        var file = Path.Combine(DeviceFolder, "preferences.json");
        var disk = File.ReadAllBytes(file);
        Quit();
        File.WriteAllBytes(file, disk);
    }

    private SaveData InCloud() => SaveData.Parse(ReadCloud()!);

    private string? ReadCloud()
    {
        var fails = Cloud.FailsReads;
        Cloud.FailsReads = false;
        var answer = Cloud.Read(Ada);
        Frames(20);
        Cloud.FailsReads = fails;
        return answer.Result;
    }

    /// <summary>Needs so long for every answer.</summary>
    private sealed class SlowCloud(ICloudDatabase cloud, int frames) : ICloudDatabase
    {
        /// <summary>What is written arrives, but nobody hears of it.</summary>
        public bool LosesAnswers { get; init; }

        public async Task<string?> Read(string path)
        {
            await Think(frames);
            return await cloud.Read(path);
        }

        public Task<IReadOnlyList<string>> ReadFirst(string path, string order, int count) => cloud.ReadFirst(path, order, count);

        public async Task Write(string path, string json)
        {
            await cloud.Write(path, json);
            if (LosesAnswers)
                throw new IOException("The connection has ended.");
        }

        public async Task Remove(string path)
        {
            await Think(2 * frames);
            await cloud.Remove(path);
        }

        private static async Task Think(int frames)
        {
            for (var i = 0; i < frames; i++)
                await Wait.Frame;
        }
    }
}
