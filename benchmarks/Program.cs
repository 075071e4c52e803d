using Benchmarks;
using Benchmarks.Arsenal;
using Benchmarks.Contests;
using Benchmarks.Costs;
using Benchmarks.Fights;
using Benchmarks.Flaws;
using Benchmarks.Hands;
using Benchmarks.Hearing;
using Benchmarks.Kills;
using Benchmarks.Lives;
using Benchmarks.Memory;
using Benchmarks.Sheets;
using Benchmarks.Vandals;
using BenchmarkDotNet.Columns;
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Exporters;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Loggers;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.NoEmit;

Trial[] trials =
[
    new("balance [LAST LEVEL] [SKILL] [TIMES]", "how the first attempt at each level goes; `balance run` and `balance GROUP`: runs and single levels", Balance.Run),
    new("lives [SKILL] [HOURS] [TIMES]", "when something new comes, what never does, what each way to play pays, where one is stuck", ManyLives.Run),
    new("rounds [TIMES] [QUALITY …]", "what grows in memory at home and from visit to visit, and who holds it", Rounds.Run),
    new("vandal [MINUTES] [TIMES] [FIRST SEED] [FOLDER]", "which promises break when somebody does anything at any moment", Vandal.Run),
    new("acts [TIMES]", "how long it takes from a press to its effect, what comes of one too early or beside another, and whether he stands there afterwards as his held keys say", HandsTable.Run),
    new("newcomers [SKILL] [TIMES] [FOLDER]", "the first minutes of players who only read the screen", Newcomers.Run),
    new("closings", "the same, ending the program at each stage", static _ => Closings.Run()),
    new("duels [KIND] [TIMES]", "what each enemy takes from a player who knows the answers, and from one who doesn't", Duels.Run),
    new("shelters GROUP LEVEL [LEVEL …]", "where no boss can hurt who stands still", Shelters.Run),
    new("jumps TIMES [GROUP] [LEVEL …]", "who hangs on a rock, is thrown or never comes back after a jump, and where he stands out of every walker's reach", Jumps.Run),
    new("flaws FOLDER [Hub|GROUP] [STATE|LEVEL …]", "holes in walls, surfaces that flicker, things and light that come or go at one step, and air that stops shots", Inspection.Run),
    new("waits WAVE LEVEL [LEVEL …]", "how long one waits for the next enemy in each place of the runs", Waits.Run),
    new("runaway [LEVEL] [WAVE] [TIMES]", "how long somebody lives who only runs", Runaway.Run),
    new("weapons [NAME …]", "hits for a walker and harm a second of every weapon", WeaponTable.Run),
    new("range [SKILL] [NAME …]", "what a practice at the shooting range pays with each kind of weapon", RangeTable.Run),
    new("contests [TIMES]", "how contests end, by what was drawn", ContestTable.Run),
    new("kills [SECONDS]", "what the next start finds when the program is killed while it saves", KillTrial.Run),

    new("sheet FOLDER [NAME …]", "pictures of weapons in the hands, at work and in their skins", WeaponSheet.Run),
    new("units FOLDER [NAME …]", "pictures of enemies at rest, in stride and striking", UnitSheet.Run),
    new("bosses FOLDER GROUP LEVEL WAVE [TIMES]", "the first seconds with a boss, and how long until one sees him", Bosses.Run),
    new("brawls FOLDER", "pictures of what levels of the day change", BrawlSheet.Run),
    new("house FOLDER [STYLE …]", "pictures of the hub from the arrival and each corner, and their triangles", House.Run),
    new("lessons FOLDER [LANGUAGE] [NAME …]", "pictures of each hint", Lessons.Run),
    new("windows FOLDER [1024x768] [LANGUAGE …]", "pictures of every window, on a screen of this size", WindowSheet.Run),
    new("postcards FOLDER GROUP LEVEL [SECOND]", "pictures of a fight, as the README has them; with a second, six of them as a film", Postcards.Run),
    new("chronicle FOLDER GROUP [end] LEVEL [LEVEL …]", "a level's story from the arrival, or from the last wave, to the way out, on sheets", Chronicle.Run),
    new("views FOLDER [GROUP] [LEVEL …]", "pictures of each place from the arrival and its corners", Views.Run),
    new("flashes FOLDER all|GROUP [LEVEL] [WEAPON …|enemies|barrels]", "whether a place, a weapon, an enemy or a barrel flashes too often for who is sensitive to it; `--film all`, `--window all` and `travels LEVEL` in their place: what is shown", Flashes.Run),
    new("differences FOLDER OTHER", "whether two folders have the same pictures, and where they differ", Differences.Run),
    new("mix [FILE.png] [LEVEL|run]", "how loud an evening is from the menu through two waves", Mix.Run),
    new("heard [LEVEL|run] [WAVE] [WEAPON …]", "how far each sound of a fight stands out of the rest, and how long before a blow one hears it", Audibility.Run),

    new("fight [LEVEL]", "a frame with thirty enemies, drawn and not", FightCost.Run),
    new("halts GROUP LEVEL [SECONDS] [boss]", "frames above 33 ms on the way into a level, there and on the way home, and what took them", LongFrames.Run),
    new("pace 1920x1080 [LEVEL] [QUALITY …]", "frames a second in a window of this size, and how finely the world is drawn; needs a screen", FightPace.Run),
    new("places [GROUP] [LEVEL]", "the triangles of each place, wherever one stands", PlaceTable.Run),
    new("sights [NAME]", "the first sight of each enemy", FirstSights.Run),
    new("takes", "the first take of each weapon", static _ => FirstTakes.Run()),
    new("attacks", "attacks among thirty enemies", static _ => AttackCost.Run()),
    new("blasts", "blasts among them", BlastCost.Run),
    new("perks", "perks at work", PerkCost.Run),
    new("gains", "gifts and windows of a run", static _ => GainCost.Run()),
];

if (Array.Find(trials, trial => trial.IsMeant(args)) is { } meant)
    try
    {
        return meant.Run(args[1..]);
    }
    catch (WrongWord wrong)
    {
        Console.Error.WriteLine($"{wrong.Message}\n{meant.Usage}");
        return 2;
    }
if (args is not [] and not ["--filter" or "--list", ..])
{
    foreach (var trial in trials)
        Console.WriteLine($"{trial.Usage,-40} {trial.Tells}");
    Console.WriteLine($"{"FRAMES=60 before any of them",-40} all seeds play at 60 frames a second, at which the tables of levels were measured; else each has its own rate, from 25 to 240");
    Console.WriteLine($"{"DEVICE=gamepad before vandal",-40} he plays with that, with fingers or with keys; else each seed has one of the three");
    Console.WriteLine($"{"--filter \"*Copy*\"",-40} the time and memory of single steps; --list flat names them all");
    return args is ["help"] ? 0 : 1;
}

// In this same process, since the game's host is one for a process.
var config = ManualConfig.CreateEmpty()
    .AddJob(Job.ShortRun.WithToolchain(InProcessNoEmitToolchain.Instance))
    .AddColumnProvider(DefaultColumnProviders.Instance)
    .AddLogger(ConsoleLogger.Default)
    .AddDiagnoser(BenchmarkDotNet.Diagnosers.MemoryDiagnoser.Default);
BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args, config);
return 0;
