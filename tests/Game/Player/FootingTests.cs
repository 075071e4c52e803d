using Engine.Content;
using Engine.Input;
using Engine.Physics;
using Engine.Rendering;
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

    /// <summary>The stone above hides where the one below ends, and on that edge he stood in the air.</summary>
    [Fact]
    public void Nobody_stands_on_the_seam_of_a_leaning_wall()
    {
        using var yard = new PlayerYard();
        var place = yard.Place;
        var lean = Turn.FromAngles(9, 0, 0);
        foreach (var middle in (float[])[-1, 1])
            new GameObject("stone") { Layer = GameLayers.Default }.Copy(place + new Vector3(0, 0.87f, 1.5f) + Vector3.Transform(new(0, middle, 0), lean), lean).AddComponent<BoxCollider>().Size = new(4, 2, 0.6f);
        yard.Device.Press(Key.W);
        yard.Run(0.5f);
        yard.Device.Press(Key.Space);
        yard.Run(0.1f);
        yard.Device.Release(Key.Space);
        yard.Run(1.5f);
        Assert.InRange(yard.Place.Y, place.Y - 0.2f, place.Y + 0.2f);
    }

    /// <summary>Too steep to stand on, they hold him up all the same: he hung there for ever, since nobody jumps in the air. Who presses himself against one of them is thrown to and fro.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_slipped_between_two_steep_rocks_can_jump_out(bool isPressing)
    {
        using var yard = new PlayerYard();
        var place = yard.Place;
        foreach (var side in (float[])[-1, 1])
            new GameObject("rock") { Layer = GameLayers.Default }.Copy(place + new Vector3(side * 1.1f, 0, 0), Turn.FromAngles(0, 0, side * 65)).AddComponent<BoxCollider>().Size = new(4, 1, 4);
        yard.Player.Transform.Position = place + new Vector3(0, 2, 0);
        yard.Player.Transform.Angles = new Vector3(0, 85, 0);
        if (isPressing)
            yard.Device.Press(Key.W);
        yard.Run(1.5f);
        var held = yard.Place.Y;
        Assert.InRange(held, place.Y + 0.3f, place.Y + 2);
        yard.Device.Press(Key.Space);
        yard.Run(0.3f);
        Assert.InRange(yard.Place.Y, held + 1, held + 2);
    }

    /// <summary>He jumped into a ring, stood up in its iron and never came out.</summary>
    [Fact]
    public void Who_has_crouched_below_something_low_stands_up_when_he_is_out()
    {
        using var yard = new PlayerYard();
        var place = yard.Place;
        new GameObject("beam") { Layer = GameLayers.Default }.Copy(place + new Vector3(0, 1, 2.5f), Quaternion.Identity).AddComponent<BoxCollider>().Size = new(4, 1, 2);
        var mover = yard.Player.GetComponent<Mover>()!;
        yard.Device.Press(Key.C);
        yard.Run(0.5f);
        yard.Device.Press(Key.W);
        yard.Run(1);
        yard.Device.Release(Key.C);
        yard.Run(0.3f);
        Assert.InRange(mover.Height, 1, 1.1f);
        yard.Run(2);
        Assert.Equal(2.1f, mover.Height, 0.01f);
        Assert.InRange(yard.Place.Z, place.Z + 4, 20);
    }

    /// <summary>What he looked at leapt by centimetres from one picture to the next: as he stopped, a moment after each kerb, and on what is just low enough to step on.</summary>
    [Theory]
    [InlineData(0, 1.5f)]
    [InlineData(0.12f, 1.5f)]
    [InlineData(0.4f, 5)]
    public void His_eyes_rise_and_sink_without_a_jerk(float step, float most)
    {
        using var yard = new PlayerYard();
        if (step > 0)
            new GameObject("kerb") { Layer = GameLayers.Default }.Copy(yard.Place + new Vector3(0, step / 2 - 1.06f, 7.05f), Quaternion.Identity).AddComponent<BoxCollider>().Size = new(3, step, 10);
        yard.Device.Press(Key.W);
        yard.Device.Press(Key.LeftShift);
        var (height, pace, jerk) = (Camera.Main!.DrawnPosition.Y, 0f, 0f);
        for (var frame = 0; frame < 90; frame++)
        {
            if (frame == 51)
                yard.Device.Release(Key.W);
            yard.Host.Frame(1f / 60);
            var way = Camera.Main.DrawnPosition.Y - height;
            jerk = Math.Max(jerk, Math.Abs(way - pace));
            (height, pace) = (height + way, way);
        }
        Assert.InRange(jerk * 100, 0, most);
    }
}
