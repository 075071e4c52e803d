namespace Engine.Scenes;

/// <summary>The clocks of the frame.</summary>
public static class Time
{
    /// <summary>Length of a fixed step in seconds of game time.</summary>
    public const float FixedStep = 0.02f;

    /// <summary>Length in seconds of the frame that is meant wherever something is told for each frame.</summary>
    public const float UsualFrame = 1f / 60;

    private const float LongestFrame = 0.1f;

    /// <summary>Game time of this frame, scaled and cut to 0.1 s; inside a fixed step, the step's length.</summary>
    public static float Delta { get; internal set; }

    /// <summary>Real time since the last frame, neither scaled nor cut.</summary>
    public static float RealDelta { get; private set; }

    /// <summary>Game time since the start.</summary>
    public static double Now { get; private set; }

    public static double RealNow { get; private set; }

    public static int Frame { get; private set; }

    /// <summary>1 is normal, next to nothing a pause. Outlives scenes.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>How far the picture stands between the last two fixed steps, 0 to 1.</summary>
    public static float StepFraction { get; internal set; }

    /// <summary>The share of its way that something comes in this frame if it follows its goal at a speed: from 60 on all of it.</summary>
    public static float Share(float speed) => ShareBySixtieths(Math.Clamp(speed * UsualFrame, 0, 1));

    /// <summary>The same for something that comes nearer by a share of its way in each sixtieth of a second: it is as near after a second of many frames as of few.</summary>
    public static float ShareBySixtieths(float share) => 1 - MathF.Pow(1 - share, Delta / UsualFrame);

    internal static void Reset()
    {
        Delta = RealDelta = StepFraction = 0;
        Now = RealNow = 0;
        Frame = 0;
        Scale = 1;
    }

    /// <summary>Real time that passed without frames, while the program was paused.</summary>
    internal static void Skip(double real) => RealNow += Math.Max(0, real);

    internal static void Advance(float real)
    {
        Frame++;
        RealDelta = real;
        RealNow += real;
        Delta = Math.Min(real, LongestFrame) * Scale;
        Now += Delta;
    }
}
