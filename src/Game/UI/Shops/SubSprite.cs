namespace Korvath;

/// <summary>The pictures on which the goods of a pack lie in its window, by their kind.</summary>
public class SubSprite
{
    [SpriteKey] public string normalSpriteName = "";
    [SpriteKey] public string moneySpriteName = "";
    [SpriteKey] public string exclusiveSkinSpriteName = "";

    public string GetSpriteName(OfferItemAsset offerItem) => offerItem.IsCurrency() ? moneySpriteName
        : offerItem.FindSkin()?.exclusive == true ? exclusiveSkinSpriteName : normalSpriteName;
}
