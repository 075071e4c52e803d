namespace Korvath;

/// <summary>Where a walker is in his stride, and how deep a landing has pressed him.</summary>
internal record struct Gait(float Cycle, float Fade, float Speed, float Spring)
{
    public static Gait Between(in Gait from, in Gait to, float share) => new(
        float.Lerp(from.Cycle, to.Cycle, share),
        float.Lerp(from.Fade, to.Fade, share),
        float.Lerp(from.Speed, to.Speed, share),
        float.Lerp(from.Spring, to.Spring, share));
}
