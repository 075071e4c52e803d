using UniUnit;

namespace Korvath;

/// <summary>What all units share. The names in their data are those of files, each read when somebody asks for it.</summary>
public class UnitCommonData : DataAsset
{
    [Optional] public StateMachine? animatorController;

    public UnitAnimationsPackList unitAnimationsPackList { get; private set; }

    public UnitSkillList unitSkillList { get; private set; }

    public UnitSkinList unitSkinList { get; private set; }

    public UnitEquipmentList unitEquipmentList { get; private set; }

    public SpawnableUnitList unitList { get; private set; }

    public UnitBulletList unitBulletList { get; private set; }

    public UnitProjectileList unitProjectileList { get; private set; }

    public UnitIconList unitIconList { get; } = new();

    /// <summary>The effect that the particle manager knows under this name, or none.</summary>
    public PoolObjectData? GetParticleEffectPrefab(string name) => ParticleManager.Instance.OrNone()?.GetParticleEffectPrefab(name);

    protected override void Read(ContentNode node)
    {
        base.Read(node);
        unitAnimationsPackList = new UnitAnimationsPackList(node.Content, animatorController);
        unitSkillList = new UnitSkillList(node.Content);
        unitSkinList = new UnitSkinList(node.Content);
        unitEquipmentList = new UnitEquipmentList(node.Content);
        unitList = new SpawnableUnitList(node.Content);
        unitBulletList = new UnitBulletList(node.Content);
        unitProjectileList = new UnitProjectileList(node.Content);
    }
}

/// <summary>The prefabs in units/skins.</summary>
public class UnitSkinList(ContentStore content)
{
    public static string PathOf(string name) => $"units/skins/{name}";

    public AbstractUnitSkin? GetSkinPrefab(string name) => content.Prefab(PathOf(name))?.GetComponent<AbstractUnitSkin>();
}

public class UnitSkillList(ContentStore content)
{
    public SkillData? GetSkill(string name) => content.Asset<SkillData>(name);
}

public class UnitEquipmentList(ContentStore content)
{
    public EquipmentData? GetEquipment(string name) => content.Asset<EquipmentData>(name);
}

/// <summary>What units throw.</summary>
public class UnitBulletList(ContentStore content)
{
    public PoolObjectData? GetBullet(string name) => content.Asset<PoolObjectData>(name);
}

/// <summary>What their launchers fire.</summary>
public class UnitProjectileList(ContentStore content)
{
    public PoolObjectData? GetProjectile(string name) => content.Asset<PoolObjectData>(name);
}

/// <summary>Units that others bring forth.</summary>
public class SpawnableUnitList(ContentStore content)
{
    public UniUnit.UnitType? GetUnitType(string unitName) =>
        content.AllAssets<UniUnit.UnitType>().FirstOrDefault(entry => entry.configUnitName == unitName);
}

public class UnitIconList
{
    public Sprite? GetIcon(string name) => Sprite.Find(name);
}
