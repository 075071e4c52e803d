using BenchmarkDotNet.Columns;
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Exporters;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Loggers;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.NoEmit;

if (args is ["balance", ..])
    return Benchmarks.Fights.Balance.Run(args[1..]);
if (args is ["lives", ..])
    return Benchmarks.Lives.ManyLives.Run(args[1..]);
if (args is ["newcomers", ..])
    return Benchmarks.Fights.Newcomers.Run(args[1..]);
if (args is ["lessons", _, ..])
    return Benchmarks.Fights.Lessons.Run(args[1..]);
if (args is ["closings"])
    return Benchmarks.Fights.Closings.Run();
if (args is ["runaway", ..])
    return Benchmarks.Fights.Runaway.Run(args[1..]);
if (args is ["weapons", ..])
    return Benchmarks.Arsenal.WeaponTable.Run(args[1..]);
if (args is ["sheet", _, ..])
    return Benchmarks.Arsenal.WeaponSheet.Run(args[1..]);
if (args is ["takes"])
    return Benchmarks.Arsenal.FirstTakes.Run();
if (args is ["fight", ..])
    return Benchmarks.Fights.FightCost.Run(args[1..]);
if (args is ["duels", ..])
    return Benchmarks.Fights.Duels.Run(args[1..]);
if (args is ["sights", ..])
    return Benchmarks.Fights.FirstSights.Run(args[1..]);
if (args is ["units", _, ..])
    return Benchmarks.Fights.UnitSheet.Run(args[1..]);
if (args is ["brawls", _])
    return Benchmarks.Fights.BrawlSheet.Run(args[1..]);
if (args is ["attacks"])
    return Benchmarks.Fights.AttackCost.Run();
if (args is ["blasts", ..])
    return Benchmarks.Blasts.BlastCost.Run(args[1..]);
if (args is ["perks", ..])
    return Benchmarks.Perks.PerkCost.Run(args[1..]);
if (args is ["kills", ..])
    return Benchmarks.Kills.KillTrial.Run(args[1..]);
if (args is ["gains"])
    return Benchmarks.Fights.GainCost.Run();
if (args is ["contests", ..])
    return Benchmarks.Contests.ContestTable.Run(args[1..]);
if (args is ["house", _, ..])
    return Benchmarks.Fights.House.Run(args[1..]);
if (args is ["mix", ..])
    return Benchmarks.Fights.Mix.Run(args[1..]);

// dotnet run -c Release --project benchmarks -- --filter "*Copy*"; --list flat names them all.
// In this same process, since the game's host is one for a process.
var config = ManualConfig.CreateEmpty()
    .AddJob(Job.ShortRun.WithToolchain(InProcessNoEmitToolchain.Instance))
    .AddColumnProvider(DefaultColumnProviders.Instance)
    .AddLogger(ConsoleLogger.Default)
    .AddDiagnoser(BenchmarkDotNet.Diagnosers.MemoryDiagnoser.Default);
BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args, config);
return 0;
