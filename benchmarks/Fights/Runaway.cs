using System.Globalization;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Fights;

/// <summary>How long somebody lives who only sprints in a circle and never fires: <c>runaway [LEVEL] [WAVE] [TIMES]</c>. Running should buy seconds, not safety.</summary>
internal static class Runaway
{
    private const int MostSeconds = 180;

    public static int Run(string[] words)
    {
        var (level, wave) = (Words.Number(words, 0, 2), Words.Number(words, 1, 7));
        for (var seed = 1; seed <= Words.Number(words, 2, 5); seed++)
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"level {level}, wave {wave}, seed {seed} at {FrameRates.Of(seed)} frames a second: {Live(level, wave, seed):0} s"));
        return 0;
    }

    /// <summary>Seconds from the first enemy on.</summary>
    private static float Live(int level, int wave, int seed)
    {
        using var world = new FightWorld(PilotSkill.Fair, seed, frameRate: FrameRates.Of(seed));
        PlayerDataManager.Data.Locations.SetStoryWavesOnLevels(LocationGroupType.Classic, level, wave);
        world.Enter(level);
        while (!Unit.all.Exists(static unit => unit.unitState.active))
            world.Host.Frame();
        world.Pilot.Circle = FP_Controller.Instance!.Transform.Position;
        var start = Time.Now;
        while (!PlayerHealthController.Instance!.isDead && Time.Now - start < MostSeconds)
            world.Frame();
        return (float)(Time.Now - start);
    }
}
