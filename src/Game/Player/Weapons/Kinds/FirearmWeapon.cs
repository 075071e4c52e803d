using Engine.Physics;

namespace Korvath;

/// <summary>Sends one bullet with each shot along a straight line.</summary>
public class FirearmWeapon : AbstractWeapon
{
    private const float FlashTime = 0.02f;
    private const float PushOnDeath = 20;
    private const string TraceKind = "Simple";

    private static readonly Comparison<RayHit> ByDistance = static (a, b) => a.Distance.CompareTo(b.Distance);

    private readonly List<RayHit> _hits = [];
    private readonly List<Damageable> _struck = [];

    /// <summary>Ways of this frame's bullets, seen from the barrel. Their streaks wait until the kick has moved the barrel, or they would begin beside it.</summary>
    private readonly List<(Vector3 From, Vector3 To)> _fired = [];

    /// <summary>What the burst perk has built up while the trigger stays held.</summary>
    private float _queueDamage;
    private double _lastQueue = double.NegativeInfinity;
    private bool _isFlashing;

    public override void InitSound()
    {
        base.InitSound();
        if (!weaponData.shotSoundEvent.IsValid && MainSoundManager.Instance.OrNone() is { } sounds)
            _sounds.Create(WeaponSound.Shot, sounds.defaultWeaponShotSoundEvent);
    }

    public override bool CanShoot()
    {
        var can = base.CanShoot();
        if (!can)
            _queueDamage = 0;
        return can;
    }

    public override void Shoot()
    {
        if (Perks.GetBonus<QueueBonus>(ItemID) is { } queue && Time.Now - _lastQueue > queue.timeAdd)
        {
            _queueDamage += queue.value / 100f;
            _lastQueue = Time.Now;
        }
        if (!IsTimeToFire)
            return;
        Shot();
        MarkFired();
    }

    public override void UpdateParams()
    {
        if (!_isFlashing || Time.Now - _lastFired <= FlashTime)
            return;
        _isFlashing = false;
        weaponComponents.muzzleFlash.Hide();
    }

    public override void Reload()
    {
        base.Reload();
        if (weaponData.hasBulletInMag && weaponComponents.bulletsInMag.bulletObjs.Count > 0)
            StartBulletsInMag();
    }

    /// <summary>Fires once, now.</summary>
    protected virtual void Shot()
    {
        Kick();
        if (!Perks.BonusIsActive<InfiniteBonus>(ItemID))
            currentAmmoInMag--;
        ShowShot();
        var eye = AimRay;
        var line = ReturnFireRayWithAccuracy(eye, GetAccuracy());
        if (weaponData.hasBulletForDeparture || Perks.Contains<ZombieStitchingBonus>(ItemID))
            Pierce(eye, line);
        else if (FindHit(line, out var hit))
        {
            _struck.Clear();
            ApplyHit(hit, line.Direction, _struck);
            DrawTrace(hit.Point - eye.Origin);
        }
        else
        {
            DrawTrace(line.Direction);
            SendShootStats(onTarget: false, headshot: false);
        }
    }

    protected void ShowShot()
    {
        PlaySound(WeaponSound.Shot);
        if (!weaponData.casingOnReload)
            StartCasing();
        ShowShootEffects();
    }

    /// <summary>Begins at the barrel, however far the bullet flies.</summary>
    protected void DrawTrace(Vector3 direction)
    {
        var way = Vector3.Normalize(direction);
        _fired.Add((way * Chance.Range(0, 0.1f), way * Chance.Range(80f, 100)));
    }

    protected override void OnLateUpdate()
    {
        if (_fired.Count == 0)
            return;
        var muzzle = (weaponComponents.muzzleFlash.frontMuzzle.OrNone()?.Transform ?? Transform).Position;
        foreach (var (from, to) in _fired)
            BulletTraceManager.Instance.OrNone()?.ShowTrace(TraceKind, muzzle + from, muzzle + to);
        _fired.Clear();
    }

    protected override void EnemyImpactSFX(Vector3 position, bool headshot) =>
        MainSoundManager.Instance.OrNone()?.PlayItemSound(headshot ? SoundKeys.BULLET_HEADSHOT_ENEMY_IMPACT : SoundKeys.BULLET_ENEMY_IMPACT, position);

    protected override void OnEnabled()
    {
        if (!_isInitialized)
            return;
        base.OnEnabled();
        weaponComponents.muzzleFlash.Hide();
        weaponComponents.smokeAndSparks.Hide();
        weaponComponents.lightFlash.TakeOver();
    }

    /// <summary>Goes through bodies until enough of them are hit or something else is in the way.</summary>
    private void Pierce(Ray eye, Ray line)
    {
        _hits.Clear();
        _struck.Clear();
        Physics.RayAll(line.Origin, line.Direction, _hits, weaponData.bulletDistance, ShotLayers);
        if (FindAtEye(line) is { } close && !_hits.Exists(hit => TargetOf(hit) == TargetOf(close)))
            _hits.Add(close);
        _hits.Sort(ByDistance);
        var left = Math.Min(_hits.Count, weaponData.bulletForDepartureMaxCount + Perks.GetParameterWeapon<ZombieStitchingBonus>(ItemID));
        foreach (var hit in _hits)
        {
            var struck = ApplyHit(hit, line.Direction, _struck);
            if (struck.Exists() && _struck.Contains(struck))
                continue;
            if (struck.Exists())
                _struck.Add(struck);
            if (struck.Exists() && --left > 0)
                continue;
            DrawTrace(hit.Point - eye.Origin);
            return;
        }
        DrawTrace(line.Direction);
        if (_struck.Count == 0)
            SendShootStats(onTarget: false, headshot: false);
    }

    /// <summary>What the bullet does to what it meets: the unit that it hit, or none.</summary>
    private Damageable? ApplyHit(in RayHit hit, Vector3 direction, List<Damageable> struck)
    {
        if (IsUnit(hit.GameObject))
            return HitUnit(hit, direction, struck);
        hit.Body.OrNone()?.AddForce(direction * weaponData.bulletForce);
        if (IsBreakable(hit.GameObject))
            TargetOf(hit).OrNone()?.ApplyDamage(NewImpact(hit, direction, currentDamage * RangedFactor));
        HitThing(hit);
        if (hit.GameObject.Tag == ParticleManager.enemyImpactStaticTag)
            EnemyImpactSFX(hit.Point, headshot: false);
        if (struck.Count == 0) // else it has gone through somebody, and hasn't missed
            SendShootStats(onTarget: false, headshot: false);
        return null;
    }

    private Damageable? HitUnit(in RayHit hit, Vector3 direction, List<Damageable> struck)
    {
        var headshot = IsHead(hit);
        var target = TargetOf(hit);
        if (target.Exists() && !struck.Contains(target) && target.Side != Damageable.UnitSide.Peoples)
        {
            var damage = Perks.IncreeseDamage(this, target, currentDamage);
            damage += damage * _queueDamage;
            var impact = NewImpact(hit, direction, damage * RangedFactor);
            target.ApplyDamage(impact);
            StartLightning(hit, damage);
            SetBloodImpact(target, hit, impact);
        }
        SendShootingGalleryTargetDamage(hit, headshot);
        if (!target.Exists() || !struck.Contains(target)) // his head lies behind his body
            SendShootStats(onTarget: true, headshot);
        if (!IsArmored(target))
            EnemyImpactSFX(hit.Point, headshot);
        return target;
    }

    protected DamageImpact NewImpact(in RayHit hit, Vector3 direction, float damage) => new()
    {
        damageValue = damage,
        damageForce = direction * weaponData.bulletForce * PushOnDeath,
        hitPointPosition = hit.Point,
        headshot = IsHead(hit),
        damageType = DamageType.Shot,
        attacker = GameObject,
    };

    private void ShowShootEffects()
    {
        _isFlashing = true;
        var flash = weaponComponents.muzzleFlash;
        flash.UpdateView(weaponData);
        flash.Show();
        weaponComponents.lightFlash.Show();
        weaponComponents.smokeAndSparks.Show();
    }
}
