using Engine.Physics;

namespace Korvath;

/// <summary>A slow ball that strikes all zombies around it with lightning and bursts at its first touch.</summary>
public class EnergyBallProjectileController : Component
{
    private const float _lightningDelay = 0.2f;
    private const float ExplosionTime = 5;
    private const float Afterglow = 1;

    public LightningBoltController lightningPrefab;
    public GameObject explosionPrefab;
    public SoundReference lightningSoundEvent;
    public float explosionSize = 1;
    public float velocityForce = 1000;

    /// <summary>Seconds until it is gone if it meets nothing.</summary>
    public float despawnTime = 30;

    /// <summary>What is seen of it while it flies.</summary>
    public List<GameObject> fxObjects = [];
    public bool lightningKillsSimpleZombies;
    public float radius = 50;
    public float damageForce = 250;
    public int explosionDamage = 100;
    public int explosionDamageOnBoss = 100;
    public bool damageOnPercent = true;
    public DamageType damageType = DamageType.Disintegration;

    [OnSameElement] public RigidBody _rb;

    private readonly List<DamageableLightningItem> _lightningList = [];
    private List<Collider> _colliderList = [];
    private bool _isExploded;
    private float _timer;

    /// <summary>A zombie within reach.</summary>
    public bool IsDamageableValid(Damageable? damageable) =>
        damageable.Exists() && damageable.Side == Damageable.UnitSide.Zombies && Vector3.Distance(damageable.transform.Position, Transform.Position) <= radius;

    protected override void OnStarted()
    {
        _rb.AddForce(Transform.Forward * velocityForce);
        _colliderList = GetComponentsBelow<Collider>();
        Destroy(GameObject, despawnTime);
    }

    protected override void OnUpdate()
    {
        CleanLightningList();
        _timer += Time.Delta;
        if (_timer > _lightningDelay)
            UpdateLightnings();
    }

    /// <summary>In a corner it touches two walls at once.</summary>
    protected override void OnContact(Contact contact)
    {
        if (!_isExploded)
            StartRoutine(IEExplode(contact));
    }

    private void CleanLightningList()
    {
        for (var i = _lightningList.Count - 1; i >= 0; i--)
        {
            if (IsDamageableValid(_lightningList[i].damageable))
                continue;
            Destroy(_lightningList[i].lightning.OrNone()?.GameObject);
            _lightningList.RemoveAt(i);
        }
    }

    private void UpdateLightnings()
    {
        foreach (var target in Damageable.All)
            if (target.IsAlive && IsDamageableValid(target) && !IsStruck(target))
                _lightningList.Add(DamageableLightningItem.Create(target, lightningPrefab, Transform));
        foreach (var struck in _lightningList)
        {
            var isKilled = lightningKillsSimpleZombies && struck.unit.Exists() && !struck.damageable.IsBoss;
            if (isKilled && struck.damageable.IsAlive)
                KillZombie(struck);
            struck.SetVisible(isKilled || _isExploded);
            struck.UpdateState();
        }
    }

    private bool IsStruck(Damageable target)
    {
        foreach (var struck in _lightningList)
            if (struck.damageable == target)
                return true;
        return false;
    }

    private void KillZombie(DamageableLightningItem struck)
    {
        Sounds.Play(lightningSoundEvent, struck.centerTransform.Position);
        var health = struck.unit!.healthController;
        struck.damageable.ApplyDamage(new DamageImpact { damageValue = health.MaxHealth + health.MaxArmor, damageType = damageType, attacker = GameObject });
    }

    private IEnumerator<Wait> IEExplode(Contact contact)
    {
        _isExploded = true;
        _rb.IsKinematic = true;
        ShowExplosion(contact);
        foreach (var collider in _colliderList)
            collider.Enabled = false;
        foreach (var fx in fxObjects)
            fx.SetActive(false);
        new EnergyBlast(GameObject)
        {
            Radius = radius,
            Force = damageForce,
            Damage = explosionDamage,
            DamageOnBoss = explosionDamageOnBoss,
            DamageOnPercent = damageOnPercent,
            Type = damageType,
        }.Burst();
        UpdateLightnings();
        yield return Wait.Seconds(Afterglow);
        Destroy(GameObject);
    }

    private void ShowExplosion(Contact contact)
    {
        var explosion = explosionPrefab.Copy(contact.Point + contact.Normal / 2, Turn.Towards(contact.Normal));
        explosion.Transform.LocalScale = new Vector3(explosionSize);
        explosion.GetComponent<ExplosionScript>()?.ShowReach(radius);
        Destroy(explosion, ExplosionTime);
    }
}
