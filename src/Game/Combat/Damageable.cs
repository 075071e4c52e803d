namespace Korvath;

/// <summary>Takes hits for whoever listens: units, the player, planks, things that break.</summary>
public class Damageable : Component
{
    /// <summary>Every enabled one, in the order of enabling. Hits change it: walk a copy while dealing them.</summary>
    public static readonly List<Damageable> All = [];

    private static readonly string[] Fists = ["right_fist_RightHand", "left_fist_LeftHand"];

    public bool HeadZone;
    [RunTime] public BindableEvent<DamageImpact> OnDamageRequest = new();
    public UnitSide Side;

    /// <summary>What fist hits on it are multiplied by.</summary>
    public float additionalDamageMultiplier = 1;

    [Optional] public Transform? SpecTransform;

    public enum UnitSide
    {
        Zombies = 0,
        Peoples = 1,
        Marauders = 2,
        Object = 3,
    }

    public float headshotMultiplier { get; set; } = 2;

    public AbstractHitPoints? hitPoints { get; set; }

    /// <summary>The player and what stands for him toward units: planks and decoys too.</summary>
    public bool IsPlayer => Side == UnitSide.Peoples && GetComponent<Unit>() is null;

    /// <summary>Much of what kills others at once only hurts it.</summary>
    public bool IsBoss => GetComponentAbove<Unit>() is { unitType: UnitType.ZombieBoss };

    /// <summary>One without health lives for ever.</summary>
    public bool IsAlive => hitPoints.OrNone()?.IsAlive ?? true;

    /// <summary>Where attackers aim and from where they measure; not always the component's own place.</summary>
    public Transform transform => SpecTransform.OrNone() ?? Transform;

    public bool IsEnemy(Damageable other) => Side != other.Side;

    public void SetDamageableMultiplier(float multiplier) => additionalDamageMultiplier = multiplier;

    public float GetDamageableMultiplier() => additionalDamageMultiplier;

    /// <summary>The only way to hurt anything.</summary>
    public virtual void ApplyDamage(DamageImpact impact)
    {
        if (additionalDamageMultiplier != 1 && IsFist(impact.attacker))
            impact.damageValue *= additionalDamageMultiplier;
        OnDamageRequest.Raise(impact);
    }

    protected override void OnCreated()
    {
        if (!hitPoints.Exists())
            hitPoints = GetComponent<AbstractHitPoints>();
    }

    protected override void OnEnabled() => All.Add(this);

    protected override void OnDisabled() => All.Remove(this);

    private static bool IsFist(GameObject? attacker) =>
        attacker.Exists() && attacker.Transform.Parent?.GameObject.GetComponentBelow<SetLocalPositionZero>() is { } pinned && Fists.Contains(pinned.Name);
}
