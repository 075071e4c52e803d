using Engine.Scenes;
using Korvath;

namespace Tests.Core;

public class TextAndNumberTests
{
    [Theory]
    [InlineData(0, "00:00:00")]
    [InlineData(3725, "01:02:05")]
    [InlineData(90061, "01:01:01:01")]
    [InlineData(-5, "00:00:-05")]
    public void Durations_read_as_a_clock(int seconds, string text) => Assert.Equal(text, AppUtilities.GetTimeDigital(seconds));

    [Theory]
    [InlineData(0, "0")]
    [InlineData(999, "999")]
    [InlineData(1234567, "1,234,567")]
    [InlineData(-1500, "-1,500")]
    public void Money_is_grouped(int amount, string text) => Assert.Equal(text, AppUtilities.FormatMoneyToString(amount));

    [Fact]
    public void Stored_dates_keep_their_typographic_quotes() =>
        Assert.Equal("2024’-‘05’-‘17’T’13’:’45’:’10", AppUtilities.ConvertDateToString(new DateTime(2024, 5, 17, 13, 45, 10)));

    [Fact]
    public void A_point_turns_like_an_object()
    {
        var turned = Vector3.Transform(Vector3.UnitZ, Turn.FromAngles(0, 90, 0));
        Assert.True(Vector3.Distance(Vector3.UnitX, turned) < 1e-5f);
        Assert.True(Vector3.Distance(turned, AppUtilities.RotatePoint(Vector3.UnitZ, Vector3.Zero, 90)) < 1e-5f);
    }

    [Theory]
    [InlineData(350, -30, 30, -10)]
    [InlineData(-300, 10, 80, 60)]
    [InlineData(100, -30, 30, 30)]
    public void Angles_are_held_between_bounds(float angle, float min, float max, float expected) =>
        Assert.Equal(expected, AppUtilities.ClampAngle2(angle, min, max), 3);

    [Fact]
    public void A_flight_ends_below_its_start_by_the_given_height()
    {
        var path = AppUtilities.TrajectoryPredictedPath(Vector3.Zero, new Vector3(0, 5, 5), new Vector3(0, -10, 0), 2, 10);
        Assert.Equal(-2, path[^1].Y, 3);
        Assert.True(path[^1].Z > 5 && MathF.Abs(path[^1].X) < 1e-3f);
    }

    [Fact]
    public void Weights_are_kept_over_many_draws_and_impossible_ones_choose_the_first()
    {
        var random = new Random(1);
        Assert.InRange(Enumerable.Range(0, 1000).Count(_ => AppUtilities.GetRandomIndex(random, [70, 30]) == 1), 250, 350);
        Assert.Equal(0, AppUtilities.GetRandomIndex(new Random(1), []));
        Assert.Equal(0, AppUtilities.GetRandomIndex(new Random(1), [0, 0]));
        Assert.Equal(1, AppUtilities.GetRandomIndex(new Random(1), [0, 5]));
    }
}
