using System.Text.Json.Serialization;
using Engine.Scenes;
using Korvath;
using Services.Events;

namespace Benchmarks.Lives;

/// <summary>What a player sees for the first time, and what each way to play brings him. It reads what the game reports anyway.</summary>
internal sealed class Diary : IEventTracker
{
    /// <summary>How a report begins, and what that means to him. Of those that end with a dot only the first counts.</summary>
    private static readonly (string Report, string Meaning)[] Meanings =
    [
        ("weapon_bought", "buys"), ("arsenal_lvlUp", "arsenal"), ("workshop_lvlUp", "workshop"), ("TimeMachine: Buy Car Part ", "car part"), ("Cannon: Buy Part ", "cannon part"),
        ("Secret: Open.", "a secret room"), ("RogueLike: Run.Count.", "a run"), ("RogueLike: Perks.Buy.", "a lasting perk"), ("Daily: Start.", "a level of the day"),
        ("Gift: OpenWindow", "the gift machine"), ("battlepass_reward_get", "a prize of the pass"),
        ("RogueLike: Tournament.Start", "a tournament"), ("RogueLike: Race.Start", "a race"), ("RogueLike: Race.Win", "a race that he wins"),
        ("RogueLike: BonusWindow.Bonus.", "takes"),
        ("Skins: ", "a skin"), ("RogueLike: MiniBase.Enter", "a camp"), ("RogueLike: Chest.Open", "a chest"),
    ];

    /// <summary>How the lines of offers begin.</summary>
    public const string Offer = "offer ";

    private readonly Encounters _encounters = new();
    private readonly HashSet<string> _known = [];
    private AbstractDialog? _window;
    private int _offers;
    private float _earlier;
    private bool _isFull;
    private int _money;
    private int _earned;
    private AbstractMission? _mission;

    /// <summary>Whoever has lost a level so often doesn't come back to it.</summary>
    public const int MostAttempts = 8;

    /// <summary>Minutes that he has played, this evening and before.</summary>
    [JsonIgnore]
    public float Now => _earlier + (float)(Time.RealNow / 60);

    public List<News> Lines { get; init; } = [];

    public List<Way> Ways { get; init; } = [];

    public List<Entry> Levels { get; init; } = [];

    public List<Hour> Hours { get; init; } = [];

    public List<Encounters.Feature> Features { get; set; } = [];

    public string? StuckAt { get; set; }

    /// <summary>Whatever is offered now he has asked for.</summary>
    [JsonIgnore]
    public bool AsksForOffers { get; set; }

    [JsonIgnore]
    public int Purchases { get; private set; }

    /// <summary>At each start of the program.</summary>
    public void Listen()
    {
        OutsideServices.FirstTracker = this;
        Unit.onKillBooked.Add((unit, _) => Note($"kills {unit.unitData.name.Split('.')[0]}", speaks: false));
    }

    /// <summary>Before the program ends.</summary>
    public void EndEvening() => _earlier = Now;

    public void Report(string name, IReadOnlyDictionary<string, object?>? parameters = null)
    {
        if (name.StartsWith("DailyEnterReward: Open", StringComparison.Ordinal))
            Note("the gift of the day", speaks: true);
        else if (name == "tutorial_step")
            Note($"learns {string.Join(' ', Flatten(parameters).Where(static word => !int.TryParse(word, out _)).Distinct())}", speaks: true);
        else if (Array.Find(Meanings, meaning => name.StartsWith(meaning.Report, StringComparison.Ordinal)) is { Meaning: { } what } known)
        {
            Purchases += what is "buys" or "arsenal" or "workshop" or "car part" or "cannon part" or "a lasting perk" ? 1 : 0;
            var detail = what is "car part" or "cannon part" or "takes" ? name[known.Report.Length..] : Flatten(parameters).FirstOrDefault();
            Note($"{what} {(what.StartsWith('a') && what.Contains(' ') ? "" : detail)}".Trim(), speaks: false);
        }
    }

    /// <param name="speaks">It asks for his attention.</param>
    public void Note(string what, bool speaks)
    {
        if (!_isFull && _known.Add(what))
            Lines.Add(new News(Now, what, speaks));
    }

    public void NoteLevels()
    {
        foreach (var group in LocationManager.Instance!.locationGroupList)
            if (group.locationGroupType is not (LocationGroupType.Base or LocationGroupType.Roguelike))
                foreach (var level in group.locationsList)
                    if (level.serialNumber > 0 && level.IsLevelOpened())
                        Note($"opens {level.name}", speaks: false);
    }

    /// <summary>His weapons against what the level asks for, before he enters it for the first time.</summary>
    public void Compare(LocationDataContainer level)
    {
        if (!Levels.Exists(entry => entry.Level == level.name))
            Levels.Add(new Entry(level.name, Now, GameplayManager.Instance!.GetPlayerPower() / level.storyModeLocationData!.power, PlayerDataManager.Data.Money, Purchases));
        Purchases = 0;
    }

    public void Settle(LocationDataContainer level, bool isWon)
    {
        var entry = Levels.Find(entry => entry.Level == level.name)!;
        entry.Attempts++;
        entry.WonAt = isWon ? Now : 0;
        if (isWon)
            Note($"wins {level.name}", speaks: false);
    }

    public void Spend(string way, Action act)
    {
        var (begin, money) = (Now, _earned);
        try
        {
            act();
        }
        finally
        {
            Ways.Add(new Way(way, Now - begin, _earned - money));
        }
    }

    /// <summary>Once a frame: what he earns, without what he pays, where runs lead him, and which offers open by themselves.</summary>
    public void Watch()
    {
        _encounters.Watch();
        if (UIManager.Topmost is { } window && window != _window)
        {
            _window = window;
            if (!AsksForOffers && (window.windowTag.Contains("Offer") || window is BigSaleWindow))
                Note($"{Offer}{++_offers}: {window.windowTag}", speaks: true);
        }
        var money = PlayerDataManager.Data.Money;
        _earned += Math.Max(0, money - _money);
        _money = money;
        if (GameplayManager.Instance.OrNone()?.mission is not RoguelikeMission mission || mission == _mission)
            return;
        _mission = mission;
        Note($"sees {LocationManager.Instance!.GetLocationContainer(GameplayManager.Instance!.currentLevelSerialNumber)!.name}", speaks: false);
    }

    /// <summary>At the end of his life.</summary>
    /// <param name="ask">Opens what opens only for who asks, of which he tells no more.</param>
    public void SumUp(Action ask)
    {
        _isFull = true;
        Features = _encounters.SumUp(ask);
    }

    /// <summary>At home, once an hour: how far he is, and what the program holds.</summary>
    public void SumUpHour()
    {
        if (Now < 60 * (Hours.Count + 1))
            return;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true); // gives back what it only keeps for later
        var (guns, car, cannon) = (Inventory.Instance!.itemsDataList.weaponsDataList.items, CarBuildManager.Instance!, CannonBuildManager.Instance!);
        Hours.Add(new Hour(Levels.Count(static level => level.WonAt > 0), _earned, guns.Count(static gun => gun.IsItemPurchased()), CountParts(car), CountParts(cannon),
            PlayerDataManager.Data.RoguelikeData.Record, GameplayManager.Instance!.GetPlayerPower(), GC.GetTotalMemory(forceFullCollection: false) >> 20, Environment.WorkingSet >> 20));
    }

    private static int CountParts(AbstractBuildManager build) => build.detailsList.Count(static part => part.isShown);

    private static IEnumerable<string> Flatten(object? details) => details is not IEnumerable<KeyValuePair<string, object?>> pairs
        ? details is string text ? [text.Split(": ")[^1]] : []
        : pairs.SelectMany(static pair => Flatten(pair.Value).Prepend(pair.Key.Split(": ")[^1]));

    internal sealed record News(float Minute, string What, bool Speaks);

    internal sealed record Way(string Name, float Minutes, int Money);

    /// <param name="Heap">Megabytes that are in use, also by what is left of the evening before.</param>
    /// <param name="Process">Megabytes that the whole program holds.</param>
    internal sealed record Hour(int Wins, int Earned, int Weapons, int CarParts, int CannonParts, int RunRecord, float Power, long Heap, long Process);

    /// <param name="Power">The mean power of his weapons ÷ the level's.</param>
    /// <param name="Purchases">Since the level before.</param>
    internal sealed record Entry(string Level, float Minute, float Power, int Money, int Purchases)
    {
        public int Attempts { get; set; }

        public float WonAt { get; set; }

        /// <summary>He has lost so often that he doesn't come back.</summary>
        public bool HasGivenUp => WonAt == 0 && Attempts >= MostAttempts;
    }
}
