namespace Korvath;

/// <summary>All impacts. Among rows for every weapon the last one holds.</summary>
public class ImpactsDataList : DataAsset
{
    public List<ImpactsData> items = [];
}

/// <summary>What is seen on each surface in one mode when these weapons hit it.</summary>
public class ImpactsData : DataAsset
{
    public ParticleModeType particleMode;
    public List<WeaponItemType> weaponTypes = [WeaponItemType.All];
    public List<TaggedImpactItem> impactsList = [];
    /// <summary>Answers for the surfaces that aren't listed here.</summary>
    [Optional] public ImpactsData? otherwise;

    public PoolObjectData? GetImpactPrefab(string tag)
    {
        foreach (var impact in impactsList)
            if (impact.tag == tag)
                return impact.poolObject;
        return otherwise?.GetImpactPrefab(tag);
    }

    public class TaggedImpactItem
    {
        public string tag = "";
        public PoolObjectData poolObject;
    }
}
