namespace Korvath;

/// <summary>A level that opens for a film.</summary>
public class LevelOfferData : AbstractOfferData
{
    public OfferItemAsset levelToUnlock;
}
