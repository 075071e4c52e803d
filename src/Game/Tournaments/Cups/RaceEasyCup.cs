namespace Korvath;

/// <summary>So many races won.</summary>
public class RaceEasyCup : AbstractCup
{
    protected override bool IsEarned => Saved.CountWinRaceGame >= value;

    public override void UpdateParams(bool statusGame)
    {
        if (statusGame)
            Saved.CountWinRaceGame++;
    }

    public override string GetName() => MultiLanguages.MEDAL;

    public override string GetDescription() => Describe(MultiLanguages.RACE_EASY_CUP);
}
