namespace Korvath;

/// <summary>What a run may give, by weight, and after how many kills it gives something.</summary>
public partial class RoguelikeLootData : DataAsset
{
    public List<RoguelikeLoot> loot = [];

    /// <summary>The kills from one thing to the next: at least the first, fewer than the second.</summary>
    public int minKill = 7;
    public int maxKill = 10;

    /// <summary>The lasting upgrade that shortens the wait.</summary>
    [Optional] public AbstractGroupPumping? pumping;
    public bool useOnHardcodedTournament;

    /// <summary>It gives weapons, which testers may get at every kill.</summary>
    public bool weaponSpawn;

    /// <summary>What opening a chest costs, in coins of the run.</summary>
    public bool hasUnlockPrice;
    public int unlockPriceRcoins;

    /// <summary>Small things that may lie beside what it gives, and how often one does.</summary>
    [Optional] public RoguelikeLootData? beside;
    public float besideChance;

    /// <summary>None from an empty table. Who pays gets nothing that he has already, as long as there is anything else.</summary>
    public RoguelikeAbstractLootData? GetRandomLoot()
    {
        var wanted = hasUnlockPrice ? loot.FindAll(static row => row.loot.IsWanted) : loot;
        if (loot.Count > 0)
            return AppUtilities.DrawByWeight(wanted.Count > 0 ? wanted : loot, static row => row.chance).loot;
        Log.Once(LogLevel.Warning, $"The table '{name}' is empty.");
        return null;
    }

    /// <summary>After how many kills it gives something next.</summary>
    public int GetRandomKillSpawn()
    {
        var sooner = GameplayManager.Abilities.GetParameter(pumping);
        var (least, most) = (minKill - sooner / 2, maxKill - (sooner - sooner / 2));
        if (useOnHardcodedTournament && TournamentManager.HardcodedGame is { } game)
            (least, most) = (least - game.changeLootKill, most - game.changeLootKill);
        if (weaponSpawn && RoguelikeCheatMenu.SpawnWeapon && GameplayManager.gameSettings.useCheatsHUD)
            (least, most) = (1, 1);
        return Chance.Range(least, Math.Max(most, least + 1));
    }

    public class RoguelikeLoot
    {
        public RoguelikeAbstractLootData loot;
        public float chance;
    }
}
