namespace Korvath;

public enum GameMessageType
{
    FreeModeWaveStarted = 0,
    FreeModeWaveEnded = 1,

    /// <summary>What the player has to do next; it stays until it is taken away.</summary>
    TaskMessage = 2,

    CollectSkin = 3,
    CollectMedkit = 4,
    CollectMoney = 5,
    CollectDetail = 6,
    BattleStart = 7,
    CollectArmor = 8,
    StoryModeCheckpointWaveStarted = 9,
    StoryModeCheckpointWaveEnded = 10,
    StoryModeWaveEnded = 11,
    StoryModeStart = 12,
    StoryModeWavesLeft = 13,
    FindSecret = 14,
    RoguelikeModeWaveEnded = 15,
    CollectRCoin = 16,
    CollectTickets = 17,
    Message = 18,
    Ammo = 19,
    ScoreRoguelikeLocation = 20,
    ScoreRoguelikeGame = 21,
    TournamentRoguelike = 22,
    CollectMiniPortal = 23,
    NotSaved = 24,
}

public enum GameMessageGroup
{
    Common = 0,
    Important = 1,
}
