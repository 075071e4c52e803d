namespace Korvath;

/// <summary>A group of offers of which at most one runs.</summary>
public abstract class AbstractOffersManager : Component
{
    private const float _maxTime = 0.5f;

    /// <summary>The groups that exist, the oldest first.</summary>
    public static readonly List<AbstractOffersManager> all = [];

    /// <summary>A weightier offer takes the place of the one that runs.</summary>
    public bool readyOfferCanReplaceOthers;

    /// <summary>The one that runs may begin anew.</summary>
    public bool canReplaceSelf;

    /// <summary>None of them runs during the big sale.</summary>
    public bool completeOffersOnBigSale;

    /// <summary>Of equals the last wins.</summary>
    public List<AbstractOffer> offers = [];

    private Pace _checks;

    /// <summary>The weightiest; of equals the last.</summary>
    public static AbstractOffer? TopOf(IEnumerable<AbstractOffer> candidates)
    {
        AbstractOffer? top = null;
        foreach (var offer in candidates)
            if (top is null || offer.GetPriority() >= top.GetPriority())
                top = offer;
        return top;
    }

    /// <summary>Every member is asked, whatever the others answer.</summary>
    public AbstractOffer? GetOfferToActivate()
    {
        if (TopOf(offers.FindAll(static offer => offer.CanActivate())) is not { } best)
            return null;
        var current = Current();
        return current is null || canReplaceSelf && current == best || readyOfferCanReplaceOthers && current.GetPriority() < best.GetPriority() ? best : null;
    }

    public AbstractOffer? GetOfferToShowAgain() => TopOf(offers.FindAll(static offer => offer.CanShowWindowAgain()));

    /// <summary>Makes room for an offer that is about to begin.</summary>
    public void ResetActiveOffers(AbstractOffer target)
    {
        if (readyOfferCanReplaceOthers && Current() is { } current && current.GetPriority() < target.GetPriority())
            current.DeactivateOffer();
    }

    public bool HasOffer(AbstractOffer offer) => offers.Contains(offer);

    public void DeactivateOffers()
    {
        foreach (var offer in offers)
            if (offer.IsOfferActive())
                offer.DeactivateOffer();
    }

    public void CompleteAllActiveOffers()
    {
        if (completeOffersOnBigSale)
            DeactivateOffers();
    }

    /// <summary>Leaves only the weightiest of those that run.</summary>
    public void CheckAndClearIllegalOffers()
    {
        var running = offers.FindAll(static offer => offer.IsOfferActive());
        if (running.Count < 2)
            return;
        var top = TopOf(running);
        foreach (var offer in running)
            if (offer != top)
                offer.DeactivateOffer();
    }

    protected override void OnCreated() => all.Add(this);

    protected override void OnDestroyed() => all.Remove(this);

    protected override void OnUpdate()
    {
        if (completeOffersOnBigSale && _checks.IsDue(_maxTime) && AppConfigManager.Instance.OrNone()?.IsBigSaleNow() == true)
            DeactivateOffers();
    }

    private AbstractOffer? Current() => offers.Find(static offer => offer.IsOfferActive());
}
