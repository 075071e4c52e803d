using System.Globalization;
using System.Numerics;
using Benchmarks.Fights;
using Engine.Physics;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Sheets;

/// <summary>
/// The first seconds with a level's boss, on a sheet: <c>bosses FOLDER GROUP LEVEL WAVE [TIMES]</c>. Tells how long it takes from the moment in which his bar announces him until one sees him:
/// three seconds at most.
/// </summary>
internal static class Bosses
{
    private const int Count = 9;
    private const float Pause = 2;
    private const float Longest = 120;

    public static int Run(string[] words)
    {
        var (group, level, wave) = (Words.Group(words[1]), Words.Number(words[2]), Words.Number(words[3]));
        for (var seed = 1; seed <= Words.Number(words, 4, 1); seed++)
        {
            using var world = new FightWorld(PilotSkill.Good, seed, isDrawn: true);
            world.Pilot.KnowsAnswers = true;
            PlayerDataManager.Data.Locations.SetStoryWavesOnLevels(group, level, wave);
            Postcards.Enter(world, group, level);
            AttackYard.Player.Spare();
            Meet(world, Path.Combine(words[0], $"{group} {level:00} {wave:00} {seed}.png"));
        }
        return 0;
    }

    private static void Meet(FightWorld world, string file)
    {
        Wait(world, static () => FindBoss() is not null);
        if (FindBoss() is not { } boss)
            throw new WrongWord("No boss comes in that wave.");
        var start = Time.Now;
        var far = AttackYard.Player.Transform.Position - boss.Transform.Position;
        Wait(world, () => IsInSight(boss));
        var near = Time.Now - start;
        Wait(world, () => world.Pilot.InView.Contains(boss));
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{Path.GetFileNameWithoutExtension(file)}: {boss.unitName}, {far.Length():0} m away, in sight after {near:0.0} s, seen after {Time.Now - start:0.0} s"));
        var pictures = new List<Picture>();
        for (var i = 0; i < Count; i++)
        {
            pictures.Add(Snapshot.Take(world.Host, world.Frame));
            for (var end = Time.Now + Pause; Time.Now < end;)
                world.Frame();
        }
        using var sheet = Picture.Sheet([.. pictures], columns: 3);
        sheet.Save(file);
        pictures.ForEach(static picture => picture.Dispose());
    }

    private static bool IsInSight(Unit boss) => !Physics.IsBlocked(Camera.Main!.Transform.Position, boss.Transform.Position + Vector3.UnitY * 1.7f, LayerMask.Of("Default"));

    private static Unit? FindBoss() => Unit.all.Find(static unit => unit is { unitType: UnitType.ZombieBoss, unitState.active: true, scriptRoot.IsActive: true });

    private static void Wait(FightWorld world, Func<bool> test)
    {
        for (var start = Time.Now; !test() && Time.Now - start < Longest;)
            world.Frame();
    }
}
