using Engine.Animation;

namespace Engine.Platform.Launch;

/// <summary>Measures the pace that a walking clip is made for.</summary>
internal static class Stride
{
    private const float Step = 1 / 60f;
    private const float OnGround = 0.02f;

    /// <summary>Where a foot touches the ground, seen from its joint.</summary>
    private static readonly Vector3 Ball = new(0, -0.07f, 0.11f);

    /// <summary>The speed in m/s at which the standing foot stays where it is; none for what has no feet.</summary>
    public static float? Measure(ClipPlayer player, Clip clip)
    {
        player.Clip = clip;
        if (!clip.IsLooping || player.Transform.FindBelow("foot.r") is not { } right || player.Transform.FindBelow("foot.l") is not { } left)
            return null;
        var moments = new List<(float Height, float Speed)>();
        for (var time = 0f; time + Step < player.Length; time += Step)
        {
            player.Time = time;
            var foot = right.Point(Ball).Y < left.Point(Ball).Y ? right : left;
            var before = player.Transform.InversePoint(foot.Point(Ball));
            player.Time = time + Step;
            moments.Add((before.Y, (before - player.Transform.InversePoint(foot.Point(Ball))).Z / Step));
        }
        player.Clip = null; // it stands as authored again
        var ground = moments.Min(moment => moment.Height);
        var speeds = moments.Where(moment => moment.Height < ground + OnGround).Select(moment => moment.Speed).Order().ToList();
        return speeds[speeds.Count / 2];
    }
}
