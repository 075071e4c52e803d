using Engine.Input;
using Engine.Scenes;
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

    /// <summary>He pressed it a moment before the hammer showed, and nothing came for as long as he held it.</summary>
    [Theory]
    [InlineData(Key.F)]
    [InlineData(Key.PadRightShoulder)]
    public void Who_comes_with_the_key_held_already_boards_up_the_door(Key key)
    {
        _world.EnterLevel(6);
        var doorway = PlankPlace.all[0];
        _world.Device.Press(key);
        _world.Run(0.1f);
        _world.Player.Transform.Place(doorway.Transform.Point(new Vector3(0, 1.1f, 1.5f)), doorway.Transform.Rotation * Turn.FromAngles(0, 180, 0));
        _world.Run(1);
        Assert.True(doorway.IsBarred);
    }

    /// <summary>Players fled into a shed, saw no hammer there and took it for a fault.</summary>
    [Fact]
    public void Whoever_would_shut_himself_in_reads_that_it_takes_the_other_side()
    {
        _world.EnterLevel(6);
        var doorway = PlankPlace.all[0];
        var button = (NailButtonView)GameGUIManager.Instance!.nailButton.view;
        foreach (var (distance, turn, isRefused) in (ReadOnlySpan<(float, float, bool)>)[(-1.5f, 0, true), (1.5f, 180, false)])
        {
            _world.Player.Transform.Place(doorway.Transform.Point(new Vector3(0, 1.1f, distance)), doorway.Transform.Rotation * Turn.FromAngles(0, turn, 0));
            _world.Run(0.8f);
            _world.Device.Press(Key.F);
            _world.Run(0.8f);
            _world.Device.Release(Key.F);
            Assert.Equal((true, isRefused, !isRefused), (button.isShowingNow, button.refusal.IsActive, doorway.hasPlank));
        }
    }
}
