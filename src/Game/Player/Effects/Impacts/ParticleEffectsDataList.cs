namespace Korvath;

/// <summary>Pooled effects that are asked for by name.</summary>
public class ParticleEffectsDataList : DataAsset
{
    public List<ParticleEffectsData> dataList = [];

    /// <summary>An effect that looks the same in each mode needs no entry: the pool of its name will do.</summary>
    public PoolObjectData? GetPrefab(string effectName, ParticleModeType mode) =>
        dataList.Find(data => data.name == effectName) is { } effect ? effect.GetPrefab(mode)
            : effectName.Length > 0 ? Resources.Asset<PoolObjectData>(effectName) : null;
}

/// <summary>One named effect as it looks in each mode.</summary>
public class ParticleEffectsData : DataAsset
{
    public List<ParticleItem> items = [];

    public PoolObjectData? GetPrefab(ParticleModeType mode) => items.Find(item => item.particleMode == mode)?.poolObject;

    public class ParticleItem
    {
        public ParticleModeType particleMode;
        public PoolObjectData poolObject;
    }
}
