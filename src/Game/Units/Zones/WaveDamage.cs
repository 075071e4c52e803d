using Engine.Physics;
using Korvath;

namespace UniUnit;

/// <summary>A volume that grows around a unit or slides away from it, and strikes the player each time he gets into it.
/// It goes its way by itself, whatever becomes of its unit.</summary>
public class WaveDamage : AbstractPoolObject, ISent
{
    private const float ArmorShare = 2;

    /// <summary>A wall stands so long where it ended, and as long again while its dust settles.</summary>
    public const float Standing = 1;

    [Optional, OnSameElement] public ParticleStateController? particleState;
    [OnSameElement] public Collider collider;

    /// <summary>Grows with a ring, so that it is seen how far it has come.</summary>
    [Optional] public Transform? look;

    private float damage;
    private float force;
    private DamageType type;
    private float stanTime;
    private float _travelled;
    private float _reach;
    private float? _wallAngle;
    private Vector3 _start;
    private Countdown _rest;

    public ParticleStateController? ParticleState => particleState;

    public Sender? Sender { get; set; }

    public void Init(float damage, float force, DamageType type, float stanTime) =>
        (this.damage, this.force, this.type, this.stanTime) = (damage, force, type, stanTime);

    /// <summary>Grows to this radius and is gone.</summary>
    public void Grow(float radius) => Begin(radius, null);

    /// <summary>Slides this far, growing as wide as the angle says, and stands there for a moment.</summary>
    public void Slide(float reach, float wallAngle) => Begin(reach, wallAngle);

    public void SetSize(Vector3 size)
    {
        switch (collider)
        {
            case BoxCollider box:
                box.Size = size;
                particleState.OrNone()?.SetSizeX(size.X);
                break;
            case SphereCollider sphere:
                sphere.Radius = size.X;
                break;
        }
        if (look.Exists())
            look.LocalScale = size;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_rest.IsDue())
            Settle(Standing);
        if (_travelled >= _reach)
            return;
        var step = Time.Delta * force;
        _travelled += step;
        if (_wallAngle is { } angle)
            SlideOn(step, angle);
        else
            SetSize(new Vector3(_travelled));
        if (_travelled >= _reach)
            Arrive();
    }

    protected override void OnEntered(Collider other)
    {
        if (!other.IsPlayer() || other.GetComponent<Damageable>() is not { } player || IsInCover(player))
            return;
        player.ApplyDamage(new DamageImpact
        {
            damageOnPercent = true,
            damageValue = GameplayManager.damageMultiplier * damage,
            damageForce = (player.transform.Position - Transform.Position) * force,
            damageArmorK = ArmorShare,
            damageType = type,
            attacker = GameObject,
        });
        if (stanTime > 0)
            FP_Controller.Instance.OrNone()?.SetStanPlayer(stanTime);
    }

    /// <summary>What slides away grows wider than a house: it passes one, but doesn't strike who stands behind it.</summary>
    private bool IsInCover(Damageable player) => _wallAngle is not null && Ground.IsBarred(_start, player.transform.Position - Vector3.UnitY - _start);

    private void Begin(float reach, float? wallAngle)
    {
        (_travelled, _reach, _wallAngle, _start) = (0, force > 0 ? reach : 0, wallAngle, Transform.Position);
        _rest.Stop();
        particleState.OrNone()?.EnableState();
        SetSize(new Vector3(0.01f, 1, 1));
        if (_reach <= 0)
            Arrive();
    }

    /// <summary>The wall's angle goes into the cosine as it is, not as degrees: its widths are tuned to that.</summary>
    private void SlideOn(float step, float wallAngle)
    {
        SetSize(new Vector3(Math.Max(0.01f, MathF.Abs(2 * _travelled * MathF.Cos(wallAngle))), 1, 1));
        Transform.Position = Ground.Below(Transform.Position + Transform.Forward * step);
    }

    private void Arrive()
    {
        if (_wallAngle is not null)
            _rest.Start(Standing);
        else
            Settle(0);
    }

    private void Settle(float seconds)
    {
        particleState.OrNone()?.DisableState();
        if (seconds > 0)
            Despawn(seconds);
        else
            Despawn();
    }
}
