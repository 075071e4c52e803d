namespace Korvath;

// What the hall of runs asks about contests before it decides what comes first.
public partial class TournamentManager
{
    /// <summary>A race is over and hasn't been paid.</summary>
    public static bool HasUnpaidRace => false;

    /// <summary>A tournament is over and hasn't been paid.</summary>
    public static bool HasUnpaidTournament => false;

    public static bool CanStartRace => false;
    public static bool CanShowConfirmationRace => false;
    public static bool CanShowConfirmationTournament => false;

    /// <summary>The player's place has changed so much that he wants to see it.</summary>
    public static bool IsPlaceNews => false;

    /// <summary>What a first run on trial has earned.</summary>
    public static List<RewardItemAsset> TestRunRewards => [];

    public static bool CanShowTournamentsTutorial(bool isCompleted) => false;

    public static bool CanShowRacesTutorial(bool isCompleted) => false;
}
