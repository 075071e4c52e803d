/*
 * Drives a character mover over an authored course and over small scenes made of boxes, and checks
 * where it ends, how high it gets and how fast it is pushed. A test sets up the ground, creates a
 * Walker, gives it goals with Go and lets time pass by fixed steps or, through Walk, by frames of
 * a chosen rate. On flat ground at y = 0 the walker's position rests at y = 1.06, the number that
 * many checks build on.
 */
using Engine.Physics;
using Engine.Platform;
using Engine.Scenes;
using Solids = Engine.Physics.Physics;

namespace Tests.Physics;

public sealed class MoverTests : PhysicsFixture
{
    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void The_course_is_walked_to_the_same_end_at_any_frame_rate(int rate)
    {
        OpenCourse();
        var walker = Walker.At(Vector3.Zero);
        walker.Go((0, 6.2f));
        Walk(walker, rate);
        Assert.InRange(walker.Transform.Position.Y, 2.4f, 2.8f);

        walker.Go((0, 9), (0, 15), (0, 18.5f));
        Walk(walker, rate);
        walker.Mover.Height = 1.1f;
        // Shrinking from 2.1 to 1.1 while the centre drops by 0.5 leaves the lower end at -1.05
        // and brings the upper end down from 1.05 to 0.05. The feet stay on the ground and only
        // the head gets lower.
        walker.Mover.Center = new(0, -0.5f, 0);
        walker.Go((0, 21.5f));
        Walk(walker, rate);
        walker.Mover.Height = 2.1f;
        walker.Mover.Center = Vector3.Zero;
        walker.Go((0, 26), (-3, 26), (-3, 30), (0, 30), (0, 34));
        Walk(walker, rate);

        // Both frame rates must reach the same end within 2 cm and cross the same surfaces in the
        // same order.
        Assert.Equal(0, Vector3.Distance(new(0, 1.06f, 34), walker.Transform.Position), 0.02f);
        Assert.Equal(["Ground", "Untagged", "Ground", "Untagged", "Ground"], walker.Surfaces);
    }

    [Theory]
    [InlineData(6)]
    [InlineData(11)]
    [InlineData(2)]
    public void Stairs_are_climbed_and_left_evenly(float speed)
    {
        OpenCourse();
        var walker = Walker.At(new(0, 0, 3));
        walker.Speed = speed;
        walker.Go((0, 8));
        while (walker.Transform.Position.Z < 5)
            RunSteps(1);
        // Cleared on the way, so that only the stretch from z = 5 to 6.8 counts and the start of
        // the walk doesn't.
        walker.Jolt = 0;
        while (walker.Transform.Position.Z < 6.8f)
            RunSteps(1);
        Assert.InRange(walker.Jolt, 0, speed * 0.3f); // without evening it would be up to 0.7
    }

    /// <summary>The plate hides the rim of what carries it, but whoever gets his foot there gets on: onto a car as onto a doorstep.</summary>
    [Theory]
    [InlineData(0.3f, 0, 2)]
    [InlineData(1.2f, 0.94f, 1)]
    public void A_thin_plate_on_top_keeps_nobody_off(float height, float from, float speed)
    {
        Box("ground", new(0, -0.5f, 0), new(50, 1, 50));
        Box("body", new(0, height / 2, 3), new(4, height, 4));
        // The plate's rim lies 2 cm inside the body's, so the walker meets the body's edge first
        // and then a further rise of 3 cm. Standing on the plate it is at height + 0.03 + 1.06,
        // which is 1.39 for a height of 0.3.
        Box("plate", new(0, height + 0.015f, 3), new(3.96f, 0.03f, 3.96f));
        var walker = Walker.At(new(0, from, 0.55f));
        walker.Speed = speed;
        walker.Go((0, 3));
        RunSteps(100);
        Assert.InRange(walker.Transform.Position.Y, height + 1.05f, height + 1.15f);
    }

    [Fact]
    public void It_stands_still_on_a_ramp_and_cant_climb_a_steep_one()
    {
        OpenCourse();
        var walker = Walker.At(new(0, 1.2f, 11.5f));
        // Lets it settle first; only the two seconds after that must pass without drifting.
        RunSteps(20);
        var place = walker.Transform.Position;
        RunSteps(100);
        Assert.Equal(0, Vector3.Distance(place, walker.Transform.Position), 0.001f);

        walker = Walker.At(new(-6, 0, 3));
        walker.Go((-6, 7));
        RunSteps(150);
        // Three seconds of walking towards z = 7 leave it at the foot of the steep ramp, hardly
        // higher than on flat ground.
        Assert.InRange(walker.Transform.Position.Y, 1, 1.2f);
        Assert.InRange(walker.Transform.Position.Z, 4, 5);
    }

    [Fact]
    public void It_slides_along_walls_on_the_ground_and_in_the_air()
    {
        OpenCourse();
        var walker = Walker.At(new(-8, 0, 15));
        // The goal lies far behind the wall and a little to the side, so z is blocked while x
        // should keep growing.
        walker.Go((-4, 40));
        RunSteps(10);
        var falling = new List<float>();
        walker.Jump();
        for (var i = 0; i < 60; i++)
        {
            RunSteps(1);
            falling.Add(walker.Transform.Position.Y);
        }
        Assert.Equal(1.06f + 8 * 8 / 40f, falling.Max(), 0.1f);
        // Index 45 is the height after 46 steps, 0.92 s into the jump, when it must be back on the
        // ground. The peak expected above is 1.06 + 1.6 = 2.66.
        Assert.Equal(1.06f, falling[45], 0.02f);
        Assert.InRange(walker.Transform.Position.X, -7.5f, -6);
        Assert.Equal(17 - 0.15f - 0.5f, walker.Transform.Position.Z, 0.02f);
    }

    /// <summary>Half of the player's view was the open doorway, and its post held him until a boss had beaten him.</summary>
    [Theory]
    [InlineData(0, 25, true)]
    [InlineData(0.25f, 25, true)]
    [InlineData(0.25f, 240, true)]
    [InlineData(-1.65f, 60, true)]
    [InlineData(0.7f, 60, true, "a frame before it", 0.36f)]
    [InlineData(0.5f, 60, false)]
    [InlineData(0.25f, 60, false, "a pit behind it")]
    [InlineData(0.25f, 60, false, "a niche")]
    public void It_slips_past_an_edge_that_it_only_grazes(float behindEdge, int rate, bool isThrough, string place = "", float slant = 0)
    {
        Box("ground", new(0, -0.5f, 0), new(50, 1, place == "a pit behind it" ? 6 : 50));
        // The post's edge is at x = 0 and the other post's at x = -1.4, which leaves an opening of
        // 1.4 m. So behindEdge = 0.25 aims 0.25 m into the right post, and -1.65 just as far into
        // the left one.
        Box("post", new(5, 2, 3), new(10, 4, 0.3f));
        Box("other post", new(-6.4f, 2, 3), new(10, 4, 0.3f));
        if (place == "a niche")
            Box("back", new(0, 2, 3.5f), new(4, 4, 0.3f));
        if (place == "a frame before it")
            Box("frame", new(0.14f, 2, 2.8f), new(0.28f, 4, 0.24f));
        // Start and goal are chosen so that the line between them passes x = behindEdge at z =
        // 2.35, half a metre before the posts' front at 2.85. With 0.7 and a slant of 0.36 it
        // starts at x = 1.546.
        var walker = Walker.At(new(behindEdge + slant * 2.35f, 0, 0));
        walker.Go((behindEdge - slant * 40, 42.35f));
        var fastest = 0f;
        for (var i = 0; i < rate * 1.2f; i++)
        {
            Host.Frame(1f / rate);
            fastest = Math.Max(fastest, Math.Abs(walker.Mover.Velocity.X));
        }
        Assert.Equal(isThrough, walker.Transform.Position.Z > 4);
        // Slipping through may not be faster than walking. Where there is no way through, it must
        // not even begin to move sideways.
        Assert.InRange(fastest, 0, isThrough ? walker.Speed + 0.01f : 0.01f);
    }

    [Theory]
    [InlineData(0.8f)]
    [InlineData(1)]
    public void Hounds_that_run_into_its_legs_dont_lift_it(float height)
    {
        Box("ground", new(0, -0.5f, 0), new(50, 1, 50));
        Box("wall", new(0, 2, 3), new(20, 4, 0.2f));
        var walker = Walker.At(new(0, 0, 1));
        var hounds = new List<Transform>();
        for (var i = 0; i < 5; i++)
        {
            // With a radius of 0.4, a height of 0.8 makes the capsule a ball, and a height of 1
            // gives it a short straight part.
            var hound = Place("hound", new(i - 4, height / 2, -2), "Enemy").AddComponent<CapsuleCollider>();
            (hound.Radius, hound.Height) = (0.4f, height);
            hounds.Add(hound.Transform);
        }
        var highest = 0f;
        for (var i = 0; i < 500; i++)
        {
            if (i % 20 == 0)
                walker.Go((Chance.Range(-3f, 3), Chance.Range(-3f, 3)));
            // Each hound runs 0.16 m a step, or 8 m/s, straight at the walker and stops only
            // within 0.2 m of its axis, so the shapes are forced deep into each other. The pattern
            // with var always matches and just names the flat direction.
            foreach (var hound in hounds)
                if ((walker.Transform.Position - hound.Position) with { Y = 0 } is var way && way.Length() > 0.2f)
                    hound.Position += Vector3.Normalize(way) * 0.16f;
            RunSteps(1);
            highest = Math.Max(highest, walker.Transform.Position.Y);
        }
        Assert.Equal(1.06f, highest, 0.03f);
    }

    [Fact]
    public void Ten_units_press_it_against_a_wall_and_it_stays_inside()
    {
        Box("ground", new(0, -0.5f, 0), new(50, 1, 50));
        Box("wall", new(0, 2, 3), new(20, 4, 0.2f));
        var walker = Walker.At(new(0, 0, 1));
        var units = new List<Transform>();
        for (var i = 0; i < 10; i++)
        {
            var unit = Place("unit", new(i % 5 - 2, 1, -2 - i / 5), "Enemy").AddComponent<CapsuleCollider>();
            unit.Radius = 0.4f;
            units.Add(unit.Transform);
        }
        var fastest = 0f;
        for (var i = 0; i < 200; i++)
        {
            // They steer for a point 3 m beyond the walker, so they go on pressing towards the
            // wall even after reaching it. 0.04 m a step is 2 m/s.
            foreach (var unit in units)
                unit.Position += Vector3.Normalize((walker.Transform.Position + new Vector3(0, 0, 3) - unit.Position) with { Y = 0 }) * 0.04f;
            var before = walker.Transform.Position;
            RunSteps(1);
            fastest = Math.Max(fastest, Vector3.Distance(before, walker.Transform.Position) / Time.FixedStep);
        }
        // The wall's front is at z = 2.9, so 2.41 keeps the walker half a metre from it. The
        // speeds below show that it was pushed at all, yet not flung away.
        Assert.InRange(walker.Transform.Position.Z, 1.5f, 2.41f);
        Assert.Equal(1.06f, walker.Transform.Position.Y, 0.03f);
        Assert.InRange(fastest, 1, 4);
    }

    [Fact]
    public void It_rides_a_platform_and_gives_way_to_a_closing_gate()
    {
        OpenCourse();
        // It gets no goal here, so the 3 m to z = 48.5 come from the platform alone.
        var walker = Walker.At(new(0, 0, 45.5f));
        RunSteps(6 * 50);
        Assert.Equal(48.5f, walker.Transform.Position.Z, 0.05f);
        Assert.Equal(1.06f, walker.Transform.Position.Y, 0.05f);

        walker.Transform.Position = new(0.6f, 1.06f, 24.25f);
        var gate = GameObject.Find("gate")!.Transform;
        for (; gate.Position.X > 0.05f; gate.Position -= new Vector3(0.04f, 0, 0))
            RunSteps(1);
        RunSteps(50);
        // One overlap is allowed, since the sphere sits in the middle of the walker itself; a
        // second would be the gate. Which side it gives way to is left open.
        Assert.False(Solids.OverlapSphere(walker.Transform.Position, 0.3f, []) > 1);
        Assert.InRange(MathF.Abs(walker.Transform.Position.Z - 24.25f), 0.5f, 1);
    }

    [Fact]
    public void A_teleport_sweeps_nothing_and_is_drawn_where_it_is()
    {
        OpenCourse();
        var walker = Walker.At(Vector3.Zero);
        walker.Go((0, 2));
        RunSteps(5);
        // Half a step of extra time draws the walker midway between its last two places. It walks
        // 0.12 m a step, so the picture is 0.06 m behind.
        Host.Frame(Time.FixedStep / 2);
        Assert.Equal(walker.Transform.Position.Z - 0.06f, walker.Transform.Drawn.Translation.Z, 0.001f);
        walker.Surfaces.Clear();
        walker.Transform.Position = new(0, 1.06f, 40);
        // No frame runs after the position is set, so the drawn place must jump along at once
        // instead of blending from the old one.
        Assert.Equal(40, walker.Transform.Drawn.Translation.Z);
        Assert.Empty(walker.Surfaces);
    }

    /// <summary>
    /// Loading is spread over frames, so up to ten steps are run until the scene is there.
    /// </summary>
    private void OpenCourse()
    {
        var load = Host.Scenes.Load("course");
        for (var i = 0; i < 10 && !load.IsDone; i++)
            RunSteps(1);
    }

    private void Walk(Walker walker, int rate)
    {
        // Allows 20 seconds of game time at any rate, then fails and names the place where the
        // walker got stuck.
        for (var i = 0; i < 20 * rate && !walker.IsThere; i++)
            Host.Frame(1f / rate);
        Assert.True(walker.IsThere, $"stuck at {walker.Transform.Position}");
    }

    /// <summary>The physics world lists what stands near in another order in each process, and the same fight ended in two ways.</summary>
    [Theory]
    [InlineData("one")]
    [InlineData("other")]
    public void Of_two_solids_that_it_meets_at_once_the_same_one_stops_it_whichever_came_last(string last)
    {
        Box("one", new(0, 1, 2), Vector3.One);
        Box("other", new(0, 1, 2), Vector3.One);
        var mover = Place("mover", new(0, 1, 0), "Player").AddComponent<Mover>();
        var ear = mover.GameObject.AddComponent<Ear>();
        RunSteps(1);
        var returning = GameObject.Find(last)!;
        // Switching one box off and on again, with a step between, makes it the latest to come
        // into the physics world. Both fill the same space, so distance can't decide, and "one"
        // must be met first in either case.
        returning.SetActive(false);
        RunSteps(1);
        returning.SetActive(true);
        mover.Move(2 * Vector3.UnitZ);
        Assert.Equal("one", ear.Heard[0]);
    }
}
