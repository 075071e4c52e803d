using Benchmarks.Fights;
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Engine.Content;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Costs;

/// <summary>
/// What a run's gifts and windows cost: <c>gains</c>. A weapon that drops takes at most 2 ms more in any frame, thirty things 0.15 ms;
/// the hall opens in 0.3 s, the counter in 0.2 s, and no frame takes more than 30 ms.
/// </summary>
internal static class GainCost
{
    private const int Things = 30;
    private const int Weapons = 4;

    private static readonly string[] Kinds = ["RunAmmoLoot", "RunArmorLoot", "RunMedkitLoot", "RunCoinLoot", "RunGrenadeLoot"];

    public static int Run()
    {
        using (var world = new FightWorld(PilotSkill.Fair, seed: 1))
            MeasureLoot(world);
        using (var world = new FightWorld(PilotSkill.Fair, seed: 1, isDrawn: true))
            MeasureWindows(world);
        return 0;
    }

    private static void MeasureLoot(FightWorld world)
    {
        EnterRun(world);
        Frames.Measure(world.Host, "nothing", static () => { });
        for (var weapon = 1; weapon <= Weapons; weapon++)
            Frames.Measure(world.Host, $"weapon {weapon} drops", static () => Lay("RunWeaponLoot", 4));
        Frames.Measure(world.Host, $"{Things} things lie and fly", static () =>
        {
            for (var i = 0; i < Things; i++)
                Lay(Kinds[i % Kinds.Length], i < Things / 3 ? 8 : -12);
        }, frames: 30);
    }

    private static void MeasureWindows(FightWorld world)
    {
        world.Host.IsDrawing = true;
        Frames.Pass(world.Host, 120);
        for (var time = 1; time <= 2; time++)
        {
            Open(world, $"hall, time {time}", static () => UIManager.RoguelikeModeWindow(RoguelikeModeWindow.StartTab));
            Open(world, $"its perks, time {time}", static () => RoguelikeModeWindow.Instance!.ShowMenu(RoguelikeModeWindow.PumpingTab));
            UIManager.CloseWindow("RoguelikeModeWindow");
        }
        EnterRun(world);
        for (var time = 1; time <= 2; time++)
        {
            Open(world, $"counter, time {time}", static () => UIManager.MiniWeaponShopWindow());
            UIManager.CloseWindow("MiniWeaponShopWindow");
        }
    }

    private static void Open(FightWorld world, string what, Action open)
    {
        var begin = Stopwatch.GetTimestamp();
        open();
        Console.Write(string.Create(CultureInfo.InvariantCulture, $"{Stopwatch.GetElapsedTime(begin).TotalMilliseconds,5:0} ms, then "));
        Frames.Measure(world.Host, what, static () => { });
    }

    private static void EnterRun(FightWorld world)
    {
        RoguelikeManager.StartMode(0);
        world.Arrive();
        while (GameplayManager.Instance!.mission is RoguelikeMission { IsWaveEnded: false })
        {
            SpawnManager.Instance!.KillAll();
            world.Wait();
        }
        world.Wait(10);
    }

    private static void Lay(string kind, float ahead)
    {
        var loot = Resources.Asset<RoguelikeAbstractLootData>(kind)!;
        var place = FP_Controller.Instance!.Transform.Position + FP_CameraLook.Instance!.PlayerHead.Forward * ahead - Vector3.UnitY;
        (PoolManager.Spawn(loot.nameLoot, place, Quaternion.Identity) as RoguelikeLoot)?.Init(loot, null);
    }
}
