using Korvath;

namespace UniUnit;

/// <summary>A ring that grows around the unit, once or several times.</summary>
public class AOEAround : AOE
{
    private float damageNext;
    private float damageRadiusNext;
    private int count;

    public override void Init(Unit unit, EquipmentData data)
    {
        base.Init(unit, data);
        weaponConfig.fireQueue = data.fireQueue;
        damageNext = data.damageNext;
        damageRadiusNext = data.damageRadiusNext;
        weaponConfig.bulletPrefab = FindEffect(data.explosionPrefab);
    }

    public override void Use()
    {
        count = weaponConfig.fireQueue;
        base.Use();
    }

    protected override void Hit()
    {
        base.Hit();
        if (SpawnWave(_unit.Transform.Rotation) is not { } wave)
            return;
        if (weaponConfig.fireQueue >= 2)
            wave.Init(damageNext, weaponConfig.force, weaponConfig.damageType, weaponConfig.stunTime);
        wave.Grow(weaponConfig.fireQueue < 2 ? weaponConfig.damageRadius : damageRadiusNext);
    }

    protected override void End()
    {
        base.End();
        count--;
        if (count > 0)
            base.Use();
        else
            OnComplete.Raise();
    }
}
