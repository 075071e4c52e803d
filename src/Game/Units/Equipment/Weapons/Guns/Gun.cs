using Engine.Physics;
using Korvath;

namespace UniUnit;

/// <summary>Hits whatever stands first along the right axis of its firing point, its own side too.</summary>
public class Gun : Weapon
{
    /// <summary>Bullets fly so much farther than the unit would shoot.</summary>
    private const float Beyond = 5;

    [Optional] public GameObject? muzzleFXPrefab;

    /// <summary>The streak that shows where a bullet went.</summary>
    public string traceName = "";

    private MuzzleFX? _muzzleFX;

    public override void Init(Unit unit, EquipmentData data)
    {
        base.Init(unit, data);
        TakeNumbers(data);
        weaponConfig.fireRate = data.fireRate;
        weaponConfig.fireQueue = data.fireQueue;
        if (!muzzleFXPrefab.Exists())
        {
            Log.Info("No muzzle prefab!", this);
            return;
        }
        var flash = muzzleFXPrefab.Copy((GetComponentBelow<MuzzlePlacement>(withHidden: true)?.Transform).OrNone() ?? Transform);
        flash.Transform.LocalPosition = Vector3.Zero;
        flash.Transform.LocalRotation = Quaternion.Identity;
        _muzzleFX = flash.GetComponent<MuzzleFX>();
    }

    public override void Use()
    {
        base.Use();
        _muzzleFX.OrNone()?.Show();
        Recoil();
        var (from, direction) = (emitter.Position, emitter.Right);
        var reach = weaponConfig.maxDistance + Beyond;
        var isHit = Physics.Ray(from, direction, out var hit, reach);
        BulletTraceManager.Instance.OrNone()?.ShowTrace(traceName, from, isHit ? hit.Point : from + direction * reach);
        if (isHit && hit.Collider.GetComponentAbove<Damageable>() is { } target && target != _unit.damageable)
            Harm(target, GameplayManager.damageMultiplier * weaponConfig.damage, direction * weaponConfig.force);
    }
}
