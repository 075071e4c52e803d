namespace Korvath;

/// <summary>Two days in which each run counts.</summary>
[Record]
public class Tournament : AbstractTournament
{
    public Tournament() { }

    public Tournament(DateTime startDate, TournamentData data) : base(startDate, data) => FinishDate = startDate.AddSeconds(data.durationSeconds);

    private bool IsOpening => StartDate.AddSeconds(Data.durationSecondsRandomGame) > TournamentManager.DateTimeNow;

    public static Tournament? Parse(string? text) => string.IsNullOrEmpty(text) ? null : Json.Read<Tournament>(text);

    protected override void MoveStart(DateTime start)
    {
        base.MoveStart(start);
        FinishDate = start.AddSeconds(Data.durationSeconds);
    }

    /// <summary>At the beginning the rivals gain as it happens, later so that the player stays in his band.</summary>
    public override void CalculateLeaderBoard(int addScorePlayer)
    {
        if (addScorePlayer > 0)
            AddScoreOnlyPlayer(addScorePlayer);
        var isOpening = IsOpening;
        var chance = isOpening ? Data.chanceIncreaseScoreForBotsRandomGame : Data.chanceIncreaseScoreForBots;
        foreach (var (bot, direction) in GetRivals())
        {
            if (Chance.Value > chance || Data.maxCountGame >= 1 && bot.GameNumber == Data.maxCountGame)
                continue;
            bot.Score += isOpening ? Data.GetRandomScore(addScorePlayer) : Data.GetBotScore(addScorePlayer, direction);
            bot.GameNumber++;
        }
    }
}
