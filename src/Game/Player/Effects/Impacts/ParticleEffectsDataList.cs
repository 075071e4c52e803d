namespace Korvath;

/// <summary>Pooled effects that are asked for by name.</summary>
public class ParticleEffectsDataList : DataAsset
{
    public List<ParticleEffectsData> dataList = [];

    public PoolObjectData? GetPrefab(string effectName, ParticleModeType mode) =>
        dataList.Find(data => data.name == effectName)?.GetPrefab(mode);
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
