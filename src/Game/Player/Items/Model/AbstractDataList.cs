namespace Korvath;

/// <summary>A catalogue of items of one kind.</summary>
public abstract class AbstractDataList : DataAsset
{
    public List<AbstractItemData> items = [];
}
