namespace Korvath;

/// <summary>Chooses among all offers.</summary>
public partial class MainOffersManager : Component
{
    public static MainOffersManager? Instance => SceneInstance<MainOffersManager>.Get();

    /// <summary>The weightiest offer that may begin now; none without one.</summary>
    public AbstractOffer? GetOfferToActivate() => null;

    /// <summary>Leaves one active offer in each group.</summary>
    public void CheckAndClearIllegalOffers() { }

    /// <summary>Ends the offers that can't run beside this one.</summary>
    public void ResetActiveOffers(AbstractOffer offer) { }

    /// <summary>Reminds the player of an offer that he has seen before.</summary>
    public void ShowOfferWindowAgain() { }
}
