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
        ("Gift: OpenWindow", "the gift machine"), ("battlepass_reward_get", "a prize of the pass"), ("Tournament.Place.", "the end of a contest"),
        ("Skins: ", "a skin"), ("RogueLike: MiniBase.Enter", "a camp"), ("RogueLike: Chest.Open", "a chest"),
    ];

    /// <summary>How the lines of offers begin.</summary>
    public const string Offer = "offer ";

    private readonly HashSet<string> _known = [];
    private AbstractDialog? _window;
    private int _offers;
    private int _money;
    private int _earned;

    public static float Now => (float)(Time.RealNow / 60);

    public List<News> Lines { get; init; } = [];

    public List<Way> Ways { get; init; } = [];

    public List<Entry> Levels { get; init; } = [];

    public string? StuckAt { get; set; }

    [JsonIgnore]
    public int Purchases { get; private set; }

    public void Listen()
    {
        OutsideServices.FirstTracker = this;
        Unit.onKillBooked.Add((unit, _) => Note($"kills {unit.unitData.name.Split('.')[0]}", speaks: false));
    }

    public void Report(string name, IReadOnlyDictionary<string, object?>? parameters = null)
    {
        if (name.StartsWith("DailyEnterReward: Open", StringComparison.Ordinal))
            Note("the gift of the day", speaks: true);
        else if (name == "tutorial_step")
            Note($"learns {string.Join(' ', Flatten(parameters).Where(static word => !int.TryParse(word, out _)).Distinct())}", speaks: true);
        else if (Array.Find(Meanings, meaning => name.StartsWith(meaning.Report, StringComparison.Ordinal)) is { Meaning: { } what } known)
        {
            Purchases += what is "buys" or "arsenal" or "workshop" or "car part" or "cannon part" or "a lasting perk" ? 1 : 0;
            var detail = known.Report.EndsWith(' ') && name.Length > known.Report.Length && what.EndsWith("part", StringComparison.Ordinal) ? name[known.Report.Length..] : Flatten(parameters).FirstOrDefault();
            Note($"{what} {(what.StartsWith('a') && what.Contains(' ') ? "" : detail)}".Trim(), speaks: false);
        }
    }

    /// <param name="speaks">It asks for his attention.</param>
    public void Note(string what, bool speaks)
    {
        if (_known.Add(what))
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

    /// <summary>Once a frame. What he pays doesn't count, and offers never open because he asks for them.</summary>
    public void Watch()
    {
        if (UIManager.Topmost is { } window && window != _window)
        {
            _window = window;
            if (window.windowTag.Contains("Offer") || window is BigSaleWindow)
                Note($"{Offer}{++_offers}: {window.windowTag}", speaks: true);
        }
        var money = PlayerDataManager.Data.Money;
        _earned += Math.Max(0, money - _money);
        _money = money;
    }

    private static IEnumerable<string> Flatten(object? details) => details is not IEnumerable<KeyValuePair<string, object?>> pairs
        ? details is string text ? [text.Split(": ")[^1]] : []
        : pairs.SelectMany(static pair => Flatten(pair.Value).Prepend(pair.Key.Split(": ")[^1]));

    internal sealed record News(float Minute, string What, bool Speaks);

    internal sealed record Way(string Name, float Minutes, int Money);

    /// <param name="Power">The mean power of his weapons ÷ the level's.</param>
    /// <param name="Purchases">Since the level before.</param>
    internal sealed record Entry(string Level, float Minute, float Power, int Money, int Purchases)
    {
        public int Attempts { get; set; }

        public float WonAt { get; set; }
    }
}
