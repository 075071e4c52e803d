using System.Globalization;
using Benchmarks.Fights;
using Korvath;
using Piloting;

namespace Benchmarks.Lives;

/// <summary>What the program holds after each round through all levels, a run and the hub's windows: <c>rounds [TIMES]</c>.
/// From the second round on it must not grow; the first one still reads what it needs.</summary>
internal static class Rounds
{
    private const float Stay = 6;

    private static readonly Func<AbstractDialog?>[] Windows =
    [
        UIManager.WeaponShopWindow, UIManager.WorkshopWindow, static () => UIManager.BankWindow(), static () => UIManager.BattlePassMainWindow(""),
        UIManager.CarDetailsWindow, UIManager.CannonDetailsWindow, static () => UIManager.LevelMapWindow("", forceTimeShiftingMode: false),
    ];

    public static int Run(string[] words)
    {
        using var world = new FightWorld(PilotSkill.Good, seed: 1);
        Console.WriteLine("round  heap MB  process MB");
        for (var round = 1; round <= Words.Number(words, 0, 6); round++)
        {
            foreach (var group in LocationManager.Instance!.locationGroupList)
                if (group.locationGroupType is not (LocationGroupType.Base or LocationGroupType.Roguelike))
                    foreach (var level in group.locationsList)
                        if (level is { serialNumber: > 0, canLoadScene: true })
                            Visit(world, group.locationGroupType, level.serialNumber);
            world.Group = LocationGroupType.Classic;
            RoguelikeManager.StartMode(0);
            Fight(world);
            foreach (var open in Windows)
            {
                var window = open();
                world.Wait(1);
                UIManager.CloseWindow(window!.windowTag);
                world.Wait();
            }
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{round,5} {GC.GetTotalMemory(forceFullCollection: true) / 1048576.0,8:0.0} {Environment.WorkingSet >> 20,11}"));
        }
        return 0;
    }

    private static void Visit(FightWorld world, LocationGroupType group, int level)
    {
        world.Group = group;
        world.Enter(level);
        Fight(world);
    }

    private static void Fight(FightWorld world)
    {
        world.Arrive();
        for (var frame = 0; frame < Stay * 60; frame++)
            world.Frame();
        world.Pilot.Rest();
        _ = GameplayManager.Instance!.ReturnToBase(teleport: false);
        world.ComeHome();
    }
}
