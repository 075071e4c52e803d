using Engine.Physics;

namespace Korvath;

/// <summary>A unit's body with all that happens to it: ice, death, and the player's aim.</summary>
public class SkinController : AbstractSkinController
{
    private const float ShadePerRadius = 3.75f;

    /// <summary>How fast a dead body tips over, in metres a second for each metre of height: away from the hit, or else the way it went.</summary>
    private const float TipOfHit = 6;
    private const float TipOfFall = 1.2f;

    /// <summary>Metres a second that a dead body keeps of its way at most: whoever is cut down in a charge must not slide across the whole place.</summary>
    private const float MostMotion = 6;

    /// <summary>In metres: whoever is taller is heavier, too, and tips over more slowly.</summary>
    private const float Grown = 1.9f;

    [RunTime] public DissolveIce? dissolveIce;
    [RunTime] public RagdollController? _ragdollController;
    [RunTime] public AbstractPoolObject? fxAcid;

    private GroundShade? _shade;

    public RagdollController? RagdollController => _ragdollController;

    /// <summary>What has gone back to its pool may sit on somebody else by now.</summary>
    private bool HasAcid => fxAcid is { IsActive: true } && fxAcid.Exists() && fxAcid.parent == Transform;

    public override void Init(Unit unit, AbstractUnitSkin? template)
    {
        template.OrNone()?.GetComponent<RagdollController>()?.Init();
        base.Init(unit, template);
        _ragdollController = _skin.OrNone()?.GetComponent<RagdollController>();
        AddAimTargetObject();
        FitFrame();
        SendSkinLoaded();
    }

    public void ActivateRagdoll(DamageImpact? impact)
    {
        if (_ragdollController.OrNone() is { IsLimp: false } ragdoll)
        {
            ragdoll.ActivateRagdoll(impact);
            var motion = _unit.agent.Velocity;
            ragdoll.Topple(motion * (MostMotion / Math.Max(MostMotion, motion.Length())), FindTip(impact));
        }
        ThrowShade(false);
    }

    public void ResetRagdoll()
    {
        _ragdollController.OrNone()?.DisableRagdoll();
        ThrowShade(true);
    }

    /// <summary>The template says how the ice looks.</summary>
    public void ShowDissolveIce(DissolveIce? template)
    {
        if (!template.Exists() || !_skin.Exists())
            return;
        if (!dissolveIce.Exists())
        {
            dissolveIce = GameObject.AddComponent<DissolveIce>();
            dissolveIce.Init(template.dissolveShader, template.dissolvePattern, template.dissolveStartValue);
            _skin.ice = dissolveIce;
        }
        dissolveIce.ShowEffect(1);
    }

    public void HideDissolveIce() => dissolveIce.OrNone()?.HideEffect();

    /// <summary>Acid eats at him for so many seconds; more of it prolongs that.</summary>
    public void AcidLite(PoolObjectData? effect, float seconds)
    {
        if (effect is null)
            return;
        if (!HasAcid)
        {
            fxAcid = effect.Spawn(Transform.Position, Transform.Rotation);
            fxAcid.SetParent(Transform);
        }
        fxAcid!.Despawn(seconds);
        (fxAcid as UniUnit.AddedAndSetPositionAdditionalSkills)?.Play();
    }

    public void DespawnFxAcid()
    {
        if (HasAcid)
            fxAcid!.Despawn();
        fxAcid = null;
    }

    /// <summary>The player aims at the body, the head, and what else belongs to it: a brooder shows little but his hive.</summary>
    public void AddAimTargetObject() =>
        GameObject.AddComponent<AimTargetObject>().Init([.. FindBodyAndHead(), .. GetComponentsBelow<Collider>(withHidden: true).Where(static part => part.GameObject.Tag == AbstractWeapon.EnemyLimbTag)]);

    /// <summary>What others bump into is as high as he is and as wide as the way that he needs, and so is his shade: one jumps over a hound and not into a brute.
    /// His eyes must lie in it, since it would hide from them whatever is lower.</summary>
    public void FitFrame()
    {
        if (GetComponent<CapsuleCollider>() is not { } frame)
            return;
        var radius = _unit.unitData.agent.radius;
        var top = 2 * radius;
        foreach (var collider in FindBodyAndHead())
            top = Math.Max(top, collider.ToSolid().Bounds.Max.Y - Transform.Position.Y);
        frame.Radius = radius;
        frame.Height = top;
        frame.Center = Vector3.UnitY * top / 2;
        _shade = GetComponentBelow<GroundShade>(withHidden: true);
        if (_shade is not null)
            _shade.Transform.LocalScale = new Vector3(ShadePerRadius * radius, ShadePerRadius * radius, 1);
    }

    private Vector3 FindTip(DamageImpact? impact)
    {
        var away = (impact?.damageForce ?? Vector3.Zero) with { Y = 0 };
        if (away == Vector3.Zero)
            return Transform.Forward * TipOfFall;
        var heft = Math.Max(1, (GetComponent<CapsuleCollider>()?.Height ?? Grown) / Grown);
        return Vector3.Normalize(away) * (TipOfHit / heft);
    }

    private void ThrowShade(bool isThrown)
    {
        if (_shade.Exists())
            _shade.isThrown = isThrown;
    }

    private List<Collider> FindBodyAndHead()
    {
        var colliders = new List<Collider>();
        foreach (var marker in GetComponentsBelow<ModifierTargetObject>(withHidden: true))
            if (marker.nameId is ModifierTargetObject.SkinRoot or ModifierTargetObject.HeadCollider && marker.GetComponent<Collider>() is { IsVolume: false } collider)
                colliders.Add(collider);
        return colliders;
    }
}
