namespace Korvath;

/// <summary>So many races won in a row.</summary>
public class RaceHardCup : AbstractCup
{
    protected override bool IsEarned => Saved.CountWinRaceGameInSuccession >= value;

    public override void UpdateParams(bool statusGame) => Saved.CountWinRaceGameInSuccession = statusGame ? Saved.CountWinRaceGameInSuccession + 1 : 0;

    public override string GetName() => MultiLanguages.MEDAL;

    public override string GetDescription() => Describe(MultiLanguages.RACE_HARD_CUP);
}
