using Engine.Navigation;

namespace Tests.Navigation;

public sealed class AgentTests : IDisposable
{
    private readonly Yard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void It_stops_at_its_distance_along_the_path(int frameRate)
    {
        _yard.AddBox(new Vector3(0, 1, 0), new Vector3(6, 2, 0.2f));
        _yard.Begin();
        var agent = _yard.AddAgent(new Vector3(2, 0, -1));
        agent.StoppingDistance = 3;
        var goal = new Vector3(2, 1.05f, 1);
        agent.Destination = goal;
        Assert.Equal(goal, agent.Destination);
        _yard.Run(3, frameRate);
        Assert.InRange(agent.RemainingDistance, 2.9f, 3);
        Assert.Equal(0, agent.Velocity.Length(), 0.01f);
    }

    [Fact]
    public void Between_two_ways_it_never_wavers()
    {
        _yard.AddBox(new Vector3(0, 1, 0), new Vector3(12, 2, 1));
        _yard.Begin();
        var agent = _yard.AddAgent(new Vector3(0, 0, -2));
        for (var i = 0; i < 20; i++)
        {
            agent.Destination = new Vector3(i % 2 * 2 - 1, 1, 2); // now the left way is shorter, now the right one
            _yard.Run(0.3f);
        }
        Assert.True(agent.RemainingDistance < 2.5f);
    }

    [Fact]
    public void Where_its_way_ends_short_of_the_goal_it_stands_still()
    {
        _yard.AddBox(new Vector3(0, 0, 4), new Vector3(20, 1, 12), new Vector3(-20, 0, 0));
        _yard.AddBox(new Vector3(5, 5, 0), new Vector3(9, 20, 20));
        _yard.Begin();
        var agent = _yard.AddAgent(new Vector3(-3, 0, -5), speed: 6);
        agent.Destination = new Vector3(4.5f, 6, 4);
        _yard.Run(4);
        Assert.Equal((PathStatus.Partial, 0), (agent.Path.Status, agent.Velocity.Length()));
    }

    [Fact]
    public void Under_a_low_roof_it_is_not_on_it()
    {
        _yard.AddBox(new Vector3(0, 1.6f, 0), new Vector3(4, 0.2f, 4));
        _yard.Begin();
        Assert.Equal(0, _yard.AddAgent(Vector3.Zero).NextPosition.Y, 0.01f);
    }

    [Fact]
    public void Stopped_it_stands_and_keeps_its_path()
    {
        _yard.Begin();
        var agent = _yard.AddAgent(new Vector3(-5, 0, 0));
        agent.Destination = new Vector3(5, 0, 0);
        _yard.Run(1);
        Assert.Equal(3, agent.Velocity.Length(), 0.1f);
        agent.IsStopped = true;
        _yard.Run(0.1f);
        Assert.Equal((0, true), (agent.Velocity.Length(), agent.HasPath));
        agent.IsStopped = false;
        _yard.RunUntil(() => agent.RemainingDistance < 0.05f, atMost: 4);
    }

    [Fact]
    public void A_ready_path_brings_its_goal_along()
    {
        _yard.Begin();
        var agent = _yard.AddAgent(new Vector3(-5, 0, 0));
        var (path, goal) = (new NavigationPath(), new Vector3(1, 1.7f, 4));
        Assert.True(agent.FindPath(goal, path) && agent.TakePath(path));
        path.Clear();
        Assert.Equal(goal, agent.Destination);
        _yard.RunUntil(() => agent.RemainingDistance < 0.05f, atMost: 4);
        Assert.False(agent.TakePath(path));
    }

    [Fact]
    public void It_halts_at_a_link_and_the_game_takes_it_across()
    {
        _yard.AddBox(new Vector3(0, 1, 6), new Vector3(8, 2, 6));
        _yard.AddLink(new Vector3(0, 0, 2.2f), new Vector3(0, 2, 4), back: false);
        _yard.Begin();
        var agent = _yard.AddAgent(new Vector3(0, 0, -3));
        agent.Destination = new Vector3(2, 3, 7);
        Assert.Equal(PathStatus.Complete, agent.Path.Status);
        Assert.NotNull(agent.NextLink);
        _yard.RunUntil(() => agent.IsOnLink, atMost: 4);

        var (start, end) = (agent.CurrentLink!.Value.Start, agent.CurrentLink!.Value.End);
        agent.Transform.Position = Vector3.Lerp(start, end, 0.5f) + Vector3.UnitY;
        _yard.Run(1);
        Assert.True(agent.IsOnLink);
        Assert.Equal(start.Z, agent.NextPosition.Z, 0.4f);
        agent.CompleteLink();
        agent.CompleteLink();
        Assert.Equal((end, false), (agent.Transform.Position, agent.IsOnLink));
        Assert.Null(agent.NextLink);
        _yard.RunUntil(() => agent.RemainingDistance < 0.05f, atMost: 4);
        Assert.Equal(2, agent.NextPosition.Y, 0.01f);

        agent.Destination = new Vector3(0, 0, -3);
        Assert.Equal(PathStatus.Partial, agent.Path.Status);
        agent.Place(new Vector3(0, 0, -3));
        agent.AreaMask = ~(1 << Engine.Navigation.Navigation.FindArea("Jump")!.Value);
        agent.Destination = new Vector3(2, 3, 7);
        Assert.Equal(PathStatus.Partial, agent.Path.Status);
    }

    [Fact]
    public void Off_the_mesh_it_waits_to_be_placed()
    {
        _yard.Begin();
        var agent = _yard.AddAgent(new Vector3(0, -999, 0));
        agent.Destination = new Vector3(3, 0, 0);
        agent.Move(Vector3.UnitX);
        _yard.Run(0.1f);
        Assert.Equal((false, -999), (agent.IsOnMesh, agent.Transform.Position.Y));
        Assert.True(agent.Place(new Vector3(1, 0.5f, 2)));
        Assert.Equal(new Vector3(1, 0, 2), agent.Transform.Position);
        Assert.False(agent.HasPath);
    }

    [Fact]
    public void Moved_by_hand_it_slides_along_walls_and_never_leaves()
    {
        _yard.AddBox(new Vector3(0, 1, 0), new Vector3(30, 2, 0.2f), new Vector3(0, 30, 0));
        _yard.Begin();
        var agent = _yard.AddAgent(new Vector3(0, 0, -2));
        for (var i = 0; i < 120; i++)
            agent.Move(new Vector3(0, 0, 0.1f));
        Assert.InRange(agent.NextPosition.X, -9, -3);
        for (var i = 0; i < 300; i++)
            agent.Move(new Vector3(0.4f, 0, -0.1f));
        Assert.InRange(agent.NextPosition.X, 9, 10);
    }

    /// <summary>Behind a gap between two stones stood enemies whom no way led out again.</summary>
    [Fact]
    public void Nobody_is_shoved_through_a_gap_through_which_no_way_leads()
    {
        _yard.AddWall(door: 0.6f);
        _yard.Begin();
        var agent = _yard.AddAgent(new Vector3(0, 0, -2));
        _yard.Run(0.1f);
        for (var step = 0; step < 200; step++)
            agent.Move(new Vector3(0, 0, 0.03f));
        Assert.InRange(agent.NextPosition.Z, -0.6f, -0.3f);
    }

    [Fact]
    public void It_finds_another_way_when_a_gate_shuts_and_opens()
    {
        _yard.AddBox(new Vector3(-2.6f, 1.5f, 0), new Vector3(4, 3, 0.2f));
        _yard.AddBox(new Vector3(5.3f, 1.5f, 0), new Vector3(9.4f, 3, 0.2f));
        _yard.Begin();
        var agent = _yard.AddAgent(new Vector3(0, 0, -6));
        agent.Destination = new Vector3(0, 0, 3);
        var straight = agent.RemainingDistance;
        _yard.Run(1);
        var gate = _yard.AddObstacle(new Vector3(0, 1, 0), new Vector3(1.2f, 2, 0.4f));
        _yard.Run(0.1f);
        Assert.True(agent.RemainingDistance > straight);
        gate.Enabled = false;
        _yard.Run(0.1f);
        Assert.True(agent.RemainingDistance < straight - 3);
    }

    [Fact]
    public void The_course_is_walked_over_its_stairs_and_up_its_link()
    {
        var load = _yard.Host.Scenes.Load("course");
        _yard.RunUntil(() => load.IsDone, atMost: 1);
        _yard.Run(0.1f);
        var agent = _yard.AddAgent(new Vector3(0, 0, -1), speed: 6);
        agent.Destination = new Vector3(0, 2.04f, 8.7f);
        _yard.RunUntil(() => agent.RemainingDistance < 0.05f, atMost: 4);
        Assert.Equal(2.04f, agent.NextPosition.Y, 0.01f);
        agent.Destination = new Vector3(2, 2.2f, 30);
        _yard.RunUntil(() => agent.IsOnLink, atMost: 10);
        agent.CompleteLink();
        _yard.RunUntil(() => agent.RemainingDistance < 0.05f, atMost: 2);
        Assert.Equal(1.2f, agent.NextPosition.Y, 0.01f);
    }

    [Theory]
    [InlineData(60)]
    [InlineData(20)]
    public void A_crowd_gets_through_a_narrow_door(int frameRate)
    {
        _yard.AddWall(door: 1.2f);
        _yard.Begin();
        var agents = Enumerable.Range(0, 20).Select(i => _yard.AddAgent(new Vector3(i % 5 * 2 - 4, 0, -2 - i / 5 * 1.5f), 2 + i % 4)).ToArray();
        foreach (var agent in agents)
            agent.Destination = new Vector3(0, 1.05f, 5);
        _yard.RunUntil(() => agents.All(agent => agent.NextPosition.Z > 0.5f), atMost: 20, frameRate);
        _yard.Run(2, frameRate);
        foreach (var agent in agents)
            Assert.All(agents.Where(other => other != agent), other => Assert.True(Vector3.Distance(agent.NextPosition, other.NextPosition) > 0.6f));
    }

    [Fact]
    public void Who_stands_still_in_a_door_is_pushed_out_of_it()
    {
        _yard.AddWall(door: 1.2f, thickness: 1);
        _yard.Begin();
        var standing = _yard.AddAgent(Vector3.Zero);
        standing.IsStopped = true;
        var coming = _yard.AddAgent(new Vector3(0, 0, -5));
        coming.Destination = new Vector3(0, 0, 8);
        _yard.RunUntil(() => coming.NextPosition.Z > 7, atMost: 15);
        Assert.True(standing.NextPosition.Z > 0.5f);
    }

    [Fact]
    public void A_crowd_comes_round_its_goal_from_all_sides()
    {
        _yard.Begin();
        var agents = Enumerable.Range(0, 14).Select(i => _yard.AddAgent(new Vector3(i % 5 - 2, 0, -4 - i / 5))).ToArray();
        foreach (var agent in agents)
            (agent.StoppingDistance, agent.Destination) = (1.5f, Vector3.Zero);
        _yard.Run(15);
        Assert.InRange(agents.Count(agent => agent.NextPosition.Length() < 1.7f), 8, 11);
    }

    [Fact]
    public void The_less_important_gives_way_and_the_disabled_is_no_hindrance()
    {
        _yard.Begin();
        var first = _yard.AddAgent(new Vector3(-5, 0, 0));
        var second = _yard.AddAgent(new Vector3(5, 0, 0));
        (first.Priority, first.Destination) = (0, new Vector3(5, 0, 0));
        (second.Priority, second.Destination) = (20, new Vector3(-5, 0, 0));
        float firstStrayed = 0, secondStrayed = 0;
        _yard.RunUntil(() =>
        {
            firstStrayed = Math.Max(firstStrayed, MathF.Abs(first.NextPosition.Z));
            secondStrayed = Math.Max(secondStrayed, MathF.Abs(second.NextPosition.Z));
            return first.RemainingDistance < 0.1f && second.RemainingDistance < 0.1f;
        }, atMost: 6);
        Assert.True(firstStrayed < 0.3f && secondStrayed > 0.5f, $"{firstStrayed} {secondStrayed}");

        second.Enabled = false;
        first.Destination = second.Transform.Position;
        _yard.RunUntil(() => first.RemainingDistance < 0.1f, atMost: 5);
    }
}
