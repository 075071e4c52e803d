using System.Globalization;
using System.Numerics;
using Engine.Content;
using Engine.Input;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Fights;

/// <summary>
/// How far runs lead: <c>balance run [SKILL] [TIMES]</c>. The pilot fights with pistol, carbine, shotgun and knife, takes a card and walks into the ring.
/// </summary>
internal static class Road
{
    private const float MostMinutes = 8;
    private const int MostPlaces = 12;
    private const int LongestWay = 3600;
    private const int Hurt = 60;

    /// <summary>Metres before the ring, from where he walks straight into it.</summary>
    private const float Runup = 2;

    private static RoguelikeMission? Fight => GameplayManager.Instance!.mission as RoguelikeMission;

    public static int Run(string[] words)
    {
        var skill = words is ["weak", ..] ? PilotSkill.Weak : words is ["good", ..] ? PilotSkill.Good : PilotSkill.Fair;
        var times = words.Length > 1 ? int.Parse(words[1], CultureInfo.InvariantCulture) : 10;
        var places = Enumerable.Range(1, times).SelectMany(seed => Play(skill, seed)).GroupBy(static place => place.Number).OrderBy(static place => place.Key).ToList();
        Console.WriteLine("place  reached  survived  minutes  health lost");
        foreach (var place in places)
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{place.Key,5} {place.Count() * 100 / times,6} % {place.Count(static visit => visit.IsWon) * 100 / place.Count(),7} % {place.Average(static visit => visit.Minutes),8:0.0} {place.Average(static visit => visit.Lost),12:0}"));
        return 0;
    }

    private static List<(int Number, bool IsWon, float Minutes, float Lost)> Play(PilotSkill skill, int seed)
    {
        using var world = new FightWorld(skill, seed);
        world.Pilot.KnowsAnswers = true;
        foreach (var name in (ReadOnlySpan<string>)["Carbine", "Combat_Shotgun"])
            Arm(Resources.Asset<WeaponItemData>(name)!);
        RoguelikeManager.StartMode(0);
        var places = new List<(int, bool, float, float)>();
        while (places.Count < MostPlaces)
        {
            world.Arrive();
            if (Fight is not RoguelikeBaseMission)
            {
                var number = RoguelikeManager.Mission!.Number;
                var (isWon, minutes, lost) = Win(world);
                places.Add((number, isWon, minutes, lost));
                if (!isWon)
                    break;
            }
            GoOn(world);
        }
        world.Pilot.Rest();
        return places;
    }

    private static void Arm(WeaponItemData weapon)
    {
        Inventory.Instance!.AddItem(weapon);
        Inventory.Instance.SetItemToShortcut(weapon.availableShortcut, weapon.itemID, purchased: true);
    }

    private static (bool IsWon, float Minutes, float Lost) Win(FightWorld world)
    {
        var (frames, lost, health) = (0, 0f, PlayerDataManager.Data.Health);
        world.Pilot.Goal = null;
        while (Fight is { IsWaveEnded: false } && !PlayerHealthController.Instance!.isDead && frames < MostMinutes * 3600)
        {
            world.Frame();
            frames++;
            lost += Math.Max(0, health - PlayerDataManager.Data.Health);
            health = PlayerDataManager.Data.Health;
        }
        return (!PlayerHealthController.Instance!.isDead && Fight is { IsWaveEnded: true }, frames / 3600f, lost);
    }

    /// <summary>Into the ring. The first card is a supply, which he takes when he is hurt.</summary>
    private static void GoOn(FightWorld world)
    {
        var isBefore = false;
        var card = PlayerDataManager.Data.Health < Hurt ? Key.Digit1 : Key.Digit2;
        for (var frame = 0; !LocationLoadManager.Instance!.IsBusy; frame++)
        {
            if (frame > LongestWay)
                throw new TimeoutException($"The pilot never reached the ring from {FP_Controller.Instance!.Transform.Position}.");
            if (GameObject.FindFirst<LoadLevelRoguelikeTrigger>()?.Transform is { } ring)
            {
                var front = ring.Position - ring.Forward * Runup;
                isBefore |= Vector3.Distance(FP_Controller.Instance!.Transform.Position, front) < 1;
                world.Pilot.Goal = isBefore ? ring.Position : front;
            }
            world.Hold(card, UIManager.IsActiveWindow("SelectionBonusWindow") && frame % 60 < 30);
            world.Frame();
        }
        world.Hold(card, false);
        world.Pilot.Rest();
    }
}
