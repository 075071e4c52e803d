using UniUnit;

namespace Korvath;

/// <summary>What all units share: the lists by which the names in their data are resolved.</summary>
public class UnitCommonData : DataAsset
{
    public UnitAnimationsPackList unitAnimationsPackList;
    public UnitSkillList unitSkillList;
    public UnitSkinList unitSkinList;
    public UnitEquipmentList unitEquipmentList;
    [Optional] public SpawnableUnitList? unitList;
    [Optional] public UnitBulletList? unitBulletList;
    [Optional] public UnitProjectileList? unitProjectileList;
    [Optional] public UnitExplosionList? unitExplosionList;
    [Optional] public UnitIconList? unitIconList;

    /// <summary>The effect that the particle manager knows under this name, or none.</summary>
    public PoolObjectData? GetParticleEffectPrefab(string name) => ParticleManager.Instance.OrNone()?.GetParticleEffectPrefab(name);
}

public class UnitSkinList : DataAsset
{
    public List<AbstractUnitSkin> skins = [];
    public bool debug;

    public AbstractUnitSkin? GetSkinPrefab(string name) => skins.Find(skin => skin.Name == name);
}

public class UnitSkillList : DataAsset
{
    public List<SkillData> dataList = [];

    public SkillData? GetSkill(string name) => dataList.Find(data => data.name == name);
}

public class UnitEquipmentList : DataAsset
{
    public List<EquipmentData> dataList = [];

    public EquipmentData? GetEquipment(string name) => dataList.Find(data => data.name == name);
}

public class UnitBulletList : DataAsset
{
    public List<PoolObjectData> bullets = [];

    public PoolObjectData? GetBullet(string name) => bullets.Find(data => data.name == name);
}

public class UnitProjectileList : DataAsset
{
    public List<PoolObjectData> projectiles = [];

    public PoolObjectData? GetProjectile(string name) => projectiles.Find(data => data.name == name);
}

public class UnitExplosionList : DataAsset
{
    public List<Explosion> explosions = [];

    public Explosion? GetExplosion(string name) => explosions.Find(explosion => explosion.Name == name);
}

/// <summary>Units that others bring forth.</summary>
public class SpawnableUnitList : DataAsset
{
    public List<UniUnit.UnitType> unitPrefabs = [];

    public UniUnit.UnitType? GetUnitType(string unitName) => unitPrefabs.Find(entry => entry.configUnitName == unitName);
}

public class UnitIconList : DataAsset
{
    public List<Sprite> icons = [];

    public Sprite? GetIcon(string name) => icons.Find(icon => icon.Name == name);
}

/// <summary>All kinds of units by type, for tools and checks.</summary>
public class UnitDataList : DataAsset
{
    public List<UnitTypeListItem> list = [];

    public AbstractUnitData? GetUnitData(string name) => list.SelectMany(item => item.units).FirstOrDefault(data => data.name == name);

    public class UnitTypeListItem
    {
        public UnitType type;
        public List<AbstractUnitData> units = [];
    }
}
