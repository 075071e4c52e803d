using Engine.Content;
using Engine.Platform;
using Engine.Platform.Launch;
using Engine.Storage;
using Korvath;

namespace Benchmarks.Kills;

/// <summary>The program that is killed. It tells what it finds, what it tries and what is confirmed, as one number that only grows.</summary>
internal static partial class Victim
{
    public const char Mark = '@';
    public const string Finds = "finds";
    public const string Tries = "tries";
    public const string Kept = "kept";

    public static readonly string[] Kinds = ["writes", "plays", "wins", "watches", "travels", "competes", "passes"];

    private const int PriceOfMedkit = 150;

    private static long Worth => PlayerDataManager.Data.Money + PriceOfMedkit * PlayerDataManager.Data.Items.GetItemsCount(MedkitItemData.FirstAidKit);

    public static int Run(string kind, string folder)
    {
        Action<string> live = kind switch
        {
            "writes" => Write,
            "plays" => Play,
            "wins" => Win,
            "watches" => Watch,
            "travels" => Travel,
            "competes" => Compete,
            _ => PassDaily,
        };
        live(folder);
        return 0;
    }

    /// <summary>Two values that change in one frame: with only one of them the file would be torn.</summary>
    private static void Write(string folder)
    {
        using var host = new Host(new HostOptions { IsHeadless = true, DataFolder = folder });
        var (count, twin) = (Preferences.GetInt("count"), Preferences.GetInt("twin"));
        Tell(Finds, count == twin ? count : -1);
        while (true)
        {
            Tell(Tries, ++count);
            Preferences.Set("count", count);
            var written = Preferences.Write();
            Preferences.Set("twin", count);
            for (; !written.IsCompleted; Thread.Yield())
                host.Frame();
            Tell(Kept, count);
        }
    }

    /// <summary>The player wins checkpoints, claims what they brought, and buys medkits with it.</summary>
    private static void Play(string folder)
    {
        using var host = EnterHub(folder);
        Tell(Finds, Worth);

        var game = GameplayManager.Instance!;
        for (var worth = Worth; ;)
        {
            Tell(Tries, worth += 2 * PriceOfMedkit);
            game.AddBattleMoney(2 * PriceOfMedkit);
            game.KeepResult(game.levelResultData);
            Await(host, PlayerDataManager.SaveAtOnce());
            Tell(Kept, worth);

            game.SaveResultData();
            Pass(host, seconds: 0.02f);

            PlayerDataManager.Data.Money -= PriceOfMedkit;
            PlayerDataManager.Data.Items.AddItemsCount(MedkitItemData.FirstAidKit, 1, 0);
            PlayerDataManager.Save();
            Pass(host, seconds: 0.1f);
        }
    }

    /// <summary>The player turns the gift machine, takes a prize of the pass and is paid for a contest, one after another. A noted prize is his.</summary>
    private static void Win(string folder)
    {
        using var host = EnterHub(folder);
        var store = PlayerLocalDataController.Instance;
        var prize = Resources.Asset<RewardItemAsset>("Pass_Money_300")!;
        var contest = TournamentManager.TestRunRewards.Find(static reward => reward.IsCurrency())!;
        var worth = (long)PlayerDataManager.Data.Money + (store.ConfirmationTournamentReward.Value ? contest.count : 0);
        Tell(Finds, worth);
        while (true)
        {
            Gain(prize.count, () => LuckyWheelWin.Note(prize));
            LuckyWheelWin.Read()?.Give();

            Gain(prize.count, () =>
            {
                var saved = PlayerDataManager.Data.BattlePass;
                var level = new BattlePassItemData { level = saved.PremiumClaimedRewards.DefaultIfEmpty(100).Max() + 1 };
                level.premium.rewards.Add(new BattlePassReward { reward = prize });
                var window = UIManager.BattlePassRewardWindow(level, isPremium: true)!;
                window.claimButton.Click();
                window.claimButton.Click();
            });

            if (!store.ConfirmationTournamentReward.Value)
                Gain(contest.count, () => store.ConfirmationTournamentReward.Value = true);
            UIManager.RewardWindow([contest], [], 1, TournamentManager.PayTestRun)!.claimButton.Click();
            Pass(host, seconds: 0.1f);
        }

        void Gain(int money, Action take)
        {
            Tell(Tries, worth += money);
            take();
            Await(host, PlayerDataManager.SaveAtOnce());
            Tell(Kept, worth);
        }
    }

    private static Host EnterHub(string folder)
    {
        var host = new Host(new HostOptions { CommandLine = Veteran.Line, IsHeadless = true, IsStepped = true, DataFolder = folder, ContentRoots = [ContentFolder.Find()] });
        host.Scenes.Load("GameScene");
        while (!GameplayManager.IsPlayerOnBase())
            host.Frame();
        Pass(host, seconds: 3); // what the last run left unpaid comes now
        return host;
    }

    private static void Await(Host host, Task<bool> written)
    {
        while (!written.IsCompleted)
            host.Frame();
    }

    private static void Pass(Host host, float seconds)
    {
        for (var frame = 0; frame < seconds * 60; frame++)
            host.Frame();
    }

    private static void Tell(string word, long worth)
    {
        Console.WriteLine($"{Mark}{word} {worth}");
        Console.Out.Flush();
    }
}
