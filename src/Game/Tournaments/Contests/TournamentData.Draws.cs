namespace Korvath;

// What is drawn by these rules.
public partial class TournamentData
{
    private const int MiddleBands = 3; // the key under which the choice between the lower bands is remembered

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    public int GetRandomScore() => score[Chance.Range(0, score.Count)].GetValue();

    /// <summary>Up to one row more than the player has gained.</summary>
    public int GetRandomScore(int addScorePlayer)
    {
        var last = score.FindLastIndex(row => row.max <= addScorePlayer);
        var candidates = last < 0 ? score.Take(1) : score.Where((row, i) => row.max <= addScorePlayer || i == last + 1);
        return candidates.ElementAt(Chance.Range(0, candidates.Count())).GetValue();
    }

    /// <summary>More than the player has gained for whoever is to be ahead of him, less for whoever is to fall behind.</summary>
    public int GetBotScore(int addScorePlayer, int direction)
    {
        var row = score.FindIndex(row => row.IsInRange(addScorePlayer));
        if (row < 0)
            row = score.Count - 1;
        return score[Math.Clamp(row - direction * spreadLength, 0, score.Count - 1)].GetValue();
    }

    public bool IsAddScore() => Chance.Value <= chanceIncreaseScoreForBots;

    /// <summary>Draws where the player is meant to end. A win makes the next one less probable, a miss more; a forced one comes in any case.</summary>
    public Korvath.Place GetPlace(out PlaceType type)
    {
        if (Store.GetTournamentHardcodedLose(id))
        {
            Store.SetTournamentHardcodedLose(id, false);
            return GetLowerPlace(out type);
        }
        var main = Store.GetTournamentMainScales(id);
        var isForced = Store.GetTournamentHardcodedWin(id);
        if (!isForced && main < Chance.Value)
        {
            Store.SetTournamentMainScales(id, Math.Clamp(main + placeScalesChange, 0, 1));
            return GetLowerPlace(out type);
        }
        if (isForced)
            Store.SetTournamentHardcodedWin(id, false);
        else
            Store.SetTournamentMainScales(id, Math.Clamp(main - placeScalesChange, 0, 1));
        type = PlaceType.Win;
        if (!place[0].separation)
            return new Korvath.Place(place[0].min, place[0].max);
        var single = place[0].GetValue();
        return new Korvath.Place(single, single);
    }

    public Place GetLosePlace() => place[^1];

    public Reward? GetReward(int place) => rewards.Find(row => row.placeMin <= place && place <= row.placeMax);

    public Reward? GetRandomReward(int place) => Draw(GetReward(place));

    public Reward? GetRandomRewardPlus() => Draw(rewardsPlus.FirstOrDefault());

    public float GetLeagueMultiplier() =>
        leagueMultipliers.Find(static row => row.league == PlayerDataManager.Data.RoguelikeData.League)?.multiplier ?? 1;

    private Korvath.Place GetLowerPlace(out PlaceType type)
    {
        var additional = Store.GetTournamentAdditionalScales(id, MiddleBands);
        var isUpper = additional >= Chance.Value;
        var band = Math.Clamp(isUpper ? 1 : 2, 1, place.Count - 1);
        Store.SetTournamentAdditionalScales(id, MiddleBands, Math.Clamp(additional + (band == 1 ? -placeScalesChange : placeScalesChange), 0, 1));
        type = band == place.Count - 1 ? PlaceType.Lose : PlaceType.None;
        return new Korvath.Place(place[band].min, place[band].max);
    }

    private Reward? Draw(Reward? row)
    {
        if (row is null)
            return null;
        var left = new List<RewardItemAsset>(row.rewards);
        while (left.Count > countReward)
            left.RemoveAt(Chance.Range(0, left.Count));
        return new Reward(left, row.extraRewards);
    }
}
