using Korvath;

namespace Tests.Hub;

public sealed class HallDecisionTests
{
    /// <summary>Of several things that wait the most pressing comes first; races only where they start.</summary>
    [Theory]
    [InlineData(HallStep.Stay, "")]
    [InlineData(HallStep.Stay, "RunWaits IsAtStart HasUnpaidRace HasUnpaidTournament TestRunRewardWaits")]
    [InlineData(HallStep.ShowRace, "IsAtStart HasUnpaidRace HasUnpaidTournament")]
    [InlineData(HallStep.ShowTournamentResult, "HasUnpaidRace HasUnpaidTournament TestRunRewardWaits")]
    [InlineData(HallStep.GiveTestRunReward, "TestRunRewardWaits IsAtStart CanStartRace")]
    [InlineData(HallStep.ShowRace, "IsAtStart CanExplainRaces CanConfirmTournament")]
    [InlineData(HallStep.ConfirmTournament, "IsAtStart CanConfirmTournament HasNewCup")]
    [InlineData(HallStep.ShowTournaments, "IsPlaceNews CanStartRace HasNewCup")]
    [InlineData(HallStep.ShowTournaments, "CanExplainTournaments HasTournament")]
    [InlineData(HallStep.Stay, "CanExplainTournaments HasNewCup")]
    [InlineData(HallStep.ShowAwards, "IsPlaceNews IsAtTournaments HasNewCup")]
    [InlineData(HallStep.Stay, "HasNewCup IsAtAwards")]
    public void The_first_rule_that_holds_acts(HallStep expected, string facts)
    {
        object state = new HallState();
        foreach (var fact in facts.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            typeof(HallState).GetProperty(fact)!.SetValue(state, true);
        Assert.Equal(expected, HallDecision.Next((HallState)state));
    }
}
