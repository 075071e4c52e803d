namespace Korvath;

/// <summary>The rules of one kind of contest.</summary>
public partial class TournamentData : DataAsset
{
    /// <summary>What the device remembers about this kind goes by it.</summary>
    public int id;
    public float durationSeconds;

    /// <summary>So long a tournament's rivals gain by chance alone.</summary>
    public int durationSecondsRandomGame;

    /// <summary>The wait for the next contest once one is paid.</summary>
    public int culldownSeconds = 3600;

    /// <summary>In a tournament how often a rival may gain, below 1 without limit; in a race the runs that the player has to win with.</summary>
    public int maxCountGame;

    /// <summary>How many places a race is long; the first race of all has its own length.</summary>
    public int maxLocationToWin;
    public int tutorialMaxLocationToWin;

    /// <summary>The runs after which this kind is explained.</summary>
    public int firstStartAfterRoguelikeGame = 5;

    /// <summary>What is gained at a time, from little to much.</summary>
    public List<Count> score = [];

    /// <summary>Rivals ahead of the player's band gain by so many rows more than he, those behind it by as many less.</summary>
    public int spreadLength = 2;

    /// <summary>How probably a rival gains, at each of the player's runs and at each tick.</summary>
    public float chanceIncreaseScoreForBots = 0.2f;
    public float chanceIncreaseScoreForBotsRandomGame = 0.6f;
    public int countBots = 30;
    public bool startWithScore;

    /// <summary>The time between two ticks.</summary>
    public float updateScoreBotsMinutes = 30;

    /// <summary>Where the player may be meant to end: the first row is a win, the last one a defeat.</summary>
    public List<Place> place = [];

    /// <summary>So much less probable is each band after it was drawn.</summary>
    public float placeScalesChange = 0.1f;

    /// <summary>A race's prize is so many of a row's rewards.</summary>
    public int countReward;
    public List<Reward> rewards = [];

    /// <summary>The prize of a race that was entered for a ticket.</summary>
    public List<Reward> rewardsPlus = [];
    public List<LeagueMultiplier> leagueMultipliers = [];

    /// <summary>What the first run of all brings, if it is good enough.</summary>
    public RewardTestRun rewardTestRun = new();

    /// <summary>After so many contests the player is made to win one, or to lose one.</summary>
    public int countGameForWin = 2;
    public int countGameForLose = 3;
    public HardcodedTournamentGame? hardcodedGameWin;
    public HardcodedTournamentGame? hardcodedGameLose;

    /// <summary>One row of gains.</summary>
    public class Count
    {
        private const int Fine = 100;

        public int min;
        public int max;

        /// <summary>Large gains are whole tens, as those of the player are.</summary>
        public int GetValue()
        {
            var value = Chance.Range(min, max + 1);
            return max < Fine ? value : (int)MathF.Round(value / 10f) * 10;
        }

        public bool IsInRange(int value) => min <= value && value <= max;
    }

    /// <summary>A band of places. Of a separate one a single place is drawn.</summary>
    public class Place
    {
        public int min;
        public int max;
        public bool separation;

        public int GetValue() => Chance.Range(min, max + 1);
    }

    /// <summary>The prize of some places. A race stores its own.</summary>
    [Record]
    public class Reward
    {
        public int placeMin;
        public int placeMax;
        public List<RewardItemAsset> rewards = [];
        public List<RewardItemAsset> extraRewards = [];

        public Reward() { }

        public Reward(List<RewardItemAsset> rewards, List<RewardItemAsset> extraRewards) => (this.rewards, this.extraRewards) = ([.. rewards], [.. extraRewards]);
    }

    public class RewardTestRun
    {
        public int minScore;
        public List<RewardItemAsset> rewards = [];
        public List<RewardItemAsset> extraRewards = [];
    }

    public class LeagueMultiplier
    {
        public League league;
        public float multiplier = 1;
    }
}
