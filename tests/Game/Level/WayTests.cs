using Engine.Content;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Tests.Units;

namespace Tests.Level;

public sealed class WayTests : IDisposable
{
    private readonly UnitYard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Theory]
    [InlineData("0 0, 5 0, 10 0", "0 0, 10 0")] // straight on
    [InlineData("0 0, 5 0, 10 1, 10 8", "0 0, 10 1, 10 8")]
    [InlineData("0 0, 5 0, 5 1, 5 9", "0 0, 5 0.5, 5 9")] // close corners are one
    [InlineData("0 0, 1 0, 1 1", "0.5 0.25")]
    [InlineData("", "")]
    public void A_way_keeps_only_its_turns(string corners, string kept)
    {
        var way = Read(corners);
        PathShape.Simplify(way);
        Assert.Equal(Read(kept), way);
    }

    [Theory]
    [InlineData(0.2f, 0, 5, 0.2f, 0, true)]
    [InlineData(3, 0, 5, 0.35f, 0, false)]
    [InlineData(0, 0, -5, 0.35f, -0.25f, false)] // behind him: in the middle it would seem to stand before him
    [InlineData(-5, 0, -5, -0.35f, -0.125f, false)]
    [InlineData(2, -4, 5, 0.125f, -0.175f, false)] // it goes round the buttons
    [InlineData(-5, 0, -0.01f, -0.35f, 0, false)]
    [InlineData(0, 4, 5, 0, 0.25f, false)] // below counters and messages
    [InlineData(0, 0.27f, 5, 0, 0.25f, false)]
    public void A_mark_stands_over_its_thing_or_at_the_edge(float x, float y, float z, float markX, float markY, bool isSeen)
    {
        var canvas = new Vector2(1000, 1000);
        var (at, seen) = OffScreenIndicator.FindPlace(new Vector3(x, y, z), new Vector2(x, y) * canvas, canvas, new Vector3(150, 200, 250), new Vector3(100, 250, 350));
        Assert.Equal(isSeen, seen);
        Assert.InRange(Vector2.Distance(at, new Vector2(markX, markY) * canvas), 0, 1);
    }

    /// <summary>On his floor, above and below it, whether he looks straight on, up or down: only behind his back it changes sides.</summary>
    [Theory]
    [InlineData(1920, false)]
    [InlineData(1920, true)]
    [InlineData(1440, false)]
    [InlineData(2520, false)]
    [InlineData(2520, true)]
    public void A_mark_slides_while_he_turns(float width, bool isForThumbs)
    {
        var marks = new OffScreenIndicator();
        var canvas = new Vector2(width, 1080);
        var (border, middle) = (marks.BorderOf(canvas, isForThumbs), marks.middle);
        foreach (var way in (ReadOnlySpan<Vector3>)[new(0, -1.7f, 1), new(0, -1.7f, 3), new(0, -1.7f, 12), new(0, 0.3f, 9), new(0, -5, 4), new(0, 5, 4), new(0, 4, 20), new(0, 6, 2.5f)])
            foreach (var pitch in (ReadOnlySpan<float>)[0, -25, 25, 50])
            {
                var former = Find(way, pitch, 0);
                for (var turn = 0.5f; turn <= 360; turn += 0.5f)
                {
                    var next = Find(way, pitch, turn);
                    var isOverHead = way.Y > 2 * way.Z && pitch < 50; // there it stays
                    if (isOverHead || Math.Abs(turn - 180) > 15)
                        Assert.True(Vector2.Distance(former.At, next.At) < (isOverHead ? 210 : 150), $"{way} {pitch} {turn}: {former} {next}");
                    Assert.True(way.Y is < -3 or > 0 || next.Arrow.Y >= 0, "an arrow down sends him a floor below");
                    Assert.True(!isForThumbs || Math.Abs(next.At.X) < 575 - 64, "the fire button hides it, whose edge is there on the widest phone, too");
                    former = next;
                }
            }

        for (var turn = 150; turn <= 210; turn++)
        {
            var isLeft = Find(Vector3.UnitZ, 0, turn + 2, Find(Vector3.UnitZ, 0, turn - 2).At.X < 0).At.X < 0;
            Assert.Equal(isLeft, Find(Vector3.UnitZ, 0, turn - 2, isLeft).At.X < 0); // he sways as he walks
        }

        (Vector2 At, Vector2 Arrow) Find(Vector3 way, float pitch, float turn, bool wasLeft = false)
        {
            var eye = Turn.FromAngles(pitch, turn, 0);
            var seen = Vector3.Transform(way, Quaternion.Conjugate(eye));
            const float Focus = 935;
            return OffScreenIndicator.FindMark(way, eye, new Vector2(seen.X, seen.Y) / seen.Z * Focus, Focus, canvas, border, middle, wasLeft);
        }
    }

    [Fact]
    public void The_mark_goes_ahead_of_the_player_until_it_is_taken_away()
    {
        new GameObject("ways").Copy().AddComponent<PathIndicator>().tricksData = Resources.Asset<TricksData>("TricksData")!;
        var goal = new Vector3(9, 1.7f, 2); // behind the wall
        PathIndicator.CreateIndicator(goal, 1);
        PathIndicator.CreateIndicator(goal, 1);
        _yard.Run(0.3f);
        var mark = Assert.Single(Marks);
        Assert.InRange(Vector3.Distance(mark.Transform.Position, goal), 2, 20);

        _yard.Target.Transform.Position = new Vector3(9, 1.05f, 8);
        _yard.Run(0.3f);
        Assert.InRange(Vector3.Distance(mark.Transform.Position, goal), 0, 1);

        PathIndicator.RemoveIndicator(goal + Vector3.UnitX);
        Assert.Single(Marks);
        PathIndicator.RemoveIndicator(goal);
        _yard.Run(0.1f);
        Assert.Empty(Marks);
    }

    /// <summary>Or who has won a fight on a crate looks for the ring without any help.</summary>
    [Fact]
    public void A_mark_waits_until_there_is_a_way()
    {
        new GameObject("ways").Copy().AddComponent<PathIndicator>().tricksData = Resources.Asset<TricksData>("TricksData")!;
        var (goal, taken) = (new Vector3(9, 1.05f, 2), new Vector3(9, 1.05f, 2.1f));
        _yard.Target.Transform.Position = goal;
        PathIndicator.CreateIndicator(goal, 1);
        PathIndicator.CreateIndicator(taken, 2);
        PathIndicator.RemoveIndicator(taken);
        _yard.Run(0.3f);
        Assert.Empty(Marks);
        _yard.Target.Transform.Position = new Vector3(9, 1.05f, 8);
        _yard.Run(0.5f);
        Assert.Single(Marks);
    }

    [Fact]
    public void Waypoints_give_the_shortest_way()
    {
        var (a, b, c, alone) = (new GameObject("a"), new GameObject("b"), new GameObject("c"), new GameObject("alone"));
        var graph = new PathManager.Graph();
        foreach (var item in (GameObject[])[a, b, c, alone])
            graph.AddVertex(item);
        graph.AddEdge(a, c, 10);
        graph.AddEdge(a, b, 3);
        graph.AddEdge(b, c, 4);
        graph.AddEdge(a, new GameObject("no waypoint"), 1);
        var search = new Dijkstra(graph);
        Assert.Equal([a, b, c], search.FindShortestPath(a, c));
        Assert.Equal([a], search.FindShortestPath(a, a));
        Assert.Empty(search.FindShortestPath(a, alone));
    }

    [Theory]
    [InlineData("lamp", GameModeType.StoryMode, true)]
    [InlineData("lamp", GameModeType.Roguelike, false)]
    [InlineData("nothing", GameModeType.StoryMode, false)]
    public void A_level_places_things_in_the_modes_that_want_them(string name, GameModeType mode, bool isPlaced)
    {
        new GameObject("prefabs").Copy().AddComponent<PrefabsManager>().prefabsList = [new GameObject("lamp")];
        var loader = new GameObject("loader").Copy(new Vector3(5, 0, 0), Quaternion.Identity).AddComponent<PrefabLoader>();
        (loader.prefabName, loader.localPosition, loader.gameModeTypeList) = (name, Vector3.UnitY, [mode]);
        _yard.Run(0.1f);
        Assert.Equal(isPlaced ? new Vector3(5, 1, 0) : null, loader.spawnedObject?.Transform.Position);
        Assert.Equal(name == "nothing", Log.Entries.Any(static entry => entry.Text == "Parefab loader: NO prefab with name nothing"));
    }

    private static List<GameObject> Marks => [.. GameObject.FindAllWithHidden<Transform>().Select(static item => item.GameObject).Where(static item => item.Name == "WayMark")];

    private static List<Vector3> Read(string corners) =>
        [.. corners.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(static corner => corner.Trim().Split(' ').Select(float.Parse).ToArray()).Select(static at => new Vector3(at[0], 0, at[1]))];
}
