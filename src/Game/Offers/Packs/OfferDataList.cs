namespace Korvath;

/// <summary>Spare: packs are listed by what offers them. Packs that are found by the names of their files.</summary>
public class OfferDataList : DataAsset
{
    public List<AbstractOfferData> offers = [];

    public AbstractOfferData? GetOfferData(string name) => offers.Find(offer => offer.name == name);
}
