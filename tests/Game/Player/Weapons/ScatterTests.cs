using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Tests.Player.Weapons;

public sealed class ScatterTests : IDisposable
{
    private readonly Host _host = TestHost.Start();
    private readonly Scatter _scatter = new(new WeaponItemData { accuracyNorm = 0.8f, accuracyAimed = 0.95f, accuracyMin = 0.5f, maxAngle = 10 });

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(false, 0, 0.8f)]
    [InlineData(true, 0, 0.95f)]
    [InlineData(false, 2, 0.6f)]
    [InlineData(false, 60, 0.5f)]
    [InlineData(true, 60, 0.6f)]
    public void A_steady_hand_aims_and_lets_go_in_time(bool isAiming, float held, float accuracy) =>
        Assert.Equal(accuracy, _scatter.GetAccuracy(isAiming, held), 0.001f);

    [Fact]
    public void Shots_spread_as_far_as_accuracy_lets_them_and_shaking_hands_miss_with_the_best_gun()
    {
        Assert.Equal(0, Widest(1), 0.01f);
        Assert.InRange(Widest(0.5f), 3, 5 * MathF.Sqrt(3));
        var farthest = 0f;
        for (var frame = 0; frame < 600; frame++) // at times they happen to be steady
        {
            _host.Frame();
            _scatter.Shake(0.2f);
            farthest = Math.Max(farthest, Widest(1));
        }
        Assert.InRange(farthest, 0.5f, 20);
    }

    /// <summary>In degrees.</summary>
    private float Widest(float accuracy) => Enumerable.Range(0, 200)
        .Max(_ => Turn.Between(Vector3.UnitZ, _scatter.Apply(new Ray(Vector3.Zero, Vector3.UnitZ), accuracy).Direction));
}
