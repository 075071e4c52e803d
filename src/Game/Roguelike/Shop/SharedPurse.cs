namespace Korvath;

/// <summary>Where the player rests in a run he pays with all his coins: those that he has saved go first, those of the run last.</summary>
public static class SharedPurse
{
    public static int Coins => Total.Value;

    private static EventValue<int> Total => PlayerLocalDataController.Instance.SharedPlayerCoinTemp;

    /// <summary>Among those that he has saved.</summary>
    public static void Add(int coins)
    {
        PlayerDataManager.Data.RoguelikeData.RCoin += coins;
        Total.Value += coins;
    }

    /// <summary>False if he has too few, and then nothing changes.</summary>
    public static bool Pay(int price)
    {
        if (price < 0 || Total.Value < price || GameplayManager.Instance.OrNone()?.levelResultData is not { } run)
            return false;
        var left = Total.Value - price;
        PlayerDataManager.Data.RoguelikeData.RCoin = Math.Max(0, left - run.battleRCoinEarned);
        run.battleRCoinEarned = Math.Min(run.battleRCoinEarned, left);
        Total.Value = left;
        return true;
    }
}
