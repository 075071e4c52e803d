using Engine.Platform;
using Engine.Platform.Launch;
using Engine.Storage;
using Korvath;

namespace Benchmarks.Kills;

/// <summary>The program that is killed. It tells what it finds, what it tries and what is confirmed, as one number that only grows.</summary>
internal static class Victim
{
    public const char Mark = '@';
    public const string Finds = "finds";
    public const string Tries = "tries";
    public const string Kept = "kept";

    public static readonly string[] Kinds = ["writes", "plays"];

    private const int PriceOfMedkit = 150;

    private static long Worth => PlayerDataManager.Data.Money + PriceOfMedkit * PlayerDataManager.Data.Items.GetItemsCount(MedkitItemData.FirstAidKit);

    public static int Run(string kind, string folder)
    {
        if (kind == "writes")
            Write(folder);
        else
            Play(folder);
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
        using var host = new Host(new HostOptions { CommandLine = Veteran.Line, IsHeadless = true, IsStepped = true, DataFolder = folder, ContentRoots = [ContentFolder.Find()] });
        host.Scenes.Load("GameScene");
        while (!GameplayManager.IsPlayerOnBase())
            host.Frame();
        Pass(seconds: 3); // what the last run left unpaid comes now
        Tell(Finds, Worth);

        var game = GameplayManager.Instance!;
        for (var worth = Worth; ;)
        {
            Tell(Tries, worth += 2 * PriceOfMedkit);
            game.AddBattleMoney(2 * PriceOfMedkit);
            game.KeepResult(game.levelResultData);
            Await(PlayerDataManager.SaveAtOnce());
            Tell(Kept, worth);

            game.SaveResultData();
            Pass(seconds: 0.02f);

            PlayerDataManager.Data.Money -= PriceOfMedkit;
            PlayerDataManager.Data.Items.AddItemsCount(MedkitItemData.FirstAidKit, 1, 0);
            PlayerDataManager.Save();
            Pass(seconds: 0.1f);
        }

        void Await(Task<bool> written)
        {
            while (!written.IsCompleted)
                host.Frame();
        }

        void Pass(float seconds)
        {
            for (var frame = 0; frame < seconds * 60; frame++)
                host.Frame();
        }
    }

    private static void Tell(string word, long worth)
    {
        Console.WriteLine($"{Mark}{word} {worth}");
        Console.Out.Flush();
    }
}
