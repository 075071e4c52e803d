using Engine.Content;
using Engine.Physics;
using Engine.Scenes;
using Korvath;
using Tests.Player;
using Ground = Engine.Navigation.Navigation;

namespace Tests.Level;

/// <summary>Stands all over each place of the runs and looks whether the mark is on the ring that one sees.</summary>
public sealed class RingWayTests : IDisposable
{
    private const float Reach = 45;
    private const float Step = 3;

    private readonly PlayerYard _yard = new();

    public void Dispose() => _yard.Dispose();

    public static TheoryData<string> Places() =>
        [.. Directory.GetFiles(Path.Combine(GameContent.Folder, "scenes"), "Level_2*.xml").Select(static file => Path.GetFileNameWithoutExtension(file)).Order()];

    [Theory, MemberData(nameof(Places))]
    public void Whoever_sees_a_ring_has_its_mark_on_it(string place)
    {
        new GameObject("ways").Copy().AddComponent<PathIndicator>().tricksData = Resources.Asset<TricksData>("TricksData")!;
        var load = _yard.Host.Scenes.LoadAdditive(place);
        _yard.Host.RunUntil(() => load.IsDone, atMost: 1);
        _yard.Run(0.1f);
        foreach (var ring in AbstractDoorItem.all.Select(static door => door.GetDoorBlock()!.Transform))
        {
            var astray = new List<string>();
            var seen = 0;
            foreach (var ground in Grid(AbstractDoorItem.all[0].Transform.Root.Position))
            {
                _yard.Player.Transform.Position = ground + Vector3.UnitY * 1.05f;
                var eye = FP_CameraLook.Instance!.PlayerHead.Position;
                var isHidden = Physics.Ray(eye, ring.Position - eye, out var first, Vector3.Distance(eye, ring.Position), LayerMask.Of(GameLayers.Default));
                if (isHidden && first.GameObject.GetComponentAbove<AbstractDoorItem>()?.Transform != ring.Parent || PathIndicator.GetPath(ring.Position) is not { Count: > 1 } way)
                    continue;
                seen++;
                if (Vector3.Distance(way[1] + Vector3.UnitY * PathIndicator.OffsetHeight, ring.Position) > 0.5f)
                    astray.Add($"{ground} led to {way[1]}");
            }
            Assert.True(seen > 10 && astray.Count == 0, $"{ring.Parent!.Name} is seen from {seen} spots:\n{string.Join('\n', astray)}");
        }
    }

    private static IEnumerable<Vector3> Grid(Vector3 middle)
    {
        for (var x = -Reach; x <= Reach; x += Step)
            for (var z = -Reach; z <= Reach; z += Step)
                for (var y = -4f; y <= 14; y += 2)
                    if (Ground.FindPlace(middle + new Vector3(x, y, z), 1, out var ground))
                        yield return ground;
    }
}
