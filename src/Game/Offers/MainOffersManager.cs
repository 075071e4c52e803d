namespace Korvath;

/// <summary>Chooses among the offers of all groups.</summary>
public partial class MainOffersManager : Component
{
    private const float Step = 0.1f;
    private const float Breath = 1;

    /// <summary>Minutes between two offers that come by themselves.</summary>
    private const int Patience = 30;

    private Routine? _showOfferAgainCor;

    public static MainOffersManager? Instance => SceneInstance<MainOffersManager>.Get();

    /// <summary>He has fought since the program started, and the last offer or purchase was long ago, also if the program has ended since.</summary>
    public static bool IsOfferWelcome => GameplayManager.Instance.OrNone() is not { previousMission: null }
        && Math.Abs((Device.UtcNow - PlayerLocalDataController.Instance.LastOfferTime.Value).TotalMinutes) >= Patience;

    /// <summary>The weightiest offer that may begin now. Ask once at each arrival: the offers count how often they are asked.</summary>
    public AbstractOffer? GetOfferToActivate() => AbstractOffersManager.TopOf(Answers(static group => group.GetOfferToActivate()));

    /// <summary>Ends the offers that can't run beside this one.</summary>
    public void ResetActiveOffers(AbstractOffer offer)
    {
        foreach (var group in AbstractOffersManager.all)
            if (group.HasOffer(offer))
                group.ResetActiveOffers(offer);
    }

    /// <summary>Leaves one active offer in each group.</summary>
    public void CheckAndClearIllegalOffers() => AbstractOffersManager.all.ForEach(static group => group.CheckAndClearIllegalOffers());

    /// <summary>The big sale is over.</summary>
    public void CompleteAllActiveOffers() => AbstractOffersManager.all.ForEach(static group => group.CompleteAllActiveOffers());

    /// <summary>The weightiest offer that may remind the player of itself. If both money for films and hot money may, paying players get the hot one.</summary>
    public AbstractOffer? GetOfferToShowAgain()
    {
        var offers = Answers(static group => group.GetOfferToShowAgain());
        var top = AbstractOffersManager.TopOf(offers);
        if (top is not (MoneyOffer or HotOffer) || offers.Find(static offer => offer is MoneyOffer) is not { } film || offers.Find(static offer => offer is HotOffer) is not { } hot)
            return top;
        return PlayerGroupManager.Instance.OrNone()?.playerLoyalityType >= PlayerLoyalityType.Paying ? hot : film;
    }

    /// <summary>Reminds the player of an offer that he has seen before, as soon as he has nothing else to look at.</summary>
    public void ShowOfferWindowAgain()
    {
        StopRoutine(_showOfferAgainCor);
        _showOfferAgainCor = StartRoutine(ShowAgain());
    }

    private static List<AbstractOffer> Answers(Func<AbstractOffersManager, AbstractOffer?> ask) =>
        [.. AbstractOffersManager.all.ConvertAll(group => ask(group)).OfType<AbstractOffer>()];

    private IEnumerator<Wait> ShowAgain()
    {
        do
            yield return Wait.Seconds(Step);
        while (AbstractDialog.all.Count > 0);
        yield return Wait.Seconds(Breath);
        // He may have gone on meanwhile.
        if (FreeMoment.IsPlayerFree && IsOfferWelcome && FreeMoment.IsCalm)
            GetOfferToShowAgain()?.ShowWindowAgain();
    }
}
