using Engine.Navigation;
using Engine.Scenes;
using Walk = Engine.Navigation.Navigation;

namespace Tests.Navigation;

public sealed class PathTests : IDisposable
{
    private readonly Yard _yard = new();
    private readonly NavigationPath _path = new();

    public void Dispose() => _yard.Dispose();

    [Theory]
    [InlineData(0.4f, 0.3f, 0, true)] // kerb
    [InlineData(0.4f, 0.6f, 0, false)] // ledge
    [InlineData(0.05f, 1.2f, 0, false)] // fence thinner than a column
    [InlineData(4, 3, 1.5f, false)] // low beam
    [InlineData(4, 3, 2.2f, true)]
    public void Barriers_stop_whom_they_should(float thickness, float top, float bottom, bool passes)
    {
        _yard.AddBox(new Vector3(0, (top + bottom) / 2, 0), new Vector3(20, top - bottom, thickness));
        _yard.Begin();
        Assert.True(Walk.FindPath(new Vector3(1, 1, -6), new Vector3(2, 1, 6), _path));
        Assert.Equal(passes ? PathStatus.Complete : PathStatus.Partial, _path.Status);
    }

    [Theory]
    [InlineData(30, true)]
    [InlineData(55, false)]
    public void A_ramp_is_a_way_up_if_it_is_gentle(float slope, bool leadsUp)
    {
        var (run, length) = (2 / MathF.Tan(slope * Turn.ToRadians), 2 / MathF.Sin(slope * Turn.ToRadians) + 0.2f);
        _yard.AddBox(new Vector3(0, 1, 6), new Vector3(8, 2, 6));
        _yard.AddBox(new Vector3(0, 0.9f, 3 - run / 2), new Vector3(2, 0.2f, length), new Vector3(-slope, 0, 0));
        _yard.Begin();
        Walk.FindPath(new Vector3(0, 1, -8), new Vector3(0, 3, 7), _path);
        Assert.Equal(leadsUp, _path.Status == PathStatus.Complete);
    }

    [Fact]
    public void A_path_turns_at_real_corners_only()
    {
        _yard.AddBox(new Vector3(-2, 1, 0), new Vector3(16, 2, 0.2f));
        _yard.AddBox(new Vector3(-6, 1, -6), new Vector3(1, 2, 1), new Vector3(0, 40, 0));
        _yard.Begin();
        Walk.FindPath(new Vector3(-9, 1, -3), new Vector3(-9, 1, 8), _path);
        Assert.Equal(PathStatus.Complete, _path.Status);
        Assert.InRange(_path.Corners.Count, 3, 5);
        foreach (var corner in _path.Corners.Skip(1).SkipLast(1))
            Assert.InRange(Vector3.Distance(corner, new Vector3(6, 0, 0)), 0.3f, 0.7f);
    }

    [Fact]
    public void Without_a_way_it_ends_as_near_as_can_be()
    {
        _yard.AddWall(door: 0.5f);
        _yard.Begin();
        Assert.True(Walk.FindPath(new Vector3(-8, 1, -8), new Vector3(5, 1, 2), _path));
        Assert.Equal(PathStatus.Partial, _path.Status);
        Assert.InRange(Vector3.Distance(_path.Corners[^1], new Vector3(5, 0, -0.5f)), 0, 0.3f);
    }

    /// <summary>Walkers waited before the tractor's bonnet, and never struck who stood on its cab.</summary>
    [Fact]
    public void Who_stands_on_a_high_thing_is_besieged_at_his_end_of_it()
    {
        _yard.AddBox(new Vector3(0, 0.65f, -1.5f), new Vector3(1, 1.3f, 3));
        _yard.AddBox(new Vector3(0, 0.9f, 0.15f), new Vector3(1, 1.8f, 0.3f));
        _yard.Begin();
        Walk.FindPath(new Vector3(0, 1, -6), new Vector3(0, 2.85f, 0.2f), _path);
        Assert.Equal(PathStatus.Partial, _path.Status);
        Assert.InRange(Vector3.Distance(_path.Corners[^1], new Vector3(0, 0, 0.7f)), 0, 0.3f);
    }

    /// <summary>Walkers stood on the stairs above who was beside them, for stairs seemed to be as near as their lowest step.</summary>
    [Fact]
    public void Nobody_climbs_stairs_to_who_stands_beside_their_upper_end()
    {
        _yard.AddBox(new Vector3(0, 1.9f, 0), new Vector3(2, 0.2f, 8.2f), new Vector3(-30, 0, 0));
        _yard.AddBox(new Vector3(1.8f, 0.5f, 2.4f), new Vector3(1, 1, 1));
        _yard.Begin();
        Walk.FindPath(new Vector3(0, 1, -6), new Vector3(1.6f, 2.1f, 2.4f), _path);
        Assert.Equal((PathStatus.Partial, 0), (_path.Status, MathF.Round(_path.Corners[^1].Y, 1)));
    }

    [Fact]
    public void What_is_no_place_has_no_path()
    {
        _yard.Begin();
        var ground = new Vector3(1, 1, 1);
        foreach (var nowhere in new[] { new Vector3(float.NaN), new Vector3(float.PositiveInfinity, 0, 0), new Vector3(float.MaxValue) })
        {
            Assert.False(Walk.FindPath(ground, nowhere, _path));
            Assert.False(Walk.FindPath(nowhere, ground, _path));
            Assert.Equal((PathStatus.Invalid, 0), (_path.Status, _path.Corners.Count));
        }
        Assert.False(Walk.FindPath(new Vector3(0, -999, 0), ground, _path));
    }

    [Theory]
    [InlineData(3, 2.7f, 4)] // in a jump
    [InlineData(3, 1.05f, 0.25f)] // close to the wall: the way leads to his side of it
    [InlineData(3, 2.7f, 0.25f)]
    [InlineData(9.9f, 1.05f, 9.9f)]
    public void A_target_in_the_air_is_reached_below_it(float x, float y, float z)
    {
        _yard.AddWall(door: 1.2f, thickness: 0.1f);
        _yard.Begin();
        Walk.FindPath(new Vector3(3, 1, -3), new Vector3(x, y, z), _path);
        Assert.Equal(PathStatus.Complete, _path.Status);
        Assert.InRange(Vector3.Distance(_path.Corners[^1], new Vector3(x, 0, z)), 0, 0.7f);
        Assert.True(_path.Corners[^1].Z > 0);
    }

    [Fact]
    public void An_obstacle_counts_at_once_and_leaves_no_trace()
    {
        _yard.AddWall(door: 1.2f);
        _yard.Begin();
        var (from, to) = (new Vector3(0, 1, -3), new Vector3(0, 1, 3));
        var gate = _yard.AddObstacle(new Vector3(0, 1, 0), new Vector3(1.2f, 2, 0.2f));
        Walk.FindPath(from, to, _path);
        Assert.Equal(PathStatus.Partial, _path.Status);
        gate.GameObject.SetActive(false);
        Walk.FindPath(from, to, _path);
        Assert.Equal((PathStatus.Complete, 2), (_path.Status, _path.Corners.Count));
    }

    [Fact]
    public void Who_wants_the_whole_way_or_none_hears_what_holds_now()
    {
        _yard.AddWall(door: 1.2f);
        _yard.AddBox(new Vector3(5, 1, -5), new Vector3(4, 2, 4));
        _yard.AddLink(new Vector3(5, 2, -5), new Vector3(0, 0, -5), back: false);
        _yard.Begin();
        var (here, roof, beyond) = (new Vector3(0, 1, -3), new Vector3(5, 2.5f, -6), new Vector3(0, 1, 3));
        Assert.True(Walk.FindWholePath(here, beyond, _path) && _path.Status == PathStatus.Complete);
        Assert.True(Walk.FindWholePath(roof, beyond, _path));
        Assert.False(Walk.FindWholePath(here, roof, _path));
        var gate = _yard.AddObstacle(new Vector3(0, 1, 0), new Vector3(1.2f, 2, 0.2f));
        Assert.False(Walk.FindWholePath(here, beyond, _path));
        Assert.True(Walk.FindWholePath(roof, here, _path));
        gate.GameObject.SetActive(false);
        Assert.True(Walk.FindWholePath(here, beyond, _path));
    }

    /// <summary>On the edge of stairs his middle was beyond it: whole waves crowded below him, and none could bite. Who jumps beside a roof isn't on it.</summary>
    [Fact]
    public void Who_stands_on_a_rim_is_up_there()
    {
        _yard.AddBox(new Vector3(0, 1.25f, 0), new Vector3(4, 2.5f, 4));
        _yard.Begin();
        Assert.True(Walk.FindPlace(new Vector3(2.3f, 3.5f, 0), 4, out var onRim));
        Assert.True(Walk.FindPlace(new Vector3(2.3f, 2.7f, 0), 4, out var inJump));
        Assert.True(Walk.FindPlace(new Vector3(2.6f, 3.2f, 0), 4, out var beside));
        Assert.Equal((2.5f, 0, 0), (MathF.Round(onRim.Y, 1), MathF.Round(inJump.Y, 1), MathF.Round(beside.Y, 1)));
    }

    [Fact]
    public void The_mesh_comes_and_goes_with_its_object()
    {
        _yard.Begin();
        _yard.Level.SetActive(false);
        Assert.False(Walk.FindPlace(Vector3.Zero, 3, out _));
        _yard.Level.SetActive(true);
        Assert.True(Walk.FindPlace(new Vector3(12, 1, 0), 3, out var place));
        Assert.InRange(place.X, 9, 10);
        Assert.False(Walk.FindPlace(new Vector3(30, 1, 0), 3, out _));
        Assert.True(Walk.FindEdge(new Vector3(30, 1, 0), out var edge));
        Assert.InRange(edge.X, 9, 10);
    }

    [Fact]
    public void Large_agents_need_wide_doors()
    {
        _yard.AddWall(door: 1.2f);
        _yard.Begin();
        var agent = _yard.AddAgent(new Vector3(0, 0, -3));
        agent.AgentType = "Nobody";
        Assert.True(agent.FindPath(new Vector3(0, 0, 3), _path) && _path.Status == PathStatus.Complete);
        agent.AgentType = "Large";
        Assert.True(agent.FindPath(new Vector3(0, 0, 3), _path) && _path.Status == PathStatus.Partial);
    }
}
