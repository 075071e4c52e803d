namespace Korvath;

/// <summary>On what the goods of a pack lie in its window.</summary>
public class SubSprite
{
    public string normalSpriteName = "";
    public string moneySpriteName = "";
    public string exclusiveSkinSpriteName = "";

    public string GetSpriteName(OfferItemAsset offerItem) => offerItem.IsCurrency() ? moneySpriteName
        : offerItem.FindSkin()?.exclusive == true ? exclusiveSkinSpriteName : normalSpriteName;
}
