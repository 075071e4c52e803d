using Engine.Rendering;

namespace Korvath;

/// <summary>The flame: burns whom its particles touch.</summary>
public class FlamethrowerScript : Component
{
    private const float OverGround = 0.03f;
    private const float Width = 0.09f;

    [OnSameElement] public ParticleSystem particles;
    [Optional] public ParticleSystem? sparkParticles;

    /// <summary>The fire on what the flame meets. Of the flame itself nothing is seen close before a wall or a shield.</summary>
    public ParticleSystem spreadParticles;

    private ColourRange startColor;
    private ColourGradient? startGradient;
    private GameObject? parent;

    public int damagePerParticle { get; set; }

    /// <summary>The weapon whose perks count.</summary>
    public int weaponID { get; set; }

    /// <summary>Hits name this object as their attacker. The flame burns in the world, not before the player's eye.</summary>
    public void Init(GameObject parent)
    {
        this.parent = parent;
        (startColor, startGradient) = (particles.StartColour, particles.ColoursOverLife);
        GameObject.Layer = spreadParticles.GameObject.Layer = GameLayers.Default;
        if (sparkParticles.Exists())
            sparkParticles.GameObject.Layer = GameLayers.Default;
    }

    /// <summary>Particles a second.</summary>
    public void SetParticleEmission(int count) => particles.Rate = count;

    /// <summary>The first two colours are the ends of a range.</summary>
    public void SetColor(List<Vector4> colors, ColourGradient? gradient)
    {
        if (colors.Count == 0)
            return;
        Paint(new ColourRange(colors[0], colors[Math.Min(1, colors.Count - 1)]));
        particles.ColoursOverLife = gradient;
    }

    public void SetDefoultColor()
    {
        Paint(startColor);
        particles.ColoursOverLife = startGradient;
    }

    public bool IsSimpleZombie(Damageable? target) =>
        target.OrNone()?.GetComponent<Unit>() is { } unit && unit.unitType != UnitType.ZombieBoss;

    /// <summary>Burns a thing as one particle of the flame does.</summary>
    public void Touch(GameObject thing)
    {
        var target = thing.GetComponentAbove<Damageable>();
        AbstractWeapon.SendShootStats(target.Exists() && AbstractWeapon.IsUnit(thing), headshot: false);
        if (!target.Exists())
            return;
        if (AbstractWeapon.IsBreakable(thing))
            target.ApplyDamage(NewImpact(damagePerParticle, DamageType.Explosion));
        else if (AbstractWeapon.IsUnit(thing) && target.Side != Damageable.UnitSide.Peoples)
            target.ApplyDamage(NewImpact(DamageTo(target), DamageType.Fire));
    }

    public void Spread(Vector3 point, Vector3 normal)
    {
        var turn = Turn.Towards(normal);
        var aside = new Vector3(Chance.Range(-Width, Width), Chance.Range(-Width, Width), OverGround);
        spreadParticles.Emit(point + Vector3.Transform(aside, turn), turn);
    }

    protected override void OnParticleHit(ParticleHit hit)
    {
        Spread(hit.Point, hit.Normal);
        Touch(hit.GameObject);
    }

    private float DamageTo(Damageable target) => IsSimpleZombie(target)
        ? damagePerParticle
        : damagePerParticle + damagePerParticle / 100f * GameplayManager.Abilities.GetParameterWeapon<AntiBossBonus>(weaponID);

    private DamageImpact NewImpact(float damage, DamageType kind) => new() { damageValue = damage, damageType = kind, attacker = parent };

    private void Paint(ColourRange colour)
    {
        particles.StartColour = colour;
        spreadParticles.StartColour = colour;
        if (sparkParticles.Exists())
            sparkParticles.StartColour = colour;
    }
}
