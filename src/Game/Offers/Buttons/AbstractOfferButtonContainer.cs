namespace Korvath;

/// <summary>The place of one offer in the HUD's row. Offers find theirs when they are created, so it stands in the scene before them and is never off.</summary>
public abstract class AbstractOfferButtonContainer : Component
{
    public List<Button> offerButtons = [];
    [Optional] public OfferButtonView offerButtonView;
}
