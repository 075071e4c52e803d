namespace Korvath;

/// <summary>On what the goods of a pack lie in its window.</summary>
public class SubSprite
{
    [SpriteKey] public string normalSpriteName = "";
    [SpriteKey] public string moneySpriteName = "";
    [SpriteKey] public string exclusiveSkinSpriteName = "";

    public string GetSpriteName(OfferItemAsset offerItem) => offerItem.IsCurrency() ? moneySpriteName
        : offerItem.FindSkin()?.exclusive == true ? exclusiveSkinSpriteName : normalSpriteName;
}
