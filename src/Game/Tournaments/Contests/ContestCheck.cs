namespace Korvath;

/// <summary>Contests that couldn't go as their rules say, and cups that nobody could see or tell apart.</summary>
internal sealed class ContestCheck : IContentCheck
{
    private const string Shelf = "hub/cup_shelf";
    private const int Hour = 3600;
    private const int CatchUpMinutes = 10;

    public void Check(ContentStore content)
    {
        foreach (var group in content.AllAssets<TournamentGroupData>())
            foreach (var (rules, fault) in FaultsOf(group, content))
                content.Report(rules, fault);
        var shelf = content.Find($"prefabs/{Shelf}.xml") is null ? null : content.Prefab(Shelf)?.GetComponentsBelow<CupView>(withHidden: true);
        foreach (var cups in content.AllAssets<CupsData>())
            foreach (var fault in FaultsOf(cups, shelf))
                content.Report(cups, fault);
    }

    private static IEnumerable<(DataAsset File, string Fault)> FaultsOf(TournamentGroupData group, ContentStore content)
    {
        foreach (var rules in new[] { group.tournament, group.race })
        {
            if (!rules.score.Exists(static row => row.IsInRange(0)))
                yield return (rules, "score: no row holds 0, by which rivals gain while only time passes");
            if (rules.place.Count < 2)
                yield return (rules, "place: a win and a defeat need a row each");
            foreach (var band in rules.place.Where(band => band.max > rules.countBots || band.min > band.max))
                yield return (rules, $"place: there are no places {band.min} to {band.max} in a list that ends with {rules.countBots}");
        }
        if (group.race.GetReward(0) is null || group.race.rewardsPlus.Count == 0)
            yield return (group.race, "a race needs rewards for place 0, and rewardsPlus for who has paid a ticket");
        if (group.race.durationSeconds >= Hour)
            yield return (group.race, "durationSeconds: its timers show minutes and seconds alone");
        if (group.race.updateScoreBotsMinutes >= CatchUpMinutes)
            yield return (group.race, $"updateScoreBotsMinutes: every {CatchUpMinutes} minutes rivals move in any case, and would do so twice");
        foreach (var names in content.AllAssets<NickNames>().Where(names => names.Data.Distinct().Count() <= group.tournament.countBots))
            yield return (names, $"{group.tournament.countBots} rivals need more names, for one may be the player's");
    }

    private static IEnumerable<string> FaultsOf(CupsData cups, List<CupView>? shelf)
    {
        foreach (var same in cups.allCups.GroupBy(static cup => cup.id).Where(static same => same.Count() > 1))
            yield return $"{string.Join(" and ", same)} have the same id {same.Key}";
        foreach (var cup in cups.allCups.Where(static cup => cup is not LeagueCup && cup.value < 2))
            yield return $"'{cup}' is won too early: its text says how many times";
        if (shelf is null)
            yield break;
        foreach (var cup in cups.allCups.Where(cup => !shelf.Exists(place => place.id == cup.id)))
            yield return $"'{cup}' has no place on the shelf '{Shelf}'";
        foreach (var place in shelf.Where(place => cups.GetCup(place.id) is null))
            yield return $"the shelf '{Shelf}' has a place for a cup {place.id}, which doesn't exist";
    }
}
