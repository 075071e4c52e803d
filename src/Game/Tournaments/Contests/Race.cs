namespace Korvath;

/// <summary>Who passes so many places in one run first.</summary>
[Record]
public class Race : AbstractTournament
{
    private bool isFree;
    private int needCountLocation;

    /// <summary>So many places before the finish the rivals wait; with 0 they don't.</summary>
    private int scoreBotLimitOffset;
    private TournamentData.Reward? rewards;
    private bool isUncounted;

    public Race() { }

    public Race(DateTime startDate, TournamentData data, int needCountLocation) : base(startDate, data)
    {
        this.needCountLocation = needCountLocation;
        isFree = true;
        if (!TutorialManager.isRoguelikeRacesPart2TutorialCompleted)
            ResetPlace(PlaceType.Win, lastPlace: false);
        if (Place.min == 0)
            scoreBotLimitOffset = Chance.Range(1, 3);
        rewards = data.GetRandomReward(0);
    }

    public bool IsFree => isFree;
    public int NeedCountLocation => needCountLocation;
    public TournamentData.Reward? Rewards => rewards;

    /// <summary>It is over, and the player's record doesn't know yet whether he has won.</summary>
    public bool IsUncounted => isUncounted;

    public static Race? Parse(string? text) => string.IsNullOrEmpty(text) ? null : Json.Read<Race>(text);

    public override void CalculateLeaderBoard(int addScorePlayer)
    {
        Player.Score += addScorePlayer;
        foreach (var (bot, direction) in GetRivals())
            if (Data.IsAddScore())
                AddBotScore(bot, addScorePlayer, direction);
        if (HasWinner())
            TournamentManager.FinishRace();
    }

    public bool HasWinner() => GetPlayersList().Exists(entry => entry.Score >= needCountLocation);

    /// <summary>Time is up: somebody has won all the same.</summary>
    public override void Finish()
    {
        if (Player.Score < needCountLocation && GetLeaderBoardList().Find(static entry => !entry.IsPlayer) is { } first)
            first.Score = needCountLocation;
        base.Finish();
        isUncounted = true;
    }

    public void MarkAsCounted() => isUncounted = false;

    /// <summary>A run begins: the player starts anew, and so do some of those behind him. He has only so many runs to win with.</summary>
    public void ResetPlayer()
    {
        Player.Score = 0;
        Player.GameNumber++;
        if (Data.maxCountGame < Player.GameNumber)
        {
            scoreBotLimitOffset = 0;
            ResetPlace(PlaceType.Lose, lastPlace: false);
        }
        var board = GetLeaderBoardList();
        for (var i = Place.max + 1; i < board.Count; i++)
            if (!board[i].IsPlayer && Chance.Value > 0.5f)
                board[i].Score = 0;
    }

    /// <summary>The run is over, and what it has passed with it.</summary>
    public void ForgetRun() => Player.Score = 0;

    /// <summary>The run goes on from its last checkpoint, and places that were won after it will be won again.</summary>
    public void GoBackTo(int passed) => Player.Score = Math.Min(Player.Score, passed);

    /// <summary>The wait for the next free race begins when this one is paid.</summary>
    public override void SetTakedReward(bool value)
    {
        base.SetTakedReward(value);
        if (isFree)
            FinishDate = TournamentManager.DateTimeNow;
    }

    /// <summary>Entered for a ticket: the wait for the next free race goes on, and there is more to win.</summary>
    public override void SetFinishDate(DateTime date)
    {
        base.SetFinishDate(date);
        isFree = false;
        rewards = Data.GetRandomRewardPlus();
    }

    /// <summary>Draws the prize anew if what was stored isn't there any more.</summary>
    public void UpdateReward()
    {
        rewards?.rewards.RemoveAll(static reward => reward is null);
        if (rewards is not { rewards.Count: > 0 })
            rewards = isFree ? Data.GetRandomReward(0) : Data.GetRandomRewardPlus();
    }

    private void AddBotScore(PlayerTournament bot, int addScorePlayer, int direction)
    {
        if (scoreBotLimitOffset != 0)
            scoreBotLimitOffset = Chance.Range(1, 3);
        var score = bot.Score + Data.GetBotScore(addScorePlayer, direction);
        var isWonByPlayer = score >= needCountLocation && Player.Score == needCountLocation;
        if (score <= needCountLocation - scoreBotLimitOffset && !isWonByPlayer)
            bot.Score = Math.Clamp(score, 0, needCountLocation);
    }
}
