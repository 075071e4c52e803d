using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Tests.Levels;

/// <summary>A run from the hub through its places and back, in the yards of <c>tests/runs</c>.</summary>
public sealed class RunTests : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("run").FullName;
    private GameWorld _world;

    public RunTests() => _world = Start();

    private static RoguelikeMission Fight => (RoguelikeMission)GameplayManager.Instance!.mission!;

    public void Dispose()
    {
        _world.Dispose();
        Directory.Delete(_data, recursive: true);
    }

    [Fact]
    public void The_road_leads_through_fights_to_a_boss_and_a_rest()
    {
        Begin();
        var road = new List<string>();
        for (var place = 0; place < 5; place++)
        {
            road.Add($"{RoguelikeManager.Mission!.Number} {RoguelikeManager.Mission.LocationData.location!.levelName.Length > 1} {RoguelikeManager.Mission.MissionWaves.Count}");
            if (Fight is RoguelikeBaseMission)
                _world.Run(1.5f);
            else
                Win();
            Assert.Single(Host.Current.Scenes.Loaded, static scene => scene.Name.StartsWith("Yard_"));
            MoveOn();
        }
        Assert.Equal(["0 False 4", "1 False 4", "2 False 1", "2 True 1", "3 False 4"], road);
    }

    private GameWorld Start()
    {
        var world = new GameWorld(_data, Path.Combine(GameContent.TestFolder, "runs"));
        world.Run(1);
        return world;
    }

    private void Begin()
    {
        RoguelikeManager.StartMode(0);
        _world.Arrive();
    }

    private void Win()
    {
        while (!Fight.IsWaveEnded)
        {
            _world.RunUntil(static () => Fight.isWaveActive, atMost: 8);
            SpawnManager.Instance!.KillAll();
            _world.Run(0.2f);
        }
    }

    private void MoveOn()
    {
        RoguelikeManager.NextLocation();
        _world.Arrive();
    }
}
