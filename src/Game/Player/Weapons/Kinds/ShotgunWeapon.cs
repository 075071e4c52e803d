using Engine.Physics;

namespace Korvath;

/// <summary>Scatters pellets that share the damage of the shot; those that a perk adds are as strong as the others.</summary>
public class ShotgunWeapon : FirearmWeapon
{
    /// <summary>Metres from the barrel at which the scatter is measured.</summary>
    private const float SpreadDistance = 15;

    private readonly List<ShootingGalleryTarget> _counted = [];
    private Vector3 _nearestHit;
    private float _nearest;
    private bool _hasStruck;
    private bool _hasHead;

    protected override void Shot()
    {
        Kick();
        currentAmmoInMag--;
        ShowShot();
        var pellets = weaponData.pellets + (int)(weaponData.pellets / 100f * Perks.GetParameter<PelletsIncreaseBonus>());
        (_nearest, _hasStruck, _hasHead) = (float.MaxValue, false, false);
        _counted.Clear();
        var hasHitUnit = false;
        for (var i = 0; i < pellets; i++)
            hasHitUnit |= FirePellet();
        if (_counted.Count == 0)
            SendShootStats(hasHitUnit, _hasHead);
        if (_hasStruck)
            EnemyImpactSFX(_nearestHit, _hasHead);
    }

    protected override void EnemyImpactSFX(Vector3 position, bool headshot) =>
        MainSoundManager.Instance.OrNone()?.PlayItemSound(headshot ? SoundKeys.BULLET_HEADSHOT_ENEMY_IMPACT : SoundKeys.BUCKSHOT_ENEMY_IMPACT, position);

    /// <summary>True if it hit a unit.</summary>
    private bool FirePellet()
    {
        var eye = AimRay;
        var direction = Scatter(eye.Direction);
        DrawTrace(direction);
        if (!FindHit(new Ray(eye.Origin, direction), out var hit))
            return false;
        var isUnit = IsUnit(hit.GameObject);
        if (isUnit)
            HitUnit(hit, direction);
        else
            StrikeThing(hit, direction * weaponData.bulletForce, currentDamage);
        _hasStruck |= isUnit && !IsArmored(TargetOf(hit)) || hit.GameObject.Tag == ParticleManager.enemyImpactStaticTag;
        if (_hasStruck && hit.Distance < _nearest)
            (_nearest, _nearestHit) = (hit.Distance, hit.Point);
        return isUnit;
    }

    private void HitUnit(in RayHit hit, Vector3 direction)
    {
        _hasHead |= IsHead(hit);
        HitTargetOfRange(hit);
        var target = TargetOf(hit);
        if (!target.Exists() || target.Side == Damageable.UnitSide.Peoples)
            return;
        var damage = Perks.IncreeseDamage(this, target, currentDamage) / weaponData.pellets;
        var impact = NewImpact(hit, direction, damage * RangedFactor);
        target.ApplyDamage(impact);
        StartLightning(hit, damage);
        SetBloodImpact(target, hit, impact);
    }

    /// <summary>However many pellets strike it, it counts once.</summary>
    private void HitTargetOfRange(in RayHit hit)
    {
        SendShootingGalleryTargetDamage(hit, _hasHead);
        if (hit.GameObject.GetComponentAbove<ShootingGalleryTarget>() is not { } target || _counted.Contains(target))
            return;
        SendShootStats(onTarget: true, _hasHead);
        _counted.Add(target);
    }

    private Vector3 Scatter(Vector3 aim)
    {
        var radius = Chance.Range(0, weaponData.spreadSize);
        var (sin, cos) = MathF.SinCos(Chance.Range(0, 2 * MathF.PI));
        var local = Vector3.Normalize(new Vector3(radius * cos, radius * sin, SpreadDistance));
        return Vector3.Transform(local, Turn.Towards(aim));
    }
}
