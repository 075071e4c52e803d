using Engine.Content;
using Engine.Physics;
using Engine.Scenes;
using Korvath;

namespace Tests.Player.Explosives;

/// <summary>One of everything around a place where something is about to burst, and what becomes of it.</summary>
public sealed class Surroundings
{
    private readonly List<DamageImpact> _enemy = [];
    private readonly List<DamageImpact> _friend = [];
    private readonly List<DamageImpact> _fence = [];
    private readonly ExplosiveBarrelScript _barrel;
    private readonly GasTankScript _tank;
    private readonly GrenadeScript _grenade;
    private readonly GrenadeScript _smoke;
    private readonly RigidBody _casing;
    private readonly float _health = PlayerHealthController.Instance!.HP.Health;

    public Surroundings(Vector3 centre)
    {
        Listen(centre + new Vector3(-2, 1, 0), Damageable.UnitSide.Zombies, _enemy, "Enemy", "EnemyHead");
        Listen(centre + new Vector3(2, 1, 0), Damageable.UnitSide.Peoples, _friend, "Enemy", "EnemyHead");
        Listen(centre + new Vector3(0, 1, 2.5f), Damageable.UnitSide.Object, _fence, "DestructibleObject");
        _barrel = Put("props/explosive_barrel", centre + new Vector3(-2, 0, 2)).GetComponent<ExplosiveBarrelScript>()!;
        _tank = Put("props/gas_tank", centre + new Vector3(2, 0, 2)).GetComponent<GasTankScript>()!;
        _grenade = Put("weapons/explosives/Round", centre + new Vector3(1.5f, 0.2f, -1)).GetComponent<GrenadeScript>()!;
        _smoke = Put("grenades/smoke", centre + new Vector3(-1.5f, 0.2f, -1)).GetComponent<GrenadeScript>()!;
        foreach (var lying in (GrenadeScript[])[_grenade, _smoke])
            lying.minimumForce = lying.maximumForce = 0;
        var casing = new GameObject("casing").Copy(centre + new Vector3(0, 0.3f, 1), Quaternion.Identity);
        casing.AddComponent<SphereCollider>().Radius = 0.02f;
        _casing = casing.AddComponent<RigidBody>();
        _casing.Mass = 0.01f;
    }

    /// <summary>Ask in the frame of the blast: what it has set off bursts soon.</summary>
    public string Tell()
    {
        var lost = _health - PlayerHealthController.Instance!.HP.Health;
        return $"enemy {_enemy.Count} x {_enemy.FirstOrDefault()?.damageValue ?? 0:0}, friend {_friend.Count}, fence {_fence.Sum(impact => impact.damageValue):0}, "
            + $"barrel {_barrel.explode}, tank {_tank.isHit}, player {lost:0}, casing {_casing.Velocity.Length() is > 5 and <= 25.5f}";
    }

    /// <summary>Which of the two grenades are left a little later.</summary>
    public string TellGrenades() => $"grenade {_grenade.Exists()}, smoke {_smoke.Exists()}";

    public static GameObject Put(string prefab, Vector3 at, Quaternion? turn = null) => Resources.Prefab(prefab)!.Copy(at, turn ?? Quaternion.Identity);

    private static void Listen(Vector3 at, Damageable.UnitSide side, List<DamageImpact> suffered, params string[] parts)
    {
        var body = new GameObject("body").Copy(at, Quaternion.Identity);
        var damageable = body.AddComponent<Damageable>();
        damageable.Side = side;
        damageable.OnDamageRequest.Add(suffered.Add);
        foreach (var tag in parts)
        {
            var part = new GameObject(tag) { Tag = tag, Layer = GameLayers.IgnoreBullet };
            part.Transform.SetParent(body.Transform, keepWorld: false);
            part.AddComponent<BoxCollider>().Size = new Vector3(0.4f);
        }
    }
}
