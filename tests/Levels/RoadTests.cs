using Engine.Scenes;
using Korvath;

namespace Tests.Levels;

/// <summary>From the hub into a level and back, whatever happens on the way.</summary>
public sealed class RoadTests : IDisposable
{
    private readonly GameWorld _world = new();

    public void Dispose() => _world.Dispose();

    [Fact]
    public void He_enters_a_level_and_comes_home()
    {
        var hub = _world.Player.Transform.Position;
        _world.EnterLevel();
        Assert.IsType<StoryMission>(_world.Game.mission);
        Assert.True(Vector3.Distance(hub, _world.Player.Transform.Position) > 900);
        Assert.False(BasePrefabObject.Instance!.obj.IsActive);

        _world.GoHome();
        Assert.IsType<BaseMission>(_world.Game.mission);
        Assert.True(Vector3.Distance(hub, _world.Player.Transform.Position) < 1);
        Assert.True(BasePrefabObject.Instance!.obj.IsActive && FP_Controller.Instance!.canControl);
        Assert.Single(_world.Host.Scenes.Loaded);
    }
}
