namespace Korvath;

/// <summary>Chooses a prize and the cards that run before it.</summary>
public static class LuckyWheelChoice
{
    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    /// <summary>What may be won now. What came last doesn't come again, unless there is nothing else.</summary>
    public static List<RewardItemAsset> DrawPool(LuckyWheelData data)
    {
        var pool = data.GetWinningPoolItems();
        if (pool.Count > 1 && pool.FindIndex(static prize => prize.name == Store.LuckyWheelLastWinningDataName.Value) is >= 0 and var last)
            pool.RemoveAt(last);
        return pool;
    }

    /// <summary>The prize of this spin, with its skin drawn.</summary>
    public static RewardItemAsset GetWinningData(LuckyWheelData data, List<RewardItemAsset> pool)
    {
        if (data.GetHardcodedItem(PlayerDataManager.Data.RouletteCount) is { } prize)
            return prize.Draw();
        var candidates = pool.FindAll(static prize => !(prize.showOnlyOnce && prize.IsRewardClaimed()));
        return candidates.Count == 0 ? pool[0].Draw()
            : candidates[AppUtilities.GetRandomIndex(Chance.Source, candidates.ConvertAll(static prize => (double)prize.chance))].Draw();
    }

    /// <summary>So many cards, as different from their neighbours as the pool allows, and without the prize itself.</summary>
    public static List<RewardItemAsset> GetTypeContrastedList(List<RewardItemAsset> source, int target, RewardItemAsset? prize = null)
    {
        var cards = source.FindAll(card => card.name != prize?.name);
        if (cards.Count == 0)
            cards = [.. source];
        if (cards.Count == target)
            return cards;
        AppUtilities.ShuffleList(cards);
        if (cards.Count > target)
            return cards[..target];
        var round = cards.ToArray();
        while (cards.Count < target)
            cards.Add(round[cards.Count % round.Length]);
        for (int place = target - 1, other = round.Length - 1; place > target / 2 && other > 0; place--, other--)
            cards[place] = round[other];
        return cards;
    }
}
