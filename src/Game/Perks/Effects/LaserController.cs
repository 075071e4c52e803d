using Engine.Physics;
using Engine.Rendering;

namespace Korvath;

/// <summary>A beam that burns all that the player aims at. Its muzzle lies beside his eye.</summary>
public class LaserController : Component
{
    private const float Length = 1000;

    private static readonly List<RayHit> Hits = [];

    public LayerMask layers = LayerMask.Of(GameLayers.IgnoreBullet, GameLayers.Target, GameLayers.Destructible);

    private LazerUltaBonus laser;
    private DamageIncreaseUltaGroupPumping? _upgrades;
    private List<Damageable> damageables = [];
    private List<Damageable> _before = [];
    private Rhythm _burns;

    private static Transform? Eye => Camera.Main.OrNone()?.Transform;

    public void Init(LazerUltaBonus perk, DamageIncreaseUltaGroupPumping? upgrades)
    {
        (laser, _upgrades) = (perk, upgrades);
        Transform.SetParent(Eye);
        Transform.LocalRotation = Quaternion.Identity;
        Destroy(GameObject, perk.timeAlive);
    }

    protected override void OnUpdate()
    {
        FindDamageables();
        if (!_burns.IsDue || damageables.Count == 0)
            return;
        foreach (var target in damageables)
            if (target.Exists())
                SetDamage(target, target.Transform.Position);
        _burns.Pause(laser.culldown);
    }

    /// <summary>Who comes into the beam is burnt at once.</summary>
    private void FindDamageables()
    {
        (_before, damageables) = (damageables, _before);
        damageables.Clear();
        Hits.Clear();
        var eye = Eye ?? Transform;
        Physics.RayAll(eye.Position, eye.Forward, Hits, Length, layers);
        foreach (var hit in Hits)
        {
            if (hit.GameObject.GetComponentAbove<Damageable>() is not { } target)
                continue;
            damageables.Add(target);
            if (_before.Contains(target))
                continue;
            SetDamage(target, hit.Transform.Position);
            _burns.Pause(laser.culldown);
        }
    }

    private void SetDamage(Damageable target, Vector3 place)
    {
        target.ApplyDamage(new DamageImpact
        {
            damageValue = target.IsBoss ? laser.damageOnBoss + (_upgrades?.GetDamageOnBoss() ?? 0) : laser.damage,
            damageOnPercent = laser.damageOnPercent,
            hitPointPosition = place,
            damageType = DamageType.Fire,
            attacker = GameObject,
            isBonus = true,
        });
    }
}
