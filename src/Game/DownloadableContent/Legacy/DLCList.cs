namespace Korvath;

/// <summary>The list of the old downloader.</summary>
public class DLCList
{
    public List<DLCItem> DLCItems = [];
}

public class DLCItem
{
    public string Name = "";
    public string URL = "";
    public string Type = "";
    public int Version;

    /// <summary>The order, compared as text.</summary>
    public string Priority = "";
}
