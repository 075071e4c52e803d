using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Tests.Core;

public sealed class PoolTests : IDisposable
{
    private readonly Host _host = TestHost.Start();
    private readonly PoolObjectData _pool;

    public PoolTests()
    {
        var prefab = new GameObject("bullet");
        _pool = new PoolObjectData { prefab = prefab.AddComponent<PoolGameObject>(), maxCountToDestory = 3, timeDestory = 1, destructionByMaxCount = true };
        MakeManager();
    }

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Idle_instances_are_used_again_and_surplus_ones_go()
    {
        var spawned = Enumerable.Range(0, 5).Select(_ => Spawn()).ToArray();
        Assert.Equal(5, spawned.Distinct().Count());
        foreach (var item in spawned)
            item.Despawn();
        Assert.Equal(2, _pool.objectsToDestroy.Count);
        Assert.Same(spawned[0], Spawn());
        _host.Run(1.1f);
        Assert.Equal(4, _pool.CountSpawned);
    }

    [Fact]
    public void An_order_to_go_that_comes_too_late_spares_the_next_use()
    {
        var item = Spawn();
        item.Despawn();
        item.Despawn(0.5f);
        Assert.Same(item, Spawn());
        _host.Run(1);
        Assert.True(item.IsActive);
    }

    [Fact]
    public void Reserves_are_made_slowly_and_once()
    {
        Spawn();
        _pool.ReservationPoolObject(2);
        Assert.Equal((1, 1), (_pool.CountReserve, _pool.countToSpawnReserveObjects));
        _host.Run(1);
        Assert.Equal(2, _pool.CountReserve);
        _pool.ReservationPoolObject(2);
        Assert.Equal(0, _pool.countToSpawnReserveObjects);
    }

    [Fact]
    public void Pools_fill_one_by_one_after_two_seconds()
    {
        _pool.countStartSpawn = 3;
        _host.Run(1.95f);
        Assert.Equal(0, _pool.CountSpawned);
        _host.Run(0.06f); // the wait begins with the first frame
        Assert.Equal(1, _pool.CountSpawned);
        _host.Run(0.1f);
        Assert.Equal((3, 0, true), (_pool.CountSpawned, _pool.CountActiveSpawned, PoolManager.Instance!.initialize));
    }

    [Fact]
    public void Objects_that_died_with_their_scene_are_never_handed_out()
    {
        var old = Spawn();
        old.Despawn();
        Component.Destroy(PoolManager.Instance!.GameObject);
        Component.Destroy(old.GameObject);
        _host.Frame();
        MakeManager();
        Assert.NotSame(old, Spawn());
        Assert.Equal(1, _pool.CountSpawned);
    }

    /// <summary>The body falls in fixed steps, and a fast screen shows it between them.</summary>
    [Fact]
    public void What_hangs_on_a_falling_body_is_drawn_where_the_body_is()
    {
        var body = new GameObject("body");
        body.AddComponent<Engine.Physics.RigidBody>();
        var fallen = body.Copy().Transform;
        var blood = Spawn();
        blood.SetParent(fallen);
        for (var frame = 0; frame < 40; frame++)
        {
            _host.Frame(1f / 144);
            Assert.Equal(fallen.Drawn.Translation.Y, blood.Transform.Position.Y, 1e-4f);
        }
        Assert.True(fallen.Position.Y < -0.2f);
    }

    private void MakeManager()
    {
        var root = new GameObject("pools");
        var manager = root.AddComponent<PoolManager>();
        manager.activeObjects = Child("active", root);
        manager.inactiveObjects = Child("inactive", root);
        manager.poolObjects = [_pool];
        root.Copy();
    }

    private static Transform Child(string name, GameObject parent)
    {
        var child = new GameObject(name);
        child.Transform.SetParent(parent.Transform, keepWorld: false);
        return child.Transform;
    }

    private static AbstractPoolObject Spawn() => PoolManager.Spawn("bullet", Vector3.Zero, Quaternion.Identity)!;
}
