using Engine.Physics;

namespace Korvath;

/// <summary>Strikes what is within reach. The animation says when a blow lands.</summary>
public class MeleeWeapon : AbstractWeapon
{
    private const float PushOnDeath = 2;

    /// <summary>The part of the blade's width that has to get past a wall.</summary>
    private const float Middle = 0.3f;

    private static readonly LayerMask Units = LayerMask.Of(GameLayers.IgnoreBullet);
    private static readonly string[] Attacks = ["Attack 1", "Attack 2", "Attack 3"];

    /// <summary>A blow runs, or the hands are on their way back.</summary>
    private bool _isAttacking => !_handsAnim.GetState().Is("Idle") || _handsAnim.IsInTransition();

    private bool IsAnimPlaying =>
        IsSoundPlaying(WeaponSound.AttackLeft) || IsSoundPlaying(WeaponSound.AttackRight)
        || IsSoundPlaying(WeaponSound.AttackThrust) || IsSoundPlaying(WeaponSound.AttackOverhead);

    public override void InitSound()
    {
        base.InitSound();
        _sounds.Create(WeaponSound.AttackLeft, weaponData.meleeAttackLeftSFXEvent);
        _sounds.Create(WeaponSound.AttackRight, weaponData.meleeAttackRightSFXEvent);
        _sounds.Create(WeaponSound.AttackThrust, weaponData.meleeAttackThrustSFXEvent);
        _sounds.Create(WeaponSound.AttackOverhead, weaponData.meleeAttackOverheadSFXEvent);
    }

    public override bool CanShoot() => base.CanShoot() && !_isAttacking;

    /// <summary>The sound of a swing keeps the next one back.</summary>
    public override void Shoot()
    {
        if (IsAnimPlaying)
            return;
        MarkUsed();
        _animsContainer.SetFloat("AttackSpeedFactor", weaponData.attackSpeed * (Perks.GetParameter<MeleeAttackSpeedIncreaseBonus>() / 100f + 1));
        _animsContainer.SetTrigger(Attacks[Chance.Range(0, Attacks.Length)]);
    }

    public override void Reload() { }

    /// <summary>The blow lands on the first thing before the blade. Where that only grazes a wall or a post, it lands on the enemy before its middle, or on one whom the player sees beside it.</summary>
    public void MeleeHit()
    {
        var aim = ReturnFireRayWithAccuracy(AimRay, GetAccuracy());
        if (!Swing(aim, 1, out var hit))
        {
            SendShootStats(onTarget: false, headshot: false);
            return;
        }
        if (!IsUnit(hit.GameObject) && (Swing(aim, Middle, out var before) && IsUnit(before.GameObject) || Swing(aim, 1, out before, Units) && IsSeen(before)))
            hit = before;
        KickView();
        var isUnit = IsUnit(hit.GameObject);
        if (isUnit)
            HitUnit(hit, aim.Direction);
        else
            StrikeThing(hit, aim.Direction * weaponData.hitForce, DamageWithTraining);
        SendShootStats(isUnit, headshot: false);
    }

    public void MeleeAttackLeft() => PlaySound(WeaponSound.AttackLeft);

    public void MeleeAttackRight() => PlaySound(WeaponSound.AttackRight);

    public void MeleeAttackThrust() => PlaySound(WeaponSound.AttackThrust);

    public void MeleeAttackOverhead() => PlaySound(WeaponSound.AttackOverhead);

    protected override void CheckZoom() { }

    protected override void ShowNoAmmo() { }

    protected override void AnimationCheck()
    {
        base.AnimationCheck();
        weaponComponents.trailFX.ShowFX(Attacks.Contains(_handsAnim.GetState().Name));
    }

    protected override void OnEnabled()
    {
        if (!_isInitialized)
            return;
        base.OnEnabled();
        weaponComponents.trailFX.Hide();
        TutorialManager.Instance.OrNone()?.OnPlayerChangeWeapon(weaponData);
    }

    private bool Swing(in Ray aim, float width, out RayHit hit, LayerMask? layers = null) =>
        Physics.SweepSphere(aim.Origin, weaponData.hitRadius * width, aim.Direction, out hit, weaponData.hitDistance, layers ?? ShotLayers);

    private bool IsSeen(in RayHit unit) => !Physics.IsBlocked(AimRay.Origin, unit.Point, GameLayers.Cover);

    private void HitUnit(in RayHit hit, Vector3 direction)
    {
        var target = TargetOf(hit);
        if (!target.Exists() || target.Side == Damageable.UnitSide.Peoples)
            return;
        var player = PlayerHealthController.Instance.OrNone();
        var factor = (player?.GetIsOutOfAmmoMultipler() ?? 1) * (player?.GetIsRedScreenOnMultipler(isMelee: true) ?? 1);
        var damage = Perks.IncreeseDamage(this, target, currentDamage);
        var impact = new DamageImpact
        {
            damageValue = damage * factor,
            damageForce = direction * weaponData.bulletForce * PushOnDeath,
            hitPointPosition = hit.Point,
            damageType = DamageType.Shot,
            attacker = GameObject,
        };
        target.ApplyDamage(impact);
        StartLightning(hit, damage);
        SetBloodImpact(target, hit, impact);
    }
}
