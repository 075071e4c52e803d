using System.Globalization;

namespace Korvath.Records;

/// <summary>A list of the save record, unlike the plain <see cref="Korvath.DataCollection{T}"/>. What is added, and each record that changes, goes to the cloud copy by itself.</summary>
[Record]
public abstract class DataCollection<T> where T : class
{
    protected List<T> data = [];

    /// <summary>Where the list lies in the cloud copy, up to the record's place.</summary>
    public abstract string PATH { get; }

    public int Count => data.Count;

    /// <summary>None past the end.</summary>
    public T? this[int index]
    {
        get => index < data.Count ? data[index] : null;
        set
        {
            data[index] = value!;
            Upload(index);
        }
    }

    public virtual void Add(T value)
    {
        data.Add(value);
        Upload(data.Count - 1);
    }

    /// <summary>The cloud copy hears of it with the next upload of the whole record.</summary>
    public virtual void Remove(T value)
    {
        if (data.Remove(value))
            PlayerDataManager.Data.MarkCloudIncomplete();
    }

    /// <summary>The cloud copy hears of it with the next upload of the whole record.</summary>
    public void Clear()
    {
        data.Clear();
        PlayerDataManager.Data.MarkCloudIncomplete();
    }

    /// <summary>Takes out what a damaged record holds in place of an entry.</summary>
    internal void DropMissing() => data.RemoveAll(static entry => entry is null);

    /// <summary>The same for lists that are read by place.</summary>
    internal void FillMissing(Func<int, T> make)
    {
        for (var i = 0; i < data.Count; i++)
            data[i] ??= make(i);
    }

    private void Upload(int index) =>
        PlayerDataManager.Data.AddUploadData(PATH + index.ToString(CultureInfo.InvariantCulture),
            data[index] is string text ? SaveData.GetJson(text) : Json.Write(data[index]));
}
