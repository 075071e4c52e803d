namespace Korvath;

/// <summary>What opens a level; the numbers are stored in data.</summary>
public enum LocationUnlockType
{
    CompletePreviousLocation = 0,
    InstallCarDetail = 1,
    CompleteTimeMachine = 2,
    InstallCarDetailAndPlayPreviousLocation = 3,
}
