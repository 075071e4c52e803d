using Benchmarks.Fights;
using System.Globalization;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Sheets;

/// <summary>
/// Pictures of a fight as the player sees it, one every three seconds, from which those of the README are chosen:
/// <c>postcards FOLDER Classic 2</c>, <c>postcards FOLDER TimeShifting 1</c>; <c>postcards FOLDER run 5</c> is the fifth run that chance can draw.
/// </summary>
internal static class Postcards
{
    private const int Count = 20;
    private const float Pause = 3;
    private const float LongestCalm = 60;

    public static int Run(string[] words)
    {
        var (folder, group, number) = (words[0], words[1], int.Parse(words[2], CultureInfo.InvariantCulture));
        using var world = new FightWorld(PilotSkill.Good, seed: number, isDrawn: true);
        Snap(world, folder, "hub");
        if (group == "run")
            RoguelikeManager.StartMode(0);
        else
            Enter(world, Enum.Parse<LocationGroupType>(group), number);
        world.Arrive();
        PlayerHealthController.Instance!.Spare();
        for (var start = Time.Now; !SpawnManager.Instance!.waveActive.HasUnits && Time.Now - start < LongestCalm;)
            world.Frame();
        for (var picture = 0; picture < Count; picture++)
        {
            for (var end = Time.Now + Pause; Time.Now < end;)
                world.Frame();
            Snap(world, folder, $"{string.Join('_', words[1..])}_{picture:00}");
        }
        return 0;
    }

    internal static void Enter(FightWorld world, LocationGroupType group, int level)
    {
        Armed.Arm(world.Open(group, level).storyModeLocationData!.power);
        world.Enter(level);
    }

    private static void Snap(FightWorld world, string folder, string name)
    {
        using var picture = Snapshot.Take(world.Host, world.Frame);
        picture.Save(Path.Combine(folder, $"{name}.png"));
    }
}
