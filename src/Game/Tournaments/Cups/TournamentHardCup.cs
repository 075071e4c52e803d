namespace Korvath;

/// <summary>So many tournaments won in a row.</summary>
public class TournamentHardCup : AbstractCup
{
    protected override bool IsEarned => Saved.CountWinTournamentGameInSuccession >= value;

    public override void UpdateParams(bool statusGame) => Saved.CountWinTournamentGameInSuccession = statusGame ? Saved.CountWinTournamentGameInSuccession + 1 : 0;

    public override string GetName() => MultiLanguages.CUP;

    public override string GetDescription() => Describe(MultiLanguages.TOURNAMENT_HARD_CUP);
}
