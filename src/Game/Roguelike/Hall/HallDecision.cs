namespace Korvath;

/// <summary>What the hall of runs does by itself.</summary>
public enum HallStep
{
    Stay,
    ShowRace,
    ShowTournamentResult,
    GiveTestRunReward,
    ConfirmTournament,
    ShowTournaments,
    ShowAwards,
}

/// <summary>Everything on which that depends.</summary>
public readonly record struct HallState
{
    public bool RunWaits { get; init; }

    /// <summary>The tab from which runs start is open: races belong to it.</summary>
    public bool IsAtStart { get; init; }
    public bool IsAtTournaments { get; init; }
    public bool IsAtAwards { get; init; }
    public bool HasUnpaidRace { get; init; }
    public bool HasUnpaidTournament { get; init; }
    public bool TestRunRewardWaits { get; init; }
    public bool CanExplainRaces { get; init; }
    public bool CanStartRace { get; init; }
    public bool CanConfirmTournament { get; init; }
    public bool CanExplainTournaments { get; init; }
    public bool HasTournament { get; init; }
    public bool IsPlaceNews { get; init; }
    public bool HasNewCup { get; init; }
}

/// <summary>The first rule that holds acts.</summary>
public static class HallDecision
{
    public static HallStep Next(in HallState now)
    {
        if (now.RunWaits)
            return HallStep.Stay;
        if (now is { HasUnpaidRace: true, IsAtStart: true })
            return HallStep.ShowRace;
        if (now.HasUnpaidTournament)
            return HallStep.ShowTournamentResult;
        if (now.TestRunRewardWaits)
            return HallStep.GiveTestRunReward;
        if (now.IsAtStart && (now.CanExplainRaces || now.CanStartRace))
            return HallStep.ShowRace;
        if (now is { IsAtStart: true, CanConfirmTournament: true })
            return HallStep.ConfirmTournament;
        return ChooseTab(now);
    }

    private static HallStep ChooseTab(in HallState now)
    {
        var isDue = now.CanExplainTournaments && now.HasTournament || now.IsPlaceNews;
        if (isDue && !now.IsAtTournaments)
            return HallStep.ShowTournaments;
        if (now.CanExplainTournaments)
            return HallStep.Stay;
        return now is { HasNewCup: true, IsAtAwards: false } ? HallStep.ShowAwards : HallStep.Stay;
    }
}
