namespace Korvath;

/// <summary>One part of something that the player builds in the base.</summary>
public abstract class AbstractDetailData : DataAsset
{
    [SpriteKey] public string iconSpriteName = "";

    /// <summary>Its price in gears.</summary>
    public int detailsCount;

    /// <summary>The part's place in the stored progress.</summary>
    public abstract int detailId { get; }
}

/// <summary>A part of the time machine.</summary>
public class CarDetailData : AbstractDetailData
{
    public CarDetailType detailType;

    public override int detailId => (int)detailType;
}

/// <summary>A part of the cannon.</summary>
public class CannonDetailData : AbstractDetailData
{
    public CannonDetailType detailType;

    public override int detailId => (int)detailType;
}
