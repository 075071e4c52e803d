using Engine.Physics;

namespace Korvath;

// What a hit leaves behind: marks, blood, counters. Every piece may be missing.
public abstract partial class AbstractWeapon
{
    public static readonly LayerMask ShotLayers =
        LayerMask.Of(GameLayers.Default, GameLayers.ShotOnly, GameLayers.IgnoreBullet, GameLayers.Target, GameLayers.Destructible);

    /// <summary>What belongs to an enemy and is neither his body nor his head.</summary>
    public const string EnemyLimbTag = "EnemyLimb";

    private const string EnemyHeadTag = "EnemyHead";
    private const string BreakableTag = "DestructibleObject";
    private const string PlankTag = "Plank";
    private const string RobotTag = "RobotCleaner";

    /// <summary>Metres around the shooter's eye within which something is right at it, and before it at which the wound is seen.</summary>
    private const float AtEye = 0.02f;
    private const float BeforeEye = 0.35f;

    private static readonly List<Collider> Pressing = [];

    private Routine? _spawnCasingCor;
    private Routine? _bulletInMagTimerCor;

    /// <summary>The first thing on a shot's way.</summary>
    protected bool FindHit(in Ray line, out RayHit hit)
    {
        var isHit = Physics.Ray(line.Origin, line.Direction, out hit, weaponData.bulletDistance, ShotLayers);
        if (FindAtEye(line) is not { } close || isHit && TargetOf(hit) == TargetOf(close))
            return isHit;
        hit = close;
        return true;
    }

    /// <summary>Whoever presses himself upon the shooter has him inside his arm or shoulder, where a ray begins past it: he is hit all the same by who fires towards him.
    /// If the ray meets him elsewhere, that counts: his head may be behind his fist.</summary>
    protected static RayHit? FindAtEye(in Ray line)
    {
        Physics.OverlapSphere(line.Origin, AtEye, Pressing, ShotLayers);
        foreach (var part in Pressing)
            if (IsUnit(part.GameObject) && IsTowards(part.Bounds.Center - line.Origin, line.Direction)
                && part.GameObject.GetComponentAbove<Damageable>() is { IsAlive: true, Side: not Damageable.UnitSide.Peoples })
                return new RayHit(line.Origin + line.Direction * BeforeEye, -line.Direction, 0, part);
        return null;
    }

    /// <summary>Seen from above: one looks a big one in the face, not in the middle. Who stands beside the shooter isn't meant.</summary>
    private static bool IsTowards(Vector3 way, Vector3 aim)
    {
        var (flatWay, flatAim) = (new Vector2(way.X, way.Z), new Vector2(aim.X, aim.Z));
        return Vector2.Dot(flatWay, flatAim) > flatWay.Length() * flatAim.Length() / 2;
    }

    /// <summary>Shows what a surface does when hit; none where nothing is known of it.</summary>
    public GameObject? CreateImpact(string? tag, in RayHit hit, bool isCritical, Transform? parent)
    {
        if (string.IsNullOrEmpty(tag) || IsPretended(tag) || ParticleManager.Instance.OrNone()?.GetImpactPrefab(tag, weaponData.type, isCritical) is not { } pool)
            return null;
        var rotation = tag == ParticleManager.enemyHeadshotImpactTag ? Quaternion.Identity : Turn.Towards(hit.Normal);
        var effect = pool.Spawn(hit.Point, rotation);
        if (!effect.Exists())
            return null;
        if (parent.Exists())
        {
            effect.Transform.Position = parent.Position;
            effect.SetParent(parent);
        }
        else if (effect is ImpactScript mark)
            mark.StayOn(hit.Transform);
        return effect.GameObject;
    }

    /// <summary>Blood of a unit, or of a thing that bleeds; sparks while armour holds. Of a killing headshot once in a life.</summary>
    public void SetBloodImpact(Damageable? damageable, in RayHit hit, DamageImpact? impact)
    {
        var unit = UnitOf(damageable);
        if (unit is { unitData.skin.blood.enabled: false })
            return;
        if (IsArmored(damageable))
        {
            CreateImpact(ParticleManager.enemyArmorImpactTag, hit, false, null);
            return;
        }
        var isDead = unit is not null && damageable!.hitPoints.OrNone() is { HP.Health: <= 0 };
        var isHeadshot = isDead && impact is { headshot: true };
        if (isHeadshot && damageable!.hitPoints is UnitHealthController health)
        {
            if (health.spawnHeadshootBlood)
                return;
            health.spawnHeadshootBlood = true;
        }
        var tag = isHeadshot ? ParticleManager.enemyHeadshotImpactTag
            : isDead ? ParticleManager.enemyCriticalImpactTag : ParticleManager.enemyImpactTag;
        var effect = CreateImpact(tag, hit, unit is { unitAI.isDamaging: true }, isHeadshot ? hit.Transform : null);
        TintBlood(effect, unit, hit);
    }

    /// <summary>The shooting range and daily levels count every shot.</summary>
    public static void SendShootStats(bool onTarget, bool headshot)
    {
        if (ShootingGalleryManager.Instance is { isTrainingNow: true } range)
        {
            range.AddShotAttempts();
            if (onTarget)
                range.AddShotsOnTarget();
            if (headshot)
                range.AddHeadshots();
        }
        if (GameplayManager.Instance.OrNone() is not { mission: DailyMission } game)
            return;
        game.levelResultData.AddShotAttempts();
        TutorialManager.Instance.OrNone()?.OnPlayerShot();
        if (onTarget)
            game.levelResultData.AddShotsOnTarget();
        if (headshot)
            game.levelResultData.AddHeadshots();
    }

    /// <summary>Pushes what isn't a unit; what can break takes the harm like that of a blast.</summary>
    protected void StrikeThing(in RayHit hit, Vector3 force, float damage)
    {
        hit.Body.OrNone()?.AddForce(force);
        if (IsBreakable(hit.GameObject))
            TargetOf(hit).OrNone()?.ApplyDamage(new DamageImpact { damageValue = damage, damageType = DamageType.Explosion, attacker = GameObject });
        HitThing(hit);
    }

    /// <summary>What a shot or a blow does to anything but a unit.</summary>
    protected void HitThing(in RayHit hit)
    {
        var tag = hit.GameObject.Tag;
        if (tag == ParticleManager.enemyImpactStaticTag)
        {
            SetBloodImpact(null, hit, null);
            return;
        }
        var isExplosive = ExplosiveProp.TrySetOff(hit.GameObject);
        CreateImpact(isExplosive || tag is RobotTag || tag == weaponData.triggerObjectTag ? ParticleManager.metalImpactTag
            : tag is BreakableTag or PlankTag ? ParticleManager.woodImpactTag : tag, hit, false, null);
        if (tag is RobotTag)
            hit.GameObject.GetComponentAbove<RobotCleaner>()?.PlayHitCurseSound();
        if (tag == weaponData.triggerObjectTag)
            hit.GameObject.GetComponent<InteractionTrigger>()?.ActivateTrigger();
        SendTargetDamage(hit);
    }

    /// <summary>Practice targets fall over when they are shot; blades leave them standing.</summary>
    private void SendTargetDamage(in RayHit hit)
    {
        if (weaponData.isMeleeWeapon || hit.GameObject.GetComponentAbove<TargetDamage>() is not { } target)
            return;
        Fell(target, headshot: hit.GameObject.Name == "Head");
    }

    /// <summary>The targets of the range stand in for enemies, head and all.</summary>
    protected void SendShootingGalleryTargetDamage(in RayHit hit, bool headshot)
    {
        if (ShootingGalleryManager.AreTargetsUp && hit.GameObject.GetComponentAbove<ShootingGalleryTarget>() is { } target)
            Fell(target, headshot);
    }

    private void Fell(TargetDamage target, bool headshot)
    {
        target.ApplyDamage((int)DamageWithTraining, explosion: false);
        if (weaponData.category != WeaponItemCategory.Other && this is FirearmWeapon)
            AimScreenView.Instance.OrNone()?.OnDamage(headshot);
    }

    /// <summary>Lightning jumps on from a unit that was hit, if a perk of this weapon sends it.</summary>
    protected void StartLightning(in RayHit hit, float damage) => Perks.GetBonus<ElectricalBonus>(ItemID)?.Activate(hit.Point, damage);

    /// <summary>Targets of the range don't bleed.</summary>
    private static bool IsPretended(string tag) => ShootingGalleryManager.AreTargetsUp && tag.Contains(ParticleManager.enemyImpactTag);

    /// <summary>Against what is no unit the perks of the player count, not those of the weapon.</summary>
    protected float DamageWithTraining
    {
        get
        {
            float damage = currentDamage;
            damage += damage / 100 * Perks.GetParameter<DamageIncreaseBonus>();
            damage += damage / 100 * Perks.GetParameter<BerserkBonus>();
            return damage + damage / 100 * Perks.GetParameter<DamageIncreaseGroupPumping>();
        }
    }

    /// <summary>Body or head of a unit.</summary>
    public static bool IsEnemy(GameObject hit) => hit.Tag is EnemyHeadTag || hit.Tag == ParticleManager.enemyImpactTag;

    /// <summary>Any part of a unit that a shot or a blow can hit. Blasts leave out the limbs: they hurt once for body and head.</summary>
    public static bool IsUnit(GameObject hit) => IsEnemy(hit) || hit.Tag == EnemyLimbTag;

    /// <summary>Its armour has held: it clangs instead of bleeding.</summary>
    protected static bool IsArmored(Damageable? target) => target.OrNone()?.hitPoints is UnitHealthController { CurrentArmor: > 0 };

    public static bool IsBreakable(GameObject hit) => hit.Tag == BreakableTag;

    protected static bool IsHead(in RayHit hit) => hit.GameObject.Tag == EnemyHeadTag;

    protected static Damageable? TargetOf(in RayHit hit) => hit.GameObject.GetComponentAbove<Damageable>();

    protected void StartCasing()
    {
        StopRoutine(_spawnCasingCor);
        if (weaponData.casingDelay > 0)
            _spawnCasingCor = StartRoutine(IESpawnCasing());
        else
            SpawnCasings();
    }

    protected void StartBulletsInMag()
    {
        StopRoutine(_bulletInMagTimerCor);
        _bulletInMagTimerCor = StartRoutine(IEShowBulletsInMagWithDelay());
    }

    private IEnumerator<Wait> IESpawnCasing()
    {
        yield return Wait.Seconds(weaponData.casingDelay);
        SpawnCasings();
    }

    private void SpawnCasings()
    {
        foreach (var point in weaponComponents.spawnPoints.casingSpawnPoints)
            if (point.Exists())
                weaponData.casingObjectData?.Spawn(point.Position, point.Rotation);
    }

    private IEnumerator<Wait> IEShowBulletsInMagWithDelay()
    {
        yield return Wait.Seconds(weaponData.disableBulletTimer);
        SwitchBullets(false);
        yield return Wait.Seconds(weaponData.enableBulletTimer);
        SwitchBullets(true);
    }

    private void SwitchBullets(bool show)
    {
        foreach (var bullet in weaponComponents.bulletsInMag.bulletObjs)
            if (bullet.Exists())
                bullet.SetActive(show);
    }

    private static void TintBlood(GameObject? effect, Unit? unit, in RayHit hit)
    {
        if (ParticleManager.Instance.OrNone() is not { CanSetImpactColor: true } || effect.OrNone()?.GetComponentBelow<UnitBloodColorSetter>() is not { } setter)
            return;
        var colour = unit?.unitData.skin.blood.GetColor()
            ?? hit.GameObject.GetComponent<BloodImpactColor>()?.BloodColor
            ?? AppConfigManager.Instance.OrNone()?.gameSettingsData?.bloodColorSettings.GetBloodColor(BloodImpactType.Zombie)
            ?? Vector4.One;
        setter.SetColor(colour, hit.GameObject.Tag != ParticleManager.enemyImpactStaticTag);
    }
}
