using Benchmarks.Fights;
using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Sheets;

/// <summary>
/// Draws what levels of the day change, in the same street with the same three enemies: <c>brawls FOLDER</c>. One sheet has what the player feels,
/// the other how zombies look. Can each be named without its label?
/// </summary>
internal static class BrawlSheet
{
    private const int Streets = 2;

    private static readonly string[] Company = ["WALKER.config", "RUNNER.config", "BOSS_BRUTE.config"];

    private static DailyMissionManager Daily => DailyMissionManager.Instance!;

    private static DailyMissionData Trial => Daily.dailyMissionsList.testMission!;

    public static int Run(string[] words)
    {
        using var world = new FightWorld(PilotSkill.Good, seed: 1, isDrawn: true);
        Daily.StartMission(1);
        world.Enter(Streets);
        CinematicCutscenePlayer.Instance!.SkipCutscene();
        PlayerHealthController.Instance!.Spare();
        Run(world, 6);
        GameplayManager.Instance!.mission!.CancelCountdown();
        Save(words[0], "senses", Trial.playerVisualModifiers, data => Show(world, Trial.zombieVisualModifiers[0], data, isPlain: true));
        Save(words[0], "looks", Trial.zombieVisualModifiers, data => Show(world, data, null, isPlain: false));
        return 0;
    }

    private static void Save<T>(string folder, string name, List<T> all, Func<T, Picture> show) where T : DataAsset
    {
        var views = all.ConvertAll(data => show(data));
        using var sheet = Picture.Sheet(views, columns: 3);
        sheet.Save(Path.Combine(folder, $"{name}.png"));
        views.ForEach(static view => view.Dispose());
        Console.WriteLine($"{name}: {string.Join(", ", all.Select(static data => data.name))}");
    }

    private static Picture Show(FightWorld world, ZombieVisualModifierData look, PlayerVisualModifierData? senses, bool isPlain)
    {
        Daily.ResetModifiers();
        Daily.StartMission(1);
        Daily.currentDailyMission.zombieVisualModifierData = isPlain ? null : look;
        Daily.currentDailyMission.playerVisualModifierData = senses;
        Daily.ApplyModifiers();
        var units = Company.Select((name, place) => Place(name, place)).ToArray();
        Run(world, 1.2f);
        ParticleManager.Instance!.GetParticleEffectPrefab(ParticleManager.Instance.bigUnitExposionEffectName)?.Spawn(units[0].Transform.Position + Vector3.UnitY, Quaternion.Identity);
        Run(world, 0.25f);
        var view = Snapshot.Take(world.Host, () => world.Host.Frame());
        Array.ForEach(units, static unit => unit.KillUnit());
        return view;
    }

    private static Unit Place(string name, int place)
    {
        var eye = Camera.Main!.Transform;
        var ahead = Vector3.Normalize(eye.Forward with { Y = 0 });
        var aside = Vector3.Cross(Vector3.UnitY, ahead);
        var feet = PlayerHealthController.Instance!.Transform.Position - new Vector3(0, 1.1f, 0);
        var unit = Engine.Scenes.Component.Copy(SpawnManager.Instance!.unitPrefab);
        unit.Init(Engine.Platform.Host.Current.Content.Asset<AbstractUnitData>(name)!, fastSpawn: true);
        unit.Activate(feet + ahead * (5.5f + place * 1.6f) + aside * (place - 1) * 1.9f, Turn.Towards(-ahead), awakenedByDefault: place != 1);
        return unit;
    }

    private static void Run(FightWorld world, float seconds)
    {
        for (var frame = 0; frame < seconds * 60; frame++)
            world.Host.Frame();
    }
}
