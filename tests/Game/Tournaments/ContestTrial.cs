using Engine.Platform;
using Korvath;

namespace Tests.Tournaments;

/// <summary>Plays contests from their first hour to their last with somebody of even skill, on a clock that it turns itself.</summary>
internal static class ContestTrial
{
    private const float PlacePassed = 0.9f; // how often he survives a place of a run
    private static readonly DateTime Start = new(2030, 5, 1, 8, 0, 0, DateTimeKind.Utc);

    /// <summary>A tournament in which he plays so many runs.</summary>
    public static Tournament PlayTournament(int runs)
    {
        Device.UtcNow = Start;
        var rules = TournamentManager.TournamentGroupData.tournament;
        var contest = new Tournament(Start.AddHours(Chance.Range(-5, -1)), rules);
        var left = (int)(contest.StartDate.AddSeconds(rules.durationSeconds) - Start).TotalHours;
        var hours = Enumerable.Range(0, runs).Select(i => i == 0 ? 0 : Chance.Range(0, left)).ToLookup(static hour => hour);
        for (var hour = 0; hour < left; hour++)
        {
            Device.UtcNow = Start.AddHours(hour);
            foreach (var _ in hours[hour])
                contest.CalculateLeaderBoard(ScoreOfRun());
            contest.CalculateLeaderBoard(0);
        }
        contest.Finish();
        return contest;
    }

    /// <summary>A race in which he runs as long as there is time, and what was drawn for him.</summary>
    public static (PlaceType Drawn, Race Race) PlayRace()
    {
        Device.UtcNow = Start;
        var rules = TournamentManager.TournamentGroupData.race;
        var race = new Race(Start, rules, rules.maxLocationToWin);
        var drawn = race.PlaceType;
        var (minute, tick) = (0f, rules.updateScoreBotsMinutes);
        race.ResetPlayer();
        while (!race.HasWinner() && minute < rules.durationSeconds / 60)
        {
            minute += Chance.Range(1.5f, 3f);
            for (; tick <= minute && !race.HasWinner(); tick += rules.updateScoreBotsMinutes)
                race.CalculateLeaderBoard(0);
            if (race.HasWinner())
                break;
            var isAlive = Chance.Value < PlacePassed;
            race.CalculateLeaderBoard(isAlive ? 1 : 0);
            if (!isAlive && !race.HasWinner())
                race.ResetPlayer();
        }
        race.Finish();
        return (drawn, race);
    }

    private static int ScoreOfRun()
    {
        var score = 0;
        for (var place = 0; place < 12 && (place == 0 || Chance.Value < PlacePassed); place++)
            score += RoguelikeManager.RoguelikeMissionData.GetScore(place) + 10;
        return score;
    }
}
