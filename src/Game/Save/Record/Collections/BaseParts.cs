/*
 * Keeps for each zone the upgrade that stands there and those that were bought. BaseParts finds a
 * zone's record by its id and tells it its place in the list; the record then uploads itself under
 * that place. A wrong place would file it under another zone's path, so the place is looked up
 * right before each change.
 */
using Korvath.Records;

namespace Korvath;

/// <summary>A zone of the base with the furnishing that stands there and those that were bought.</summary>
[Record]
public class BasePartSave : CollectionRecord
{
    private int id;
    private int installedUpgrade;
    private List<bool> purchased = [];

    public BasePartSave() { }

    public BasePartSave(int id, int installedUpgrade)
    {
        this.id = id;
        this.installedUpgrade = installedUpgrade;
    }

    public override string PATH => "baseParts/data/";

    public int ID => id;
    public int InstalledUpgrade => installedUpgrade;

    /// <summary>
    /// The list reaches only as far as the highest type bought so far, so a type past its end
    /// counts as not bought.
    /// </summary>
    public bool GetPurchased(int type) => type < purchased.Count && purchased[type];

    public void SetInstalledUpgrade(int index, int value) => Set(ref installedUpgrade, value, index);

    public void AddPurchased(int index, int type)
    {
        // Fills the gap up to the type: buying type 2 first turns an empty list into false, false,
        // true.
        while (purchased.Count <= type)
            purchased.Add(false);
        purchased[type] = true;
        Upload(index);
    }
}

/// <summary>The zones of the base; a zone's id is its place.</summary>
[Record]
public class BaseParts : Records.DataCollection<BasePartSave>
{
    private const int Zones = 5;

    public override string PATH => "baseParts/data/";

    public override void Add(BasePartSave value)
    {
        // A zone that is already there takes over only the installed upgrade; its own list of
        // purchases stays.
        var index = data.FindIndex(part => part.ID == value.ID);
        if (index >= 0)
            data[index].SetInstalledUpgrade(index, value.InstalledUpgrade);
        else
            base.Add(value);
    }

    public int GetInstalledUpgrade(int idZone) => data.Find(part => part.ID == idZone)?.InstalledUpgrade ?? 0;

    public bool GetPurchased(int idZone, int type) => data.Find(part => part.ID == idZone)?.GetPurchased(type) == true;

    public void AddPurchased(int idZone, int type)
    {
        // Without a record for the zone nothing is stored.
        var index = data.FindIndex(part => part.ID == idZone);
        if (index >= 0)
            data[index].AddPurchased(index, type);
    }

    /// <summary>
    /// Sets the list directly instead of through Add, so nothing is uploaded. The ids run from 0 to
    /// 4 and match the places.
    /// </summary>
    internal static BaseParts OfNewPlayer() => new() { data = [.. Enumerable.Range(0, Zones).Select(id => new BasePartSave(id, 0))] };
}
