namespace Korvath;

/// <summary>What the player's tasks are about; the numbers stand in content files.</summary>
public enum TaskDisplayItemType
{
    CompleteTutorial = 1,
    BuildTimeMachine = 2,
    CompleteLevel = 3,
    GetLuckyWheelReward = 4,
    GoUnstablePortal = 5,
    FindSecretRoom = 6,
    BuildCannon = 7,
}
