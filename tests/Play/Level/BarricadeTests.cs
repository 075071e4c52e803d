using Korvath;
using Piloting;

namespace Tests.Level;

public sealed class BarricadeTests : IDisposable
{
    private readonly GameWorld _world = new();

    public void Dispose() => _world.Dispose();

    /// <summary>By eyes and keys alone: run there, hold the key, hear the nails.</summary>
    [Fact]
    public void A_door_is_boarded_up_before_they_come()
    {
        _world.EnterLevel();
        var doorway = PlankPlace.all[0];
        _world.Player.Transform.Position = doorway.Transform.Position + doorway.Transform.Forward * 4 + Vector3.UnitY * 1.1f;
        var pilot = new Pilot(_world.Device, PilotSkill.Fair) { BoardsUpDoors = true };
        for (var frame = 0; frame < 8 * 60 && !_world.Game.mission!.isWaveActive; frame++)
        {
            pilot.Act();
            _world.Run(1 / 60f);
        }
        Assert.True(PlankPlace.all.Exists(place => place.hasPlank));
    }
}
