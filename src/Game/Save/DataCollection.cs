namespace Korvath;

/// <summary>A plain list that is stored whole as one text. Those of the save record are a <see cref="Records.DataCollection{T}"/>.</summary>
public class DataCollection<T>
{
    public List<T> Data = [];

    public DataCollection() { }

    public DataCollection(List<T> entries) => Data = [.. entries];

    public string ToJson() => Json.Write(this);

    public static DataCollection<T> Parse(string json) => Json.Read<DataCollection<T>>(json);
}
