using Benchmarks.Fights;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Sheets;

/// <summary>
/// Pictures of a fight as the player sees it, one every three seconds, from which those of the README are chosen:
/// <c>postcards FOLDER Classic 2</c>, <c>postcards FOLDER TimeShifting 1</c>; <c>postcards FOLDER run 5</c> is the fifth run that chance can draw.
/// A further number makes a film: <c>postcards FOLDER Classic 2 4.5</c> has every fifteenth of a second for six seconds, from 4.5 s after the first enemy on.
/// </summary>
internal static class Postcards
{
    private const int Count = 20;
    private const int Finest = 2; // the picture quality of a good graphics card
    private const float Pause = 3;
    private const float LongestCalm = 60;
    private const float FilmSeconds = 6;
    private const int FilmRate = 15;

    public static int Run(string[] words)
    {
        var (folder, group, number) = (words[0], words[1], Words.Number(words[2]));
        using var world = new FightWorld(PilotSkill.Good, seed: number, isDrawn: true);
        Quality.Level = Finest;
        Snap(world, folder, "hub");
        if (group == "run")
            RoguelikeManager.StartMode(0);
        else
            Enter(world, Words.Group(group), number);
        world.Arrive();
        PlayerHealthController.Instance!.Spare();
        for (var start = Time.Now; !SpawnManager.Instance!.waveActive.HasUnits && Time.Now - start < LongestCalm;)
            world.Frame();
        if (words.Length > 3)
        {
            Wait(world, Words.Time(words[3]));
            Shoot(world, folder, string.Join('_', words[1..3]), (int)(FilmSeconds * FilmRate), 1f / FilmRate);
        }
        else
            Shoot(world, folder, string.Join('_', words[1..]), Count, Pause);
        return 0;
    }

    private static void Shoot(FightWorld world, string folder, string name, int count, float pause)
    {
        var start = Time.Now;
        for (var picture = 0; picture < count; picture++)
        {
            Wait(world, (float)(start + (picture + 1) * pause - Time.Now));
            Snap(world, folder, $"{name}_{picture:00}");
        }
    }

    private static void Wait(FightWorld world, float seconds)
    {
        for (var end = Time.Now + seconds; Time.Now < end;)
            world.Frame();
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
