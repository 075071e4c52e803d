using System.Diagnostics;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Vandals;

/// <summary>Looks who changes the player's purse: only what pays, sells, rewards or counts a fight may.</summary>
internal sealed class Payers
{
    private const float Moment = 0.5f;

    /// <summary>Of the shooting range. At the next start no class of its own is there when it pays, so the method tells.</summary>
    private const string Range = nameof(GameplayManager.PayGalleryMoney);

    /// <summary>What a fight, a practice, a contest, a day or a level of the pass has brought: each once.</summary>
    private static readonly string[] Rewards = [Range, nameof(LevelResultData), nameof(RewardCredit), nameof(RewardItemAsset), nameof(BattlePassRewardWindow), nameof(LuckyWheelWin), nameof(MainTutorial), nameof(PortalTutorial), nameof(RoguelikeTutorial_Perks)];

    /// <summary>As often as he likes; a tap on the dead behind the main menu pays some coins each time.</summary>
    private static readonly string[] Sales =
    [
        nameof(MenuTouchScript),
        nameof(Deal), nameof(InAppAbstractData), nameof(InAppMoneyData), nameof(BankRCoinData), nameof(CompleteSetOfferData), nameof(CompleteSetOffer), nameof(IAPManager), nameof(FastShopViewItem), nameof(WeaponShopWindow), nameof(WorkshopWindow), nameof(SkinShopWindow), nameof(ShopUpgradeView), nameof(ZoneBaseUpgradeView), nameof(AbstractDetailsWindow),
        nameof(PumpingViewItem), nameof(StartRoguelikeMenu), nameof(ConfirmationTournamentWindow), nameof(SharedPurse), nameof(DeathWindow),
    ];

    private readonly Findings _findings;
    private readonly Dictionary<string, int> _purse = [];
    private readonly Dictionary<(string Purse, int Change), float> _given = [];
    private SaveData? _owner;
    private Component? _ear;

    public Payers(Evening evening, Findings findings)
    {
        _findings = findings;
        evening.Passed += Listen;
    }

    private void Listen()
    {
        if (!PlayerDataManager.IsInitialize || PlayerDataManager.Data is not { } data || _owner == data && _ear.Exists())
            return;
        (_owner, _ear) = (data, new GameObject("Ear").Transform);
        ListenTo("money", data.MoneyValue);
        ListenTo("gears", data.DetailsValue);
        ListenTo("portals", data.PortalsValue);
        ListenTo("tickets", data.RoguelikeData.TicketsValue);
        ListenTo("coins", data.RoguelikeData.RCoinValue);
    }

    private void ListenTo(string name, EventValue<int> value)
    {
        _purse[name] = value.Value;
        value.AddListenerAndRun(_ear!, now =>
        {
            var change = now - _purse[name];
            _purse[name] = now;
            if (change != 0)
                Judge(name, change);
        });
    }

    private void Judge(string purse, int change)
    {
        var callers = FindCallers();
        var isReward = callers.Exists(Rewards.Contains);
        if (!isReward && !callers.Exists(Sales.Contains))
            _findings.Tell($"{purse} changed by {string.Join(" < ", callers)}", $"{change}");
        if (!isReward || change <= 0)
            return;
        if (callers.Contains(nameof(BattlePassRewardWindow)) ? !IsPassDue : HasJustCome(purse, change))
            _findings.Tell($"{purse} given twice by {string.Join(" < ", callers)}", $"{change}");
    }

    /// <summary>Two prizes of one level of the pass may be worth the same, most of all for who owns them and gets money instead: only the record tells which he has had.</summary>
    private static bool IsPassDue => GameObject.FindAll<BattlePassRewardWindow>().Any(static window => window is BattlePassRewardWindow { IsDue: true });

    private bool HasJustCome(string purse, int change)
    {
        var hasCome = _given.TryGetValue((purse, change), out var before) && _findings.Seconds - before < Moment;
        _given[(purse, change)] = _findings.Seconds;
        return hasCome;
    }

    /// <summary>The game's classes, the nearest first; a routine or a lambda counts for its class.</summary>
    private static List<string> FindCallers()
    {
        var callers = new List<string>();
        foreach (var frame in new StackTrace(skipFrames: 2).GetFrames())
        {
            var method = frame.GetMethod();
            if (method?.Name == Range)
                callers.Add(Range);
            var type = method?.DeclaringType;
            while (type?.DeclaringType is { } outer && type.Name.StartsWith('<'))
                type = outer;
            if (type?.Assembly == typeof(GameplayManager).Assembly && !type.Name.StartsWith("EventValue", StringComparison.Ordinal) && !callers.Contains(type.Name))
                callers.Add(type.Name);
        }
        return callers;
    }
}
