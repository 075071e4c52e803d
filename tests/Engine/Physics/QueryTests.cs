/*
 * Checks what rays, sweeps and overlaps report about colliders: which ones, in what order and at
 * what distance. The tests place simple shapes along an axis so that the expected numbers follow
 * from their sizes. Many ask without running a step first, so the queries must see the present
 * state of the scene. The two lists are reused as output and hold only the results of the latest
 * query.
 */
using Engine.Physics;
using Engine.Scenes;
using Solids = Engine.Physics.Physics;

namespace Tests.Physics;

public sealed class QueryTests : PhysicsFixture
{
    private readonly List<Collider> _found = [];
    private readonly List<RayHit> _hits = [];

    [Fact]
    public void A_ray_meets_surfaces_in_order_but_not_the_collider_it_starts_in()
    {
        var head = Ball("head", Vector3.Zero, 1);
        var near = Box("near", new(0, 0, 5), Vector3.One);
        var far = Box("far", new(0, 0, 9), Vector3.One);

        // The ray starts inside the head, which is therefore left out. The near box is 1 m deep
        // around z = 5, so its front is met at 4.5, and a ray of 4.4 falls short of it.
        Solids.RayAll(Vector3.Zero, Vector3.UnitZ, _hits);
        Assert.Equal([near, far], _hits.Select(hit => hit.Collider));
        Assert.Equal(4.5f, _hits[0].Distance, 0.001f);
        Assert.Equal(-1, _hits[0].Normal.Z, 0.001f);

        Assert.False(Solids.Ray(Vector3.Zero, Vector3.UnitZ, out _, length: 4.4f));
        Assert.True(Solids.Ray(new(0, 0, -3), Vector3.UnitZ, out var hit));
        Assert.Same(head, hit.Collider);
    }

    [Fact]
    public void Volumes_and_unseen_layers_are_met_only_if_asked_for()
    {
        var zone = Box("zone", new(0, 0, 3), Vector3.One, "Trigger", isVolume: true);
        var hand = Box("hand", new(0, 0, 6), Vector3.One, "FirstPerson");

        Assert.False(Solids.Ray(Vector3.Zero, Vector3.UnitZ, out _));
        // Asking for volumes isn't enough: the zone's layer must be in the mask too. With all
        // layers but no volumes, the ray goes through the zone to the hand.
        Assert.False(Solids.Ray(Vector3.Zero, Vector3.UnitZ, out _, volumes: true));
        Assert.True(Solids.Ray(Vector3.Zero, Vector3.UnitZ, out var hit, layers: LayerMask.All));
        Assert.Same(hand, hit.Collider);
        Assert.True(Solids.Ray(Vector3.Zero, Vector3.UnitZ, out hit, layers: LayerMask.All, volumes: true));
        Assert.Same(zone, hit.Collider);
    }

    [Fact]
    public void A_sweep_counts_what_overlaps_its_start()
    {
        var zombie = Ball("zombie", new(0, 0, 0.4f), 0.5f);
        Box("wall", new(0, 0, 5), Vector3.One);
        // The centres are 0.4 apart and the radii add up to 0.8, so the sphere already overlaps
        // the zombie and the distance is 0.
        Assert.True(Solids.SweepSphere(Vector3.Zero, 0.3f, Vector3.UnitZ, out var hit, 2));
        Assert.Equal((zombie, 0), (hit.Collider, hit.Distance));

        // Moving along x = 0.6, the sphere catches the wall's edge at x = 0.5 off its centre. It
        // gets √(0.3² - 0.1²) = 0.28 m before the front at 4.5, so the distance is about 2.22.
        Assert.True(Solids.SweepSphere(new(0.6f, 0, 2), 0.3f, Vector3.UnitZ, out hit));
        Assert.Equal("wall", hit.GameObject.Name);
        Assert.InRange(hit.Distance, 2.2f, 2.5f);
        Assert.InRange(hit.Point.X, 0.4f, 0.51f);
    }

    [Fact]
    public void Overlaps_come_in_the_order_in_which_the_colliders_came_into_being()
    {
        // Neither the alphabet, nor x, nor the distance from the centre gives the order c, a, b,
        // so only the order of creation can.
        var names = new[] { "c", "a", "b" };
        for (var i = 0; i < 3; i++)
            Ball(names[i], new(2 - i, 0, 0), 0.5f);
        Ball("far", new(0, 9, 0), 0.5f);
        Assert.Equal(3, Solids.OverlapSphere(Vector3.UnitX, 0.6f, _found));
        Assert.Equal(names, _found.Select(collider => collider.Name));

        // The turn lays the long side along x, from 0.6 to 1.6. That reaches a and c but not b,
        // which ends at 0.5.
        Assert.Equal(2, Solids.OverlapBox(new(1.1f, 0, 0), new(0.2f, 0.2f, 1), Turn.FromAngles(0, 90, 0), _found));
        Assert.Equal(["c", "a"], _found.Select(collider => collider.Name));
    }

    [Fact]
    public void What_moved_in_this_very_frame_is_met_at_its_new_place()
    {
        var arm = Place("arm", Vector3.Zero);
        var hand = Box("hand", new(0, 0, 5), Vector3.One);
        hand.Transform.SetParent(arm.Transform);
        RunSteps(2);

        // No step runs from here on, so each query must take in the parent's move, the new scale
        // and the switched-off collider by itself.
        arm.Transform.Position = new(3, 0, 0);
        Assert.False(Solids.Ray(Vector3.Zero, Vector3.UnitZ, out _));
        Assert.True(Solids.Ray(new(3, 0, 0), Vector3.UnitZ, out _));
        // A negative scale counts by its size: the box becomes 3 m deep and its front moves to z =
        // 3.5.
        hand.Transform.LocalScale = new(1, 1, -3);
        Assert.True(Solids.Ray(new(3, 0, 0), Vector3.UnitZ, out var hit));
        Assert.Equal(3.5f, hit.Distance, 0.001f);
        hand.Enabled = false;
        Assert.False(Solids.Ray(new(3, 0, 0), Vector3.UnitZ, out _));
    }

    [Fact]
    public void A_collider_tells_its_nearest_point_and_its_box()
    {
        var box = Box("box", new(1, 0, 0), new(2, 1, 1));
        // After the quarter turn the box covers x from 0.5 to 1.5 and z from -1 to 1. A point
        // outside is brought to the surface, and one inside comes back unchanged.
        box.Transform.Angles = new(0, 90, 0);
        Assert.Equal(new(1, 0.5f, 1), Round(box.ClosestPoint(new(1, 3, 5))));
        Assert.Equal(new(1.2f, 0, 0), Round(box.ClosestPoint(new(1.2f, 0, 0))));
        Assert.Equal(new(1, 1, 2), Round(box.Bounds.Size));
    }

    [Fact]
    public void The_faces_of_a_solid_look_outwards()
    {
        var capsule = Place("capsule", Vector3.Zero).AddComponent<CapsuleCollider>();
        capsule.Along = Axis.X;
        foreach (var solid in (ConvexSolid[])[capsule.ToSolid(), Ball("ball", Vector3.Zero, 1).ToSolid(), Box("box", Vector3.Zero, new(1, 2, 3)).ToSolid()])
            for (var i = 0; i < solid.Triangles.Length; i += 3)
            {
                var (a, b, c) = (solid.Corners[solid.Triangles[i]], solid.Corners[solid.Triangles[i + 1]], solid.Corners[solid.Triangles[i + 2]]);
                // The solids lie around the origin, so the sum of a triangle's corners points
                // outwards. A reversed order of corners makes the product negative, and a triangle
                // without area makes it 0; both fail.
                Assert.True(Vector3.Dot(Vector3.Cross(b - a, c - a), a + b + c) > 0);
            }
    }

    /// <summary>
    /// Three decimals hide the small errors of the turn, so that vectors can be compared exactly.
    /// </summary>
    private static Vector3 Round(Vector3 v) => new(MathF.Round(v.X, 3), MathF.Round(v.Y, 3), MathF.Round(v.Z, 3));
}
