/*
 * Puts rigid bodies into a live physics world and checks their speeds, places and contacts against
 * numbers worked out by hand. The tests place bodies with Thrown and Box, push them or let them
 * fall, and advance time through the inherited RunSteps or Host.Frame. A fixed step lasts 0.02 s,
 * so 50 steps make one second. Where contacts matter, an Ear on the body keeps the list of them.
 */
using Engine.Physics;
using Engine.Scenes;
using Solids = Engine.Physics.Physics;

namespace Tests.Physics;

public sealed class BodyTests : PhysicsFixture
{
    /// <summary>
    /// The speed is force / mass × 0.02 s: 350 / 1 gives 7, and 5000 / 50 gives 2.
    /// </summary>
    [Theory]
    [InlineData(350, 1, 7)]
    [InlineData(5000, 1, 100)]
    [InlineData(5000, 50, 2)]
    public void A_force_acts_for_one_step(float force, float mass, float speed)
    {
        var body = Thrown(mass);
        body.AddLocalForce(new(0, 0, force));
        // The velocity is read before any step has run, so the force must change it at once. One
        // second later the distance in metres equals the speed, which fails if the force acts
        // again in later steps.
        Assert.Equal(speed, body.Velocity.Z, 0.001f);
        RunSteps(50);
        Assert.Equal(speed, body.Transform.Position.Z, speed * 0.001f);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void A_throw_ends_at_the_same_place_whatever_the_frame_rate(int rate)
    {
        Box("ground", new(0, -0.5f, 0), new(50, 1, 50));
        var body = Thrown(1);
        body.Transform.Position = new(0, 1, 0);
        // Gives 4 m/s up and 7 m/s forward. Three seconds without contact would carry it 21 m, so
        // the 11.88 m below includes the landing and the loss of speed on the ground. The ball's
        // radius of 0.1 is its height at rest.
        body.AddForce(new(0, 200, 350));
        for (var i = 0; i < 3 * rate; i++)
            Host.Frame(1f / rate);
        Assert.Equal(11.88f, body.Transform.Position.Z, 0.02f);
        Assert.Equal(0.1f, body.Transform.Position.Y, 0.02f);
    }

    [Fact]
    public void A_rocket_at_100_metres_a_second_meets_a_thin_wall()
    {
        Box("wall", new(0, 0, 5.3f), new(4, 4, 0.1f));
        var rocket = Thrown(1);
        // At 100 m/s the rocket covers 2 m a step, while the wall is only 0.1 m thick, from z =
        // 5.25 to 5.35. Checked just at the ends of steps, it would be at 4 and then at 6 and miss
        // the wall.
        rocket.IsContinuous = true;
        var ear = rocket.GameObject.AddComponent<Ear>();
        rocket.AddForce(new(0, 0, 5000));
        RunSteps(10);
        Assert.InRange(rocket.Transform.Position.Z, -10, 5.2f);
        Assert.Equal(["touched wall"], ear.Heard);
        Assert.Equal(5.25f, ear.LastContact.Point.Z, 0.3f);
        // The normal points from the wall back towards the rocket.
        Assert.Equal(-1, ear.LastContact.Normal.Z, 0.01f);
    }

    [Fact]
    public void An_explosion_pushes_away_and_up_and_fades_to_its_radius()
    {
        var (near, far) = (Thrown(1), Thrown(1));
        near.Transform.Position = new(1, 0, 0);
        far.Transform.Position = new(6, 0, 0);
        foreach (var body in (RigidBody[])[near, far])
            body.AddExplosion(500, Vector3.Zero, 5, 1);
        // At 6 m the far body is outside the radius of 5 and gets nothing. Unfaded, 500 would give
        // the near one 10 m/s, so 7 to 9 shows the fading. Equal X and Y mean a push at 45
        // degrees, as if from 1 m below the centre.
        Assert.Equal(Vector3.Zero, far.Velocity);
        Assert.InRange(near.Velocity.Length(), 7, 9);
        Assert.Equal(near.Velocity.X, near.Velocity.Y, 0.001f);
    }

    [Fact]
    public void A_kinematic_body_pushes_what_stands_in_its_way_and_carries_its_colliders()
    {
        Box("ground", new(0, -0.5f, 0), new(50, 1, 50));
        var crate = Box("crate", new(0, 0.5f, 2), Vector3.One);
        crate.GameObject.AddComponent<RigidBody>().Mass = 20;
        // The ram's underside is 0.1 m above the ground, so it meets the crate without scraping
        // along the floor.
        var ram = Box("ram", new(0, 0.6f, 0), Vector3.One);
        var body = ram.GameObject.AddComponent<RigidBody>();
        body.IsKinematic = true;
        for (var i = 1; i <= 100; i++)
        {
            // 0.03 m a step for 100 steps ends at z = 3. With two half widths of 0.5 the crate
            // must then be at about 4, and it may slide a little ahead.
            body.MoveTo(new(0, 0.6f, i * 0.03f));
            RunSteps(1);
        }
        Assert.Equal(3, ram.Transform.Position.Z, 0.001f);
        Assert.InRange(crate.Transform.Position.Z, 3.95f, 4.4f);
        Assert.Equal(0.5f, crate.Transform.Position.Y, 0.03f);
    }

    [Fact]
    public void Bad_values_are_left_out_and_what_falls_out_of_the_world_sleeps()
    {
        var body = Thrown(1);
        body.AddForce(new(float.NaN, 0, 0));
        body.Velocity = new(0, float.PositiveInfinity, 0);
        // Neither a NaN place nor a default quaternion, which is no rotation, may get into the
        // transform, so Up still points up afterwards.
        body.Transform.Place(new(0, float.NaN, 0), default);
        var flat = Box("flat", Vector3.Zero, Vector3.Zero);
        RunSteps(1);
        Assert.Equal(0, body.Velocity.X);
        Assert.Equal(1, body.Transform.Up.Y, 0.01f);
        // The mask keeps the ray to the layer of the flat box, so the thrown ball, which is on
        // Items, can't be what it hits.
        Assert.False(Solids.Ray(new(0, 5, 0), -Vector3.UnitY, out _, layers: 1 << flat.GameObject.Layer));
        // Starts 1 m above -500 and falls past it within the two seconds, then must be found
        // asleep not far below.
        body.Transform.Position = new(0, -499, 0);
        RunSteps(100);
        Assert.True(body.IsSleeping);
        Assert.InRange(body.Transform.Position.Y, -520, -500);
    }

    [Fact]
    public void Joints_keep_bones_together_within_their_cone()
    {
        var chest = Box("chest", new(0, 5, 0), new(0.4f, 0.4f, 0.2f), "Ragdoll");
        chest.GameObject.AddComponent<RigidBody>().IsKinematic = true;
        var arm = Box("arm", new(0.4f, 5, 0), new(0.4f, 0.1f, 0.1f), "Ragdoll");
        var bone = arm.GameObject.AddComponent<RigidBody>();
        // The anchor, 0.2 m left of the arm's middle, is the world point (0.2, 5, 0) on the
        // chest's right face. The arm sinks under gravity until the swing limit of 30 degrees
        // holds it, hence the range from 25 to 34.
        var joint = arm.GameObject.AddComponent<Joint>();
        (joint.ConnectedBody, joint.Anchor, joint.Axis, joint.Swing) = (chest.Body, new(-0.2f, 0, 0), Vector3.UnitX, 30);
        RunSteps(150);
        Assert.Equal(0, Vector3.Distance(arm.Transform.Point(new(-0.2f, 0, 0)), new(0.2f, 5, 0)), 0.02f);
        Assert.InRange(Turn.Between(arm.Transform.Right, Vector3.UnitX), 25, 34);
        Assert.True(bone.Transform.Position.Y < 5);
    }

    [Fact]
    public void A_heap_falls_the_same_way_whatever_was_there_before()
    {
        Box("ground", new(0, -0.5f, 0), new(50, 1, 50));
        // The other boxes stand about 10 m away and must not change the second fall, neither by
        // touch nor by their presence in the world.
        var first = DropHeap();
        for (var i = 0; i < 20; i++)
            Box("other", new(i * 2 - 20, 0.5f, 10), Vector3.One);
        Assert.Equal(first, DropHeap());
    }

    /// <summary>Where each crate ends, and whom it touched in which order.</summary>
    private string[] DropHeap()
    {
        // Crates start 0.7 m apart in height at a size of 0.6, so none overlap, and the shifts in
        // x and z make them topple. Crate 4, for example, starts at (0.3, 3.8, 0).
        var crates = Enumerable.Range(0, 12).Select(static i => Box($"crate {i}", new(i % 3 * 0.3f, 1 + i * 0.7f, i % 2 * 0.4f), new(0.6f)).GameObject.AddComponent<RigidBody>()).ToArray();
        var ears = Array.ConvertAll(crates, static crate => crate.GameObject.AddComponent<Ear>());
        RunSteps(150);
        // The R format keeps each float exactly, so the comparison allows no tolerance. The text
        // is made before the crates are destroyed.
        var ends = crates.Zip(ears, static (crate, ear) => $"{crate.Transform.Position:R} {string.Join(", ", ear.Heard)}").ToArray();
        foreach (var crate in crates)
            Component.Destroy(crate.GameObject);
        RunSteps(1);
        return ends;
    }

    /// <summary>
    /// The ball starts at the origin with no step run, so a test can still move it before it falls.
    /// </summary>
    private static RigidBody Thrown(float mass)
    {
        var body = Ball("thrown", Vector3.Zero, 0.1f, "Items").GameObject.AddComponent<RigidBody>();
        (body.Mass, body.UsesGravity) = (mass, true);
        return body;
    }
}
