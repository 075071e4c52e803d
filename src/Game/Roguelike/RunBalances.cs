using Korvath.Storage;

namespace Korvath;

/// <summary>Money, coins and portals as they are in a run, noted beside the player's record, which isn't written meanwhile.
/// If the run is broken off they wait for the hub. Until then the record holds what he had before the run,
/// and whatever he is paid, in the main menu for instance, is added to both.</summary>
internal static class RunBalances
{
    public const string Money = "GlobalMoneyTemp";
    public const string Coins = "GlobalCoinTemp";
    public const string Portals = "GlobalPortalTemp";

    public static bool AreWaiting => !RoguelikeManager.IsRoguelikeNow && RoguelikeManager.ContinueGame && Preferences.Has(Money);

    public static void Note(SaveData record)
    {
        Preferences.Set(Money, record.Money);
        Preferences.Set(Coins, record.RoguelikeData.RCoin);
        Preferences.Set(Portals, record.Portals);
    }

    /// <summary>The record that is in use changes one of them.</summary>
    public static void Add(string balance, int change)
    {
        if (change != 0 && AreWaiting && Preferences.Has(balance))
            Preferences.Set(balance, Preferences.GetInt(balance) + change);
    }

    /// <summary>What he had when the run was broken off.</summary>
    public static void GiveTo(SaveData record)
    {
        if (Preferences.Has(Money))
        {
            var (money, coins, portals) = (Preferences.GetInt(Money), Preferences.GetInt(Coins), Preferences.GetInt(Portals, record.Portals));
            Forget(); // or they would change with the record
            (record.Money, record.RoguelikeData.RCoin, record.Portals) = (money, coins, portals);
        }
        PlayerDataManager.SaveAtOnce();
    }

    /// <summary>What the record holds counts, not what was noted beside it.</summary>
    public static void Forget()
    {
        foreach (var balance in (ReadOnlySpan<string>)[Money, Coins, Portals])
            Preferences.Delete(balance);
    }
}
