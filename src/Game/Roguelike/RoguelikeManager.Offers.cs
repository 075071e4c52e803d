namespace Korvath;

// The perks among which the player chooses after each place.
public partial class RoguelikeManager
{
    private const int OfferSize = 3;

    private static List<AbstractBonus> generatedBonuses = [];

    /// <summary>What the script of the first run offers for the fight just won.</summary>
    private static AbstractBonus? scriptedBonus;

    /// <summary>The offer of this place has been drawn anew.</summary>
    public static bool ResetBonus { get; private set; }

    /// <summary>One supply and two others, the same until the player moves on, unless he draws anew: then all are others than before.</summary>
    public static List<AbstractBonus> GetBonuses(bool reset)
    {
        ResetBonus |= reset;
        if (generatedBonuses.Count > 0 && !reset)
            return generatedBonuses;
        List<AbstractBonus> certain = [.. new[] { DrawSupply(), scriptedBonus }.OfType<AbstractBonus>()];
        List<AbstractBonus> ignored = [.. BonusData.GetRegularityBonuses(), .. generatedBonuses, .. TutorialManager.isRoguelikeMinibaseTutorialCompleted ? [] : Rules.ignoreBonuses];
        return generatedBonuses = BonusData.GetBonuses(BonusData.bonuses, OfferSize, certain, ignored, null);
    }

    public static List<AbstractBonus> GetRandomUltaBonuses() => BonusData.GetRandomUltaBonuses(OfferSize);

    /// <summary>The player has chosen the perk that was still due from the place before. From here the run goes on with it.</summary>
    public static void TakeLatePerk()
    {
        if (Mission is not { IsPerkDue: true } place)
            return;
        place.IsPerkDue = false;
        ForgetOffer();
        SaveProgress();
        (Game?.mission.OrNone() as RoguelikeBaseMission)?.UpdateSharedWallet(); // the perk may have been money, which the camp's purse doesn't count yet
        EquivalentExchangeBonus.Deliver();
    }

    private static AbstractBonus? DrawSupply()
    {
        var others = BonusData.GetRegularityBonuses().FindAll(static supply => !generatedBonuses.Contains(supply));
        return others.Count > 0 ? others[Chance.Range(0, others.Count)] : BonusData.GetRandomRegularityBonus();
    }

    private static void ForgetOffer()
    {
        generatedBonuses = [];
        ResetBonus = false;
    }
}
