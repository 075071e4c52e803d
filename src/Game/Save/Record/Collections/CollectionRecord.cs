using System.Globalization;

namespace Korvath.Records;

/// <summary>An entry of a save collection. It doesn't know its place in the list, so its setters are told.</summary>
[Record]
public abstract class CollectionRecord
{
    /// <summary>The path of the collection that holds it.</summary>
    public abstract string PATH { get; }

    protected void Set<T>(ref T field, T value, int index)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Upload(index);
    }

    protected void Upload(int index) =>
        PlayerDataManager.Data.AddUploadData(PATH + index.ToString(CultureInfo.InvariantCulture), Json.Write(this));
}
