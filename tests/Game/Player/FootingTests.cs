using Engine.Content;
using Engine.Input;
using Engine.Physics;
using Engine.Scenes;
using Korvath;

namespace Tests.Player;

public sealed class FootingTests
{
    /// <summary>From behind, into its flank and over a corner, also from the kerb beside it.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0, 0.12f)]
    [InlineData(90, 0)]
    [InlineData(200, 0.12f)]
    [InlineData(330, 0)]
    public void Nobody_walks_up_onto_a_car(float angle, float kerb)
    {
        using var yard = new PlayerYard();
        var start = yard.Place;
        Resources.Prefab("props/car")!.Copy(new Vector3(start.X, start.Y - 1.06f - kerb, start.Z + 3.6f), Turn.FromAngles(0, angle, 0));
        yard.Run(0.1f);
        yard.Device.Press(Key.W);
        for (var i = 0; i < 20; i++)
        {
            yard.Run(0.1f);
            Assert.InRange(yard.Place.Y, start.Y - 0.2f, start.Y + 0.4f); // low crates lie about
        }
    }

    /// <summary>Too steep to stand on, they hold him up all the same: he hung there for ever, since nobody jumps in the air.</summary>
    [Fact]
    public void Who_has_slipped_between_two_steep_rocks_can_jump_out()
    {
        using var yard = new PlayerYard();
        var place = yard.Place;
        foreach (var side in (float[])[-1, 1])
            new GameObject("rock") { Layer = GameLayers.Default }.Copy(place + new Vector3(side * 1.1f, 0, 0), Turn.FromAngles(0, 0, side * 65)).AddComponent<BoxCollider>().Size = new(4, 1, 4);
        yard.Player.Transform.Position = place + new Vector3(0, 2, 0);
        yard.Run(1.5f);
        var held = yard.Place.Y;
        Assert.InRange(held, place.Y + 0.3f, place.Y + 2);
        yard.Device.Press(Key.Space);
        yard.Run(0.3f);
        Assert.InRange(yard.Place.Y, held + 1, held + 2);
    }
}
