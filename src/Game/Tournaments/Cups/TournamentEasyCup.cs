namespace Korvath;

/// <summary>So many tournaments won.</summary>
public class TournamentEasyCup : AbstractCup
{
    protected override bool IsEarned => Saved.CountWinTournamentGame >= value;

    public override void UpdateParams(bool statusGame)
    {
        if (statusGame)
            Saved.CountWinTournamentGame++;
    }

    public override string GetName() => MultiLanguages.CUP;

    public override string GetDescription() => Describe(MultiLanguages.TOURNAMENT_EASY_CUP);
}
