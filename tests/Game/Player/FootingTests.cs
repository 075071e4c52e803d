using Engine.Content;
using Engine.Input;
using Engine.Scenes;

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
}
