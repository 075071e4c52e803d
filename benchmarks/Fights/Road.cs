using System.Globalization;
using System.Numerics;
using System.Text.Json;
using Engine.Content;
using Engine.Input;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Fights;

/// <summary>
/// How far runs lead: <c>balance run [SKILL] [TIMES] [PROCESSES] [SHARE] [GUN …]</c>, SHARE being how many of the lasting perks he has bought.
/// The pilot comes with pistol, knife and these guns, else with carbine and shotgun, gathers what lies about, takes a card and walks into the ring.
/// With two guns, as a beginner has them, he is the first to run out of cartridges: <c>none Pocket_Revolver Old_Assault_Rifle</c>.
/// </summary>
internal static class Road
{
    private const float MostMinutes = 8;
    private const int MostPlaces = 18;
    private const int LongestWay = 60;
    private const int Hurt = 60;
    private const int LastGunSlot = 4;
    private const char Comma = ',';

    /// <summary>Without a step, after which he looks for another way.</summary>
    private const int SecondsToDoubt = 3;

    /// <summary>Metres before the ring, from where he walks straight into it.</summary>
    private const float Runup = 2;

    /// <summary>So many see him before he fires his ultimate.</summary>
    private const int Crowded = 3;

    private static readonly Dictionary<string, float> Shares = new() { ["none"] = 0, ["third"] = 1 / 3f, ["half"] = 0.5f, ["all"] = 1 };

    private static Vector3 Place => FP_Controller.Instance!.Transform.Position;

    private static bool HasCartridges => RoguelikeManager.Items.Data.Exists(static item => item is Weapon { Slot: <= LastGunSlot } gun && gun.AmmoInMag + gun.AmmoInPack > 0);

    private static RoguelikeMission? Mission => GameplayManager.Instance!.mission as RoguelikeMission;

    public static int Run(string[] words)
    {
        if (words is ["one", var name, var perks, var guns, .. var seeds])
        {
            foreach (var seed in seeds)
                try
                {
                    Console.WriteLine("= " + JsonSerializer.Serialize(Play(PilotSkill.Of(name), Shares[perks], guns.Split(Comma), Words.Number(seed))));
                }
                catch (TimeoutException lost) // one who gets stuck doesn't end the others' runs
                {
                    Console.Error.WriteLine($"run {seed} at {FrameRates.Of(Words.Number(seed))} frames a second: {lost.Message}");
                }
            return 0;
        }
        var skill = Words.Skill(words, 0, "fair");
        var times = Words.Number(words, 1, 10);
        var processes = Words.Number(words, 2, 2);
        Words.CheckAll(words.Skip(3).Take(1), Shares.Keys);
        Words.CheckAll(words.Skip(4), Directory.GetFiles("content/data/Weapons").Select(static file => Path.GetFileNameWithoutExtension(file)));
        var armed = words.Length > 4 ? string.Join(Comma, words[4..]) : "Carbine,Combat_Shotgun";
        foreach (var share in words.Length > 3 ? [words[3]] : Shares.Keys.ToArray())
            Tell(skill, share, Processes.Play(["balance", "run", "one", skill, share, armed], times, processes, static line => JsonSerializer.Deserialize<Journey>(line)!));
        return 0;
    }

    private static void Tell(string skill, string share, List<Journey> runs)
    {
        string Line(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
        int Share(int won) => runs.Count(run => run.Won >= won) * 100 / runs.Count;
        T Typical<T>(Func<Journey, T> value) => runs.Select(value).Order().ElementAt(runs.Count / 2);
        Console.WriteLine(Line($"{skill}, perks: {share}. Reaches the first boss {Share(2)} %, beats him {Share(3)} %, the second {Share(6)} %, the fifth {Share(15)} %."));
        Console.WriteLine(Line($"Typical end: place {Typical(static run => run.Won) + 1}, {Typical(static run => run.Minutes):0} min, {Typical(static run => run.Coins)} coins"));
        Console.WriteLine("place  reached  survived  minutes  health lost  longest without a cartridge");
        var fights = runs.SelectMany(static run => run.Fights).ToLookup(static fight => fight.Number);
        foreach (var place in fights.OrderBy(static place => place.Key))
            Console.WriteLine(Line($"{place.Key + 1,5} {place.Count() * 100 / runs.Count,6} % {place.Count(static fight => fight.IsWon) * 100 / place.Count(),7} % {place.Average(static fight => fight.Minutes),8:0.0} {place.Average(static fight => fight.Lost),12:0} {place.Max(static fight => fight.Dry),26:0} s"));
        Console.WriteLine("ground                visits  survived  as a rule there  minutes  health lost");
        foreach (var ground in fights.SelectMany(static place => place).GroupBy(static fight => fight.Ground).OrderBy(static ground => ground.Average(static fight => fight.Number)))
            Console.WriteLine(Line($"{ground.Key,-21} {ground.Count(),6} {Survived(ground),7:0} % {ground.Average(fight => Survived(fights[fight.Number])),14:0} % {ground.Average(static fight => fight.Minutes),8:0.0} {ground.Average(static fight => fight.Lost),12:0}"));
    }

    private static float Survived(IEnumerable<Journey.Fight> fights) => fights.Average(static fight => fight.IsWon ? 100f : 0);

    private static Journey Play(PilotSkill skill, float share, string[] guns, int seed)
    {
        using var world = new FightWorld(skill, seed, frameRate: FrameRates.Of(seed));
        world.Pilot.KnowsAnswers = true;
        foreach (var name in guns)
            Arm(Resources.Asset<WeaponItemData>(name)!);
        Strength.Buy(share);
        RoguelikeManager.StartMode(0);
        return Go(world);
    }

    /// <summary>The run has begun.</summary>
    public static Journey Go(FightWorld world)
    {
        var (start, coins) = (Time.Now, 0);
        var fights = new List<Journey.Fight>();
        while (fights.Count < MostPlaces)
        {
            world.Arrive();
            if (Mission is RoguelikeBaseMission)
            {
                world.Learn();
                Strength.UpgradeBest(world);
            }
            else
            {
                fights.Add(Win(world));
                coins = GameplayManager.Instance!.levelResultData.battleRCoinEarned;
                if (!fights[^1].IsWon)
                    break;
                new Scavenging(world).Go();
            }
            GoOn(world);
        }
        world.Pilot.Rest();
        return new Journey(fights, (float)(Time.Now - start) / 60, coins);
    }

    private static void Arm(WeaponItemData weapon)
    {
        Inventory.Instance!.AddItem(weapon);
        Inventory.Instance.SetItemToShortcut(weapon.availableShortcut, weapon.itemID, purchased: true);
    }

    private static Journey.Fight Win(FightWorld world)
    {
        var (place, frames, lost, health) = (RoguelikeManager.Mission!, 0, 0f, PlayerDataManager.Data.Health);
        var (dry, longest) = (0f, 0f);
        world.Pilot.Goal = null;
        while (Mission is { IsWaveEnded: false } && !PlayerHealthController.Instance!.isDead && frames < MostMinutes * 60 * world.Second)
        {
            var isPressed = frames % world.Second < world.Second / 2;
            world.Hold(Key.Digit1, isPressed && UIManager.IsActiveWindow("SelectionBonusWindow"));
            world.Hold(Key.Q, isPressed && world.Pilot.InView.Count() >= Crowded);
            world.Frame();
            frames++;
            lost += Math.Max(0, health - PlayerDataManager.Data.Health);
            health = PlayerDataManager.Data.Health;
            dry = HasCartridges || !SpawnManager.Instance!.waveActive.HasUnits ? 0 : dry + Time.Delta;
            longest = Math.Max(longest, dry);
        }
        world.Hold(Key.Q, false);
        return new(place.Number, place.LocationData.location!.name, !PlayerHealthController.Instance!.isDead && Mission is { IsWaveEnded: true }, frames / (60f * world.Second), lost, longest);
    }

    /// <summary>Into the ring. The first card is a supply, which he takes when he needs it.</summary>
    private static void GoOn(FightWorld world)
    {
        var (isBefore, isStuck, last) = (false, false, Vector3.Zero);
        var card = Needs(RoguelikeManager.GetBonuses(reset: false)[0]) ? Key.Digit1 : Key.Digit2;
        for (var frame = 0; !LocationLoadManager.Instance!.IsBusy; frame++)
        {
            if (frame > LongestWay * world.Second)
                throw new TimeoutException($"The pilot never reached the ring. {Standstill.Describe()}");
            if (frame % (SecondsToDoubt * world.Second) == 0)
                (isStuck, last) = (Vector3.Distance(Place, last) < 1, Place);
            if (GameObject.FindFirst<LoadLevelRoguelikeTrigger>()?.Transform is { } ring)
            {
                var front = ring.Position - ring.Forward * Runup;
                isBefore |= Vector3.Distance(Place, front) < 1;
                world.Pilot.Goal = isStuck ? null : isBefore ? ring.Position : front;
            }
            var (isPressed, chooses, isAsked) = (frame % world.Second < world.Second / 2, UIManager.IsActiveWindow("SelectionBonusWindow"), UIManager.IsActiveWindow("PopupWindow"));
            world.Hold(card, isPressed && chooses);
            world.Hold(Key.Enter, isPressed && isAsked && chooses); // the new ultimate takes the old one's place
            world.Hold(Key.Escape, isPressed && !chooses && (isAsked || UIManager.IsActiveWindow("SelectionWeaponWindow"))); // he neither goes home nor changes weapons now
            world.Frame();
        }
        foreach (var key in (ReadOnlySpan<Key>)[card, Key.Enter, Key.Escape])
            world.Hold(key, false);
        world.Pilot.Rest();
    }

    private static bool Needs(AbstractBonus supply) => supply switch
    {
        AmmoBonus => true,
        HealthBonus or ArmorBonus => PlayerDataManager.Data.Health < Hurt,
        _ => false,
    };
}
