using Engine.Physics;

namespace Korvath;

/// <summary>Hurts whoever comes near the player, at once and then with each pulse.</summary>
public class AuraController : StartedByPerk
{
    /// <summary>The effect lies at his feet.</summary>
    private static readonly Vector3 Feet = -Vector3.UnitY;

    private readonly List<Damageable> units = [];
    private AuraBonus? _perk;
    private DamageType damageType;
    private float cdTime;

    protected override AbstractBonus? Perk => _perk;

    private static AbstractAbilities Perks => GameplayManager.Abilities;

    /// <summary>Puts an aura around the player.</summary>
    public static void Begin(AuraBonus perk, DamageType type)
    {
        if (PlayerHealthController.Instance.OrNone() is not { } player)
            return;
        var aura = new GameObject(perk.GetType().Name) { Layer = GameLayers.IgnoreBullet };
        aura.Transform.SetParent(player.Transform, keepWorld: false);
        aura.AddComponent<AuraController>().Init(perk, type);
    }

    public void Init(AuraBonus perk, DamageType type)
    {
        (_perk, damageType) = (perk, type);
        var sphere = GameObject.AddComponent<SphereCollider>();
        (sphere.IsVolume, sphere.Radius) = (true, perk.radius);
        if (perk.fxPlayerPrefab.OrNone()?.Copy(Transform) is { } fx)
            fx.Transform.LocalPosition = Feet;
    }

    public override void Disable() => Destroy(GameObject);

    protected override void OnEntered(Collider other)
    {
        if (other.GameObject.Tag != ParticleManager.enemyImpactTag || other.GetComponentAbove<Damageable>() is not { } unit || units.Contains(unit))
            return;
        units.Add(unit);
        Attack(unit);
    }

    protected override void OnLeft(Collider other)
    {
        if (other.GameObject.Tag == ParticleManager.enemyImpactTag && other.GetComponentAbove<Damageable>() is { } unit)
            units.Remove(unit);
    }

    protected override void OnUpdate()
    {
        if (_perk is null || (cdTime += Time.Delta) < _perk.culldown)
            return;
        cdTime = 0;
        for (var i = units.Count - 1; i >= 0; i--)
            if (!units[i].Exists())
                units.RemoveAt(i);
            else
                Attack(units[i]);
    }

    /// <summary>A killed unit leaves the aura at a later step, so that the list stays as it is here.</summary>
    private void Attack(Damageable unit)
    {
        float damage = unit.IsBoss ? _perk!.damageOnBoss : _perk!.value;
        damage += damage / 100 * Perks.GetParameter<DamageIncreaseBonus>();
        damage += damage / 100 * Perks.GetParameter<BerserkBonus>();
        unit.ApplyDamage(new DamageImpact
        {
            damageValue = damage * (PlayerHealthController.Instance.OrNone()?.GetIsRedScreenOnMultipler(isMelee: false) ?? 1),
            damageOnPercent = true,
            hitPointPosition = unit.Transform.Position,
            damageType = damageType,
            attacker = GameObject,
            isBonus = true,
        });
    }
}
