namespace Korvath;

// What the hall of runs asks about contests before it decides what comes first.
public partial class TournamentManager
{
    private const int LargeStep = 9;

    private static bool KnowsRuns => TutorialManager.IsRoguelikeTutorialCompleted && TutorialManager.isRoguelikePerksTutorialCompleted;

    /// <summary>A tournament goes on now.</summary>
    public static bool HasOpenTournament => IsActive && IsRunning;

    /// <summary>A race goes on, or its reward waits.</summary>
    public static bool HasOpenRace => IsActive && Race is { IsRewarded: false };

    /// <summary>A race is over and hasn't been paid.</summary>
    public static bool HasUnpaidRace => IsActive && Race is { IsUnpaid: true };

    /// <summary>A tournament is over and hasn't been paid. A race goes first.</summary>
    public static bool HasUnpaidTournament => IsActive && Tournament is { IsUnpaid: true } && !HasUnpaidRace;

    /// <summary>The wait for the next tournament is over. The hall says that it begins with the next run.</summary>
    public static bool IsTournamentDue => IsActive && Tournament is { IsRewarded: true } && IsResetTournament(Tournament);

    /// <summary>It begins with the next frame.</summary>
    public static bool CanStartTournament => Store.CanStartTournament.Value;

    /// <summary>The next race costs nothing.</summary>
    public static bool CanStartRace => IsActive
        && (CanShowRacesTutorial(TutorialManager.isRoguelikeRacesPart1TutorialCompleted) || Race is not null && IsResetRace && Tournament is { IsUnpaid: false });

    public static bool IsResetRace => IsResetTournament(Race);

    public static bool CanShowConfirmationRace => IsActive && KnowsRuns && TutorialManager.isRoguelikeTournamentsTutorialPart2Completed
        && (CanShowRacesTutorial(TutorialManager.isRoguelikeRacesPart1TutorialCompleted) || Race is null or { IsRewarded: true });

    /// <summary>The first tournament, or the next one after the wait. Who knows tournaments and has none, on another device, gets one too.</summary>
    public static bool CanShowConfirmationTournament
    {
        get
        {
            if (!IsActive || !KnowsRuns || HasUnpaidRace)
                return false;
            if (TutorialManager.isRoguelikeTournamentsTutorialPart2Completed)
                return !IsRunning && IsResetTournament(Tournament);
            return !Store.ConfirmationTournamentShowed.Value && TutorialManager.isRoguelikeTournamentsTutorialPart1Completed && IsResetTournament(Tournament)
                || !IsRunning && CanShowTournamentsTutorial(TutorialManager.isRoguelikeTournamentsTutorialPart1Completed);
        }
    }

    /// <summary>The player's place has changed so much that he wants to see it.</summary>
    public static bool IsPlaceNews => HasOpenTournament && TutorialManager.Instance.OrNone()?.IsAnyTutorialNow != true
        && Math.Abs(Tournament!.GetSeenPlace() - Store.TournamentLastPlayerPlace.Value) > LargeStep;

    /// <summary>So many points a first run on trial has to bring.</summary>
    public static int TestRunScore => TournamentRules.rewardTestRun.minScore;

    /// <summary>What it has earned then.</summary>
    public static List<RewardItemAsset> TestRunRewards => TournamentRules.rewardTestRun.rewards;

    /// <summary>There is none, or its prize was taken long enough ago.</summary>
    public static bool IsResetTournament(AbstractTournament? contest) =>
        contest is null || contest.IsRewarded && contest.FinishDate.AddSeconds(contest.Data.culldownSeconds) <= DateTimeNow;

    public static bool CanShowTournamentsTutorial(bool partCompleted) =>
        IsActive && KnowsRuns && !partCompleted && Store.RoguelikeTutorialEnterCount.Value >= TournamentRules.firstStartAfterRoguelikeGame;

    public static bool CanShowRacesTutorial(bool partCompleted) =>
        IsActive && TutorialManager.IsRoguelikeTutorialCompleted && TutorialManager.isRoguelikeTournamentsTutorialPart2Completed && !partCompleted
        && Store.RoguelikeTutorialEnterCount.Value >= RaceRules.firstStartAfterRoguelikeGame && !RoguelikeManager.ContinueGame && !IsRacing;
}
