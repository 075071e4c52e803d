using System.Globalization;
using Benchmarks.Fights;
using Engine.Audio;
using Engine.Content;
using Engine.Platform;
using Korvath;
using Piloting;

namespace Benchmarks.Hearing;

/// <summary>
/// How far each sound of a fight stands out of the rest: <c>heard [LEVEL|run] [WAVE] [WEAPON …]</c>, with weapons of the level's own power where none is named.
/// "rest" is its loudest tenth of a second against all else that sounds then, in decibels, for the typical one and the best tenth of them;
/// what lies more than 15 below is lost. "clearest" is the octave in which it stands out most.
/// Of blows it also tells how long before the harm one hears them.
/// What must be heard lies around 0, what is only to be felt at -10, and what is lost half of the time needn't be there.
/// </summary>
internal static class Audibility
{
    private const int FramesPerSecond = 60;
    private const int MostSeconds = 100;
    private const int PowerInRuns = 170;
    private const double Lost = -15;

    /// <summary>He hears his heart before he is healed.</summary>
    private const int Low = 20;

    public static int Run(string[] words)
    {
        var place = words.Length > 0 ? words[0] : "1";
        var wave = Words.Number(words, 1, 1);
        using var world = new FightWorld(PilotSkill.Good, seed: 1);
        world.Pilot.KnowsAnswers = true;
        Go(world, place, wave, words.Length > 2 ? words[2..] : []);

        var blows = new Blows();
        var (frame, all, parts) = (0, new List<double[]> { new double[Ear.Bands] }, new Dictionary<int, Part>());
        world.Host.System<AudioSystem>().Record().ListenToParts((sound, start, ears) =>
        {
            if (!parts.TryGetValue(start, out var part))
                parts[start] = part = new Part(sound, frame);
            part.Hear(frame, ears, all[frame]);
        });
        while (!GameplayManager.Instance!.mission!.isWaveActive)
            Pass();
        for (var left = MostSeconds * FramesPerSecond; left > 0 && GameplayManager.Instance!.mission!.isWaveActive; left--)
            Pass();
        Tell(parts.Values, all, blows);
        return 0;

        void Pass()
        {
            if (PlayerHealthController.Instance!.HP.Health < Low)
                PlayerHealthController.Instance.SetHealth(100); // a fight that ends early tells little
            blows.Watch();
            world.Frame();
            all.Add(new double[Ear.Bands]);
            frame++;
        }
    }

    private static void Go(FightWorld world, string place, int wave, string[] weapons)
    {
        var isRun = place == "run";
        var power = isRun ? PowerInRuns : world.Open(LocationGroupType.Classic, Words.Number(place)).storyModeLocationData!.power;
        if (weapons.Length == 0)
            Armed.Arm(power);
        foreach (var weapon in weapons.Select(static name => Resources.Asset<WeaponItemData>(name)!))
        {
            Inventory.Instance!.AddItem(weapon);
            Inventory.Instance.SetItemToShortcut(weapon.availableShortcut, weapon.itemID, purchased: true);
        }
        if (isRun)
        {
            RoguelikeManager.StartMode(0);
            world.Arrive();
            return;
        }
        PlayerDataManager.Data.Locations.SetStoryWavesOnLevels(LocationGroupType.Classic, Words.Number(place), wave);
        world.Enter(Words.Number(place));
    }

    private static void Tell(IEnumerable<Part> parts, List<double[]> all, Blows blows)
    {
        Console.WriteLine("sound                                  times  loudness   rest   best   lost  clearest");
        foreach (var sound in parts.GroupBy(static part => part.Name).OrderBy(static sound => sound.Key, StringComparer.Ordinal))
        {
            var standings = sound.Select(part => part.Judge(all)).OrderBy(static standing => standing.Rest).ToList();
            var typical = standings[standings.Count / 2];
            var lost = standings.Count(static standing => standing.Rest < Lost) * 100 / standings.Count;
            var lead = blows.LeadOf(sound.Key) is { } seconds ? string.Create(CultureInfo.InvariantCulture, $"   {seconds:0.00} s before the blow") : "";
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{sound.Key,-38}{standings.Count,6}{typical.Level,10:0}{typical.Rest,7:0}{standings[standings.Count * 9 / 10].Rest,7:0}{lost,5} %{typical.Clearest,5:0} at {typical.Octave:0}{lead}"));
        }
    }
}
