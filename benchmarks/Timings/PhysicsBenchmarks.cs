using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine.Physics;
using Engine.Platform;
using Engine.Scenes;

namespace Benchmarks;

/// <summary>At most: a step of a fight 0.5 ms, with ten ragdolls 2.5 ms, the mover's step 0.1 ms; steady frames allocate nothing.</summary>
public class PhysicsBenchmarks
{
    private readonly List<Transform> _units = [];
    private readonly List<Collider> _found = [];
    private readonly List<RayHit> _hits = [];
    private Host _host = null!;
    private Mover _player = null!;
    private int _step;

    /// <summary>Ten bones each; they are thrown up again and again, so that they never sleep.</summary>
    [Params(0, 10)]
    public int Ragdolls { get; set; }

    private List<RigidBody> Bones { get; } = [];

    [GlobalSetup]
    public void Start()
    {
        _host = new Host(new HostOptions { IsHeadless = true, IsStepped = true, ContentRoots = [Path.GetFullPath("content")] });
        Box("ground", new(0, -0.5f, 0), new(100, 1, 100), 0);
        for (var i = 0; i < 1500; i++)
            Box("wall", new(i % 50 * 2 - 49, 0.5f, i / 50 * 3 - 45), new(0.3f, 1, 0.3f), 0);
        for (var i = 0; i < 20; i++)
            Box("crate", new(i % 5 * 2 - 4, 1 + i / 5, 20), new(0.6f), 24).GameObject.AddComponent<RigidBody>().Mass = 10;
        for (var i = 0; i < 30; i++)
            _units.Add(Unit(i));
        for (var i = 0; i < 30; i++)
            Box("zone", new(i % 6 * 15 - 40, 1, i / 6 * 15 - 40), new(4), i % 2 == 0 ? 2 : 8).IsVolume = true;
        for (var i = 0; i < 60; i++)
            Unit(i).GameObject.SetActive(false);
        for (var i = 0; i < Ragdolls; i++)
            Ragdoll(new(i * 2 - 10, 2, 10));
        _player = Place("player", new(0, 1.05f, -20), 12).AddComponent<Mover>();
        _player.Height = 2.1f;
        for (var i = 0; i < 100; i++)
            Fight();
    }

    [GlobalCleanup]
    public void End() => _host.Dispose();

    [Benchmark(Description = "a fixed step of a fight with 30 units")]
    public void Fight()
    {
        _step++;
        for (var i = 0; i < _units.Count; i++)
            _units[i].Position += new Vector3(MathF.Sin(_step * 0.02f + i), 0, MathF.Cos(_step * 0.02f + i)) * 0.06f;
        if (_step % 100 == 0)
            foreach (var bone in Bones)
                bone.AddVelocity(new(0, 5, 0));
        _host.Frame(Time.FixedStep);
    }

    [Benchmark(Description = "the mover's step")]
    public void Walk() => _player.Move(new Vector3(MathF.Sin(++_step * 0.01f) * 6, -4.5f, MathF.Cos(_step * 0.01f) * 6) * Time.FixedStep);

    [Benchmark(Description = "a ray of 50 m")]
    public bool Ray() => Physics.Ray(new(0, 0.5f, -40), new(0.1f, 0, 1), out _, 50);

    [Benchmark(Description = "an overlap of 5 m")]
    public int Overlap() => Physics.OverlapSphere(new(0, 0.5f, 0), 5, _found);

    [Benchmark(Description = "all hits of a ray of 50 m")]
    public int RayAll() => Physics.RayAll(new(0, 0.5f, -40), new(0.1f, 0, 1), _hits, 50);

    private static Transform Unit(int i)
    {
        var unit = Place("unit", new(i % 10 * 4 - 18, 0, i / 10 * 4 - 4), 9);
        var body = unit.AddComponent<CapsuleCollider>();
        (body.Radius, body.Center) = (0.4f, new(0, 1, 0));
        foreach (var height in (float[])[1, 1.7f])
        {
            var hit = Place("hit", unit.Transform.Position + new Vector3(0, height, 0), 13);
            hit.Transform.SetParent(unit.Transform);
            hit.AddComponent<CapsuleCollider>().Radius = 0.3f;
        }
        return unit.Transform;
    }

    private void Ragdoll(Vector3 at)
    {
        RigidBody? above = null;
        for (var i = 0; i < 10; i++)
        {
            var bone = Box("bone", at + new Vector3(0, -0.1f * i, 0.25f * i), new(0.12f, 0.12f, 0.25f), 17).GameObject.AddComponent<RigidBody>();
            (bone.Mass, bone.IsContinuous) = (7, true);
            if (above is not null)
            {
                var joint = bone.GameObject.AddComponent<Joint>();
                (joint.ConnectedBody, joint.Anchor, joint.Axis) = (above, new(0, 0, -0.125f), Vector3.UnitZ);
            }
            above = bone;
            Bones.Add(bone);
        }
    }

    private static BoxCollider Box(string name, Vector3 at, Vector3 size, int layer)
    {
        var box = Place(name, at, layer).AddComponent<BoxCollider>();
        box.Size = size;
        return box;
    }

    private static GameObject Place(string name, Vector3 at, int layer) => new GameObject(name) { Layer = layer }.Copy(at, Quaternion.Identity);
}
