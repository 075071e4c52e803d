using Engine.Physics;

namespace Korvath;

/// <summary>A wave of radiation that runs out from the player and strikes each enemy that it reaches.</summary>
public class ReactorFxController : Component
{
    private const float LongestLife = 30;
    private const float ArmorShare = 2;
    private const float AfterglowTime = 5;

    /// <summary>Two metres wide, so that its scale is the reach of the wave.</summary>
    public GameObject reactorFxObject;
    /// <summary>Stays on the ground for a while.</summary>
    [Optional] public GameObject? afterglow;
    public float maxRadius = 10;
    public float damage;
    public float damageOnBoss;
    public bool damageOnPercent;
    public float damageForce = 1000;
    public DamageType damageType = DamageType.Radiation;
    public float scalingSpeed = 1;
    public float finishDelayTime = 1;

    [OnSameElement] public SphereCollider sphere;

    private float _finishTimer;
    private float _scanDistance;
    private bool _active;

    private static UltaArmsController? _ultaArmsController => UltaArmsController.Instance.OrNone();

    /// <summary>Begins when the player's arms have set it off.</summary>
    public void Activate()
    {
        if (_ultaArmsController is not { } arms)
        {
            StartWave();
            return;
        }
        arms.onActionComplete.Add(StartWave);
        arms.PlayAnimation();
    }

    public void Deactivate() => Destroy(GameObject);

    public void MakeDamage(Damageable target)
    {
        var way = target.Transform.Position - Transform.Position;
        target.ApplyDamage(new DamageImpact
        {
            damageValue = target.IsBoss ? damageOnBoss : damage,
            damageOnPercent = damageOnPercent,
            damageForce = way == Vector3.Zero ? Vector3.Zero : Vector3.Normalize(way) * damageForce,
            damageArmorK = ArmorShare,
            damageType = damageType,
            attacker = GameObject,
        });
    }

    protected override void OnCreated()
    {
        reactorFxObject.SetActive(false);
        sphere.Enabled = false;
        Destroy(GameObject, LongestLife);
    }

    protected override void OnUpdate()
    {
        if (!_active)
            return;
        if (_scanDistance < maxRadius * 0.99f)
            _scanDistance = float.Lerp(_scanDistance, maxRadius, Time.Share(scalingSpeed));
        else if ((_finishTimer -= Time.Delta) < 0)
            Deactivate();
        ShowWave();
    }

    protected override void OnEntered(Collider other)
    {
        if (other.GameObject.Tag == ParticleManager.enemyImpactTag && other.GetComponentAbove<Damageable>() is { } target)
            MakeDamage(target);
    }

    /// <summary>However it ends, the player has his own hands again.</summary>
    protected override void OnDestroyed()
    {
        _ultaArmsController?.onActionComplete.Remove(StartWave);
        _ultaArmsController?.ShowWeapons();
    }

    private void StartWave()
    {
        _ultaArmsController?.onActionComplete.Remove(StartWave);
        (_active, _finishTimer, _scanDistance) = (true, finishDelayTime, 1);
        reactorFxObject.SetActive(true);
        if (afterglow.Exists())
            Destroy(afterglow.Copy(reactorFxObject.Transform.Position, Quaternion.Identity), AfterglowTime);
        sphere.Enabled = true;
        ShowWave();
    }

    private void ShowWave()
    {
        sphere.Radius = _scanDistance;
        reactorFxObject.Transform.LocalScale = new Vector3(_scanDistance);
    }
}
