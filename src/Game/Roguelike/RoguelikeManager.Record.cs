using Korvath.Storage;

namespace Korvath;

// What outlasts the program. While a run is on the player's record isn't written, so what he has in it is noted beside.
public partial class RoguelikeManager
{
    private const string MoneyKey = "GlobalMoneyTemp";
    private const string CoinKey = "GlobalCoinTemp";
    private const string PortalKey = "GlobalPortalTemp";
    private const string HealthKey = "RoguelikeHealth";
    private const string ArmorKey = "RoguelikeArmor";
    private const string WeaponsKey = "CurrentRunWeapons";

    /// <summary>A stored run can be continued.</summary>
    public static bool ContinueGame => StoredRun.Exists;

    /// <summary>Its place is still there.</summary>
    public static bool CanContinue => StoredRun.Read() is { Location.LocationData.location: not null };

    /// <summary>The program ended in a run, and until the hub is there the record holds what the player had before it.</summary>
    public static bool AreBalancesWaiting => !IsRoguelikeNow && ContinueGame && Preferences.Has(MoneyKey);

    /// <summary>Keeps the run as it is now: the next start goes on from here.</summary>
    public static void SaveProgress() => SaveProgress(Game?.levelResultData ?? new LevelResultData());

    private static void SaveProgress(LevelResultData result)
    {
        if (Mission is null)
            return;
        StoredRun.Write(Mission, Items, Abilities, result);
        Preferences.Set(MoneyKey, Saved.Money);
        Preferences.Set(CoinKey, Saved.RoguelikeData.RCoin);
        Preferences.Set(PortalKey, Saved.Portals);
    }

    /// <summary>Deletes the stored run.</summary>
    public static void ResetProgress()
    {
        StoredRun.Delete();
        ForgetBalances();
        Store.CounterLessonStage.ResetValue();
        Chain.StandAt(null);
        TournamentManager.OnRunEnded();
    }

    /// <summary>What he earns before the hub takes over the balances of a broken run counts there, too.</summary>
    public static void AddToBalances(int money)
    {
        if (AreBalancesWaiting)
            Preferences.Set(MoneyKey, Preferences.GetInt(MoneyKey) + money);
    }

    /// <summary>What the record holds counts, not what was noted beside it.</summary>
    public static void ForgetBalances()
    {
        foreach (var key in (ReadOnlySpan<string>)[MoneyKey, CoinKey, PortalKey])
            Preferences.Delete(key);
    }

    /// <summary>The weapons that a run may give: those that the player had when it began.</summary>
    public static int[] GetAvailableWeapons() =>
        ContinueGame && IntArrayText.Read(Preferences.GetText(WeaponsKey)) is { Length: > 0 } noted ? noted : Saved.Items.GetOpenedWeapon();

    /// <summary>A weapon bought on the way joins them.</summary>
    public static void AddCurrentRunWeapons(WeaponItemData weapon)
    {
        if (IntArrayText.Read(Preferences.GetText(WeaponsKey)) is { Length: > 0 } noted)
            Preferences.Set(WeaponsKey, IntArrayText.Write([.. noted, weapon.itemID]));
    }

    private static void SaveCurrentRunWeapons()
    {
        if (Saved.Items.GetOpenedWeapon() is { Length: > 0 } owned)
            Preferences.Set(WeaponsKey, IntArrayText.Write(owned));
        else
            Log.Error("SaveCurrentRunWeapons() failed");
    }

    /// <summary>Reads a stored run as soon as there is a record. A new record during a run is that of the same player.</summary>
    private static void Initialize()
    {
        if (IsRoguelikeNow)
            return;
        Abilities = new RoguelikeAbilities();
        if (!ContinueGame)
            return;
        TakeBalances();
        if (StoredRun.Read() is not { } run)
        {
            Settle();
            return;
        }
        Mission = run.Location;
        Chain.StandAt(run.Location);
    }

    /// <summary>What he had when the program ended.</summary>
    private static void TakeBalances()
    {
        if (Preferences.Has(MoneyKey))
        {
            Saved.Money = Preferences.GetInt(MoneyKey);
            Saved.RoguelikeData.RCoin = Preferences.GetInt(CoinKey);
            if (Preferences.Has(PortalKey))
                Saved.Portals = Preferences.GetInt(PortalKey);
        }
        ForgetBalances();
        PlayerDataManager.SaveAtOnce();
    }

    /// <summary>A run that can't be read is over, but for what it has brought.</summary>
    private static void Settle()
    {
        if (Game is { } game && StoredRun.ReadResult() is { } result)
        {
            var present = game.levelResultData;
            result.Save();
            game.levelResultData = present;
        }
        ResetProgress();
        PlayerDataManager.SaveAtOnce();
    }

    /// <summary>Whoever left with less than a point isn't dead.</summary>
    private static void LoadHP() => roguelikeHP = new AbstractHitPoints.HitPoints
    {
        Health = Math.Max(1, Preferences.GetInt(HealthKey)),
        Armor = Preferences.GetInt(ArmorKey),
    };

    private static void SaveHP()
    {
        Preferences.Set(HealthKey, (int)roguelikeHP.Health);
        Preferences.Set(ArmorKey, (int)roguelikeHP.Armor);
    }
}
