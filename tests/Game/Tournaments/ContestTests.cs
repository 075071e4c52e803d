using Engine.Platform;
using Korvath;

namespace Tests.Tournaments;

/// <summary>Contests by their rules alone.</summary>
public sealed class ContestTests : IDisposable
{
    private readonly Host _host = new(new HostOptions { IsHeadless = true, IsStepped = true, Seed = 1, ContentRoots = [GameContent.Folder] });

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    public ContestTests() => PlayerDataManager.Data.Tutorial.RoguelikeRacesTutorialCompleted = true;

    public void Dispose() => _host.Dispose();

    /// <summary>The player believes in his rivals, and mostly ends where the draw has put him.</summary>
    [Fact]
    public void Two_hundred_contests_end_as_they_were_drawn()
    {
        foreach (var runs in new[] { 2, 5, 12 })
        {
            var contests = Enumerable.Range(0, 200).Select(_ => ContestTrial.PlayTournament(runs)).ToList();
            Assert.InRange(contests.Average(static contest => contest.Place.IsInRange(contest.GetPlayerPlace()) ? 1.0 : 0), 0.95, 1);
            Assert.Equal(3, contests.Select(static contest => contest.PlaceType).Distinct().Count());
            var won = contests.Where(static contest => contest.GetPlayerPlace() == 0);
            Assert.InRange(won.Average(static contest => contest.GetPlayersList().Skip(1).Max(static bot => bot.Score) / (double)contest.PlayerScore), 0.7, 0.95);
        }
        var races = Enumerable.Range(0, 200).Select(static _ => ContestTrial.PlayRace()).ToLookup(static trial => trial.Drawn, static trial => trial.Race.GetPlayerPlace() == 0 ? 1.0 : 0);
        Assert.InRange(races[PlaceType.Win].Average(), 0.8, 0.97);
        Assert.InRange(races[PlaceType.Lose].Average(), 0, 0.3);
    }

    /// <summary>Everybody stands behind the player who has no more than he, and a stored contest goes on as it was, prizes included.</summary>
    [Fact]
    public void A_stored_contest_comes_back()
    {
        var race = ContestTrial.PlayRace().Race;
        race.SetFinishDate(race.StartDate.AddHours(1));
        var text = race.ToJson();
        Assert.StartsWith("{\"player\":{\"Name\":", text);
        var read = Race.Parse(text)!;
        read.UpdateTournamentData(race.Data);
        Assert.Equal(text, read.ToJson());
        Assert.Equal(2, read.Rewards!.rewards.Count);
        Assert.Equal(race.Rewards!.rewards, read.Rewards.rewards);
        read.UpdateReward();
        Assert.Equal(race.Rewards.rewards, read.Rewards.rewards);
        Assert.Equal(race.FinishDate, read.FinishDate);
        Assert.False(read.IsFree);

        var board = race.GetLeaderBoardList();
        Assert.Equal(board.FindIndex(static entry => entry.IsPlayer), race.GetPlayerPlace());
        Assert.Equal([.. board.Select(static entry => entry.Score).OrderDescending()], board.Select(static entry => entry.Score));
    }

    /// <summary>A forced loss comes first, and a forced win waits for the next contest.</summary>
    [Fact]
    public void Forced_contests_come_in_their_turn()
    {
        var rules = TournamentManager.TournamentGroupData.race;
        TournamentManager.WinNextTournaments();
        Store.SetTournamentHardcodedLose(rules.id, true);
        rules.GetPlace(out var first);
        rules.GetPlace(out var second);
        Assert.NotEqual(PlaceType.Win, first);
        Assert.Equal(PlaceType.Win, second);
        Assert.False(Store.GetTournamentHardcodedWin(rules.id) || Store.GetTournamentHardcodedLose(rules.id));
        Assert.Equal(0.9f, Store.GetTournamentMainScales(rules.id));
        var wins = Enumerable.Range(0, 400).Count(_ => { rules.GetPlace(out var type); return type == PlaceType.Win; });
        Assert.InRange(wins, 180, 220);
    }

    /// <summary>The third place of the second league brings 3,600, not 3,601.</summary>
    [Fact]
    public void Every_league_pays_round_sums()
    {
        var rules = TournamentManager.TournamentGroupData.tournament;
        foreach (var league in rules.leagueMultipliers)
            foreach (var prize in rules.rewards.SelectMany(static row => row.rewards).Where(static reward => reward.type == RewardItemType.Currency))
                Assert.Equal((league.league, prize.count, 0), (league.league, prize.count, prize.GetMoneyCount(league.multiplier) % 100));
    }
}
