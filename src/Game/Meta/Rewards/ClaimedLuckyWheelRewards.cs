namespace Korvath;

/// <summary>Names of the lucky wheel's prizes that are given only once and were claimed.</summary>
[Record]
public class ClaimedLuckyWheelRewards : Records.DataCollection<string>
{
    public override string PATH => "claimedLuckyWheelRewards/data/";

    public bool HasItem(string name) => !string.IsNullOrEmpty(name) && data.Contains(name);

    public override void Add(string name)
    {
        if (!data.Contains(name))
            base.Add(name);
    }
}
