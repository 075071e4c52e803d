namespace Korvath;

/// <summary>Lightning that jumps from a hit to those nearest to it, and harms each once.</summary>
public class ElectricalController : Component
{
    private static readonly List<Damageable> Nearest = [];

    public LightningBoltController lightningPrefab;
    public SoundReference soundEvent;

    private readonly List<DamageableLightningItem> _lightningList = [];
    private float damage = 10;
    private float radius = 5;
    private int maxCountDamageable = 5;

    public void Init(float damage, float radius, int maxCountDamageable, float lifetime)
    {
        (this.damage, this.radius, this.maxCountDamageable) = (damage, radius, maxCountDamageable);
        UpdateLightnings();
        Destroy(GameObject, lifetime);
    }

    protected override void OnUpdate()
    {
        foreach (var struck in _lightningList)
            struck.UpdateState();
    }

    private void UpdateLightnings()
    {
        FindNearest();
        foreach (var target in Nearest)
            _lightningList.Add(DamageableLightningItem.Create(target, lightningPrefab, Transform));
        if (_lightningList.Count > 0)
            Sounds.Play(soundEvent, Transform.Position);
        foreach (var struck in _lightningList)
        {
            struck.SetVisible(true);
            DamageZombie(struck);
        }
    }

    private void DamageZombie(DamageableLightningItem struck)
    {
        if (struck.unit.Exists())
            struck.damageable.ApplyDamage(new DamageImpact { damageValue = damage, damageType = DamageType.MeleeHit, attacker = GameObject });
    }

    /// <summary>Sorted as they come, so that equals keep their order.</summary>
    private void FindNearest()
    {
        Nearest.Clear();
        foreach (var target in Damageable.All)
        {
            var distance = DistanceTo(target);
            if (distance > radius || target.IsPlayer || !target.IsAlive)
                continue;
            var place = Nearest.Count;
            while (place > 0 && DistanceTo(Nearest[place - 1]) > distance)
                place--;
            Nearest.Insert(place, target);
            if (Nearest.Count > maxCountDamageable)
                Nearest.RemoveAt(maxCountDamageable);
        }
    }

    private float DistanceTo(Damageable target) => Vector3.Distance(target.transform.Position, Transform.Position);
}
