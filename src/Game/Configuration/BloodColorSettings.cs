namespace Korvath;

public enum BloodImpactType
{
    HumanDead = 0,
    HumanAlive = 1,
    Zombie = 2,
    Robot = 3,
}

public class BloodColorItem
{
    public BloodImpactType type;
    public Vector4 color = Vector4.One;
}

/// <summary>Colours of blood by what bleeds.</summary>
public class BloodColorSettings
{
    public List<BloodColorItem> defaultBloodColors =
    [
        new() { type = BloodImpactType.HumanDead, color = new Vector4(0.263f, 0.11f, 0.11f, 1) },
        new() { type = BloodImpactType.HumanAlive, color = new Vector4(0.463f, 0.11f, 0.11f, 1) },
        new() { type = BloodImpactType.Zombie, color = new Vector4(0, 0.585f, 0, 1) },
        new() { type = BloodImpactType.Robot, color = new Vector4(0, 0, 0, 1) },
    ];

    /// <summary>White for a kind that the list lacks.</summary>
    public Vector4 GetBloodColor(BloodImpactType type) => defaultBloodColors.Find(item => item.type == type)?.color ?? Vector4.One;
}
