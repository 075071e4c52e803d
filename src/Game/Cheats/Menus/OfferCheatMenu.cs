namespace Korvath;

/// <summary>Opens the window of any offer, whether it is due or not.</summary>
public class OfferCheatMenu : AbstractCheatMenu
{
    public Rows<OfferCheatView> offers;

    /// <summary>Lists the offers anew: each start has others.</summary>
    public override void UpdateView()
    {
        var all = AbstractOffersManager.all.SelectMany(static group => group.offers).Union(AbstractOffer.all).ToList();
        offers.Show(all.Count, (row, place) => row.Init(all[place]));
    }
}
