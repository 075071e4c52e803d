using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Tests.Tournaments;

/// <summary>How one contest follows the other.</summary>
public sealed class ContestManagerTests : IDisposable
{
    private readonly Host _host = new(new HostOptions { IsHeadless = true, IsStepped = true, Seed = 1, ContentRoots = [GameContent.Folder] });

    public ContestManagerTests() => new GameObject("contests").Copy().AddComponent<TournamentManager>().Init(true);

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    public void Dispose() => _host.Dispose();

    /// <summary>Every second contest after the third is won, every fourth is not. Where both are due the win waits; what is bought comes between.</summary>
    [Fact]
    public void Some_contests_are_forced()
    {
        PlayerDataManager.Data.Tutorial.SetTutorial(new TutorialSave(true));
        var id = TournamentManager.TournamentGroupData.tournament.id;
        var flags = new List<string>();
        var drawn = new List<bool>();
        for (var contest = 1; contest <= 10; contest++)
        {
            if (contest == 7)
                TournamentManager.WinNextTournaments();
            TournamentManager.StartTournament();
            drawn.Add(TournamentManager.Tournament!.PlaceType == PlaceType.Win);
            TournamentManager.FinishTournament();
            flags.Add((Store.GetTournamentHardcodedWin(id) ? "w" : "") + (Store.GetTournamentHardcodedLose(id) ? "l" : ""));
        }
        Assert.Equal(["", "", "w", "l", "w", "", "", "wl", "w", "w"], flags);
        Assert.Equal([true, false, true, true], drawn[3..7]);
        Assert.Equal([false, true], drawn[8..]);
    }

    /// <summary>A loss that is forced too often would end each row before it is long enough.</summary>
    [Fact]
    public void Every_cup_for_wins_in_a_row_can_be_won()
    {
        PlayerDataManager.Data.Tutorial.SetTutorial(new TutorialSave(true));
        var cups = RoguelikeManager.RoguelikeMissionData.cups!.allCups.OfType<TournamentHardCup>();
        var (row, longest) = (0, 0);
        for (var contest = 1; contest <= 500; contest++)
        {
            TournamentManager.StartTournament();
            row = TournamentManager.Tournament!.Place.max == 0 ? row + 1 : 0;
            longest = Math.Max(longest, row);
            TournamentManager.FinishTournament();
        }
        Assert.All(cups, cup => Assert.InRange(cup.Value, 2, longest));
    }

    /// <summary>However far the player knows contests and however the last ones ended: after two days there is one to enter, to watch or to be paid for.</summary>
    [Fact]
    public void Nobody_waits_for_a_contest_for_ever()
    {
        var ends = new[] { "none", "runs", "is over", "is paid" };
        foreach (var lessons in Enumerable.Range(0, 4))
            foreach (var tournament in ends)
                foreach (var race in ends)
                {
                    Learn(lessons);
                    TournamentManager.ResetSaveTournament();
                    TournamentManager.ResetSaveRace();
                    if (tournament != "none")
                        TournamentManager.StartTournament();
                    if (race != "none")
                        TournamentManager.StartRace(freeRace: true);
                    if (tournament is "is over" or "is paid")
                        TournamentManager.FinishTournament();
                    if (race is "is over" or "is paid")
                        TournamentManager.FinishRace();
                    TournamentManager.Tournament?.SetTakedReward(tournament == "is paid");
                    TournamentManager.Race?.SetTakedReward(race == "is paid");
                    Device.UtcNow = Device.UtcNow.AddDays(2.1);
                    var state = $"{lessons} lessons, the tournament {tournament}, the race {race}";
                    Assert.True(TournamentManager.HasOpenTournament || TournamentManager.HasUnpaidTournament || TournamentManager.HasUnpaidRace
                        || TournamentManager.CanShowConfirmationTournament, state);
                    Assert.True(lessons < 2 || TournamentManager.HasOpenRace || TournamentManager.CanShowConfirmationRace, state);
                }
    }

    /// <summary>Six years ahead both contests would last six years, eight years behind the true start would be forgotten:
    /// whatever years the clock has shown, in the end both go on as they stood today.</summary>
    [Theory]
    [InlineData(6, 0)]
    [InlineData(0, -8, 0)]
    [InlineData(0, -8, -9, 0)]
    [InlineData(6, 0, -8, 0)]
    public void A_wrong_clock_neither_ends_a_contest_nor_draws_it_out(params int[] years)
    {
        Learn(3);
        var today = Device.UtcNow;
        Device.UtcNow = today.AddYears(years[0]);
        TournamentManager.StartTournament();
        TournamentManager.StartRace(freeRace: true);
        var seen = new List<(double, double, int)>();
        foreach (var year in years)
        {
            Device.UtcNow = today.AddYears(year).AddMinutes(seen.Count);
            GameObject.FindFirst<TournamentManager>()!.Load(); // he may have ended the program meanwhile
            GameObject.FindFirst<TournamentManager>()!.Init(false);
            _host.Run(0.1f);
            GameObject.FindFirst<TournamentManager>()!.Init(true);
            _host.Run(0.1f);
            if (year == 0)
                seen.Add((Math.Round(TournamentManager.GetRemainingTimeTournament().TotalHours), Math.Ceiling(TournamentManager.GetRemainingTimeRace().TotalHours * 4), TournamentManager.Tournament!.GetPlayerPlace()));
        }
        Assert.All(seen, state => Assert.Equal(seen[0], state));
        Assert.InRange(seen[0].Item1, 42, 48);
        Assert.Equal((3, true, true), (seen[0].Item2, TournamentManager.HasOpenTournament, TournamentManager.HasOpenRace));
    }

    private static void Learn(int lessons)
    {
        PlayerDataManager.Data.Tutorial.SetTutorial(new TutorialSave(true));
        var known = PlayerDataManager.Data.Tutorial;
        known.RoguelikeTournamentsTutorialPart1Completed = lessons > 0;
        known.RoguelikeTournamentsTutorialPart2Completed = lessons > 1;
        known.RoguelikeRacesTutorialPart1Completed = known.RoguelikeRacesTutorialCompleted = lessons > 2;
        Store.RoguelikeTutorialEnterCount.Value = TournamentManager.TournamentGroupData.tournament.firstStartAfterRoguelikeGame;
    }
}
