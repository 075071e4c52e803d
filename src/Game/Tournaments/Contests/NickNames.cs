namespace Korvath;

/// <summary>What rivals may be called.</summary>
public class NickNames : DataAsset
{
    public List<string> Data = [];
}
