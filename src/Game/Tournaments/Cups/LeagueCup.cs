namespace Korvath;

/// <summary>A league reached, or the first contest begun.</summary>
public class LeagueCup : AbstractCup
{
    public bool firstCup;

    protected override bool IsEarned => (int)PlayerDataManager.Data.RoguelikeData.League >= value;

    public override void UpdateParams(bool statusGame) { }

    public override string GetName() => MultiLanguages.MEDAL;

    public override string GetDescription() =>
        firstCup ? MultiLanguages.FIRST_LEAGUE_CUP : Localization.Fill(MultiLanguages.LEAGUE_CUP, LeagueNames.Of((League)value));
}
