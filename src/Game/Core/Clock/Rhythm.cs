namespace Korvath;

/// <summary>Something that may happen every so many seconds of game time, and does as often at every frame rate.</summary>
public struct Rhythm
{
    /// <summary>Fights are tuned at so many frames a second: each pause lasts whole ones of them.</summary>
    private const float TunedRate = 60;

    /// <summary>Seconds by which it may come early, or it would be a frame late at times, and its pauses would waver.</summary>
    private const float Haste = 0.002f;

    private double _next;

    public readonly bool IsDue => Time.Now >= _next - Haste;

    /// <summary>It happens now. The pause until it may again begins when it was due, if that was in this frame.</summary>
    public void Pause(float seconds)
    {
        var hasBecomeDue = IsDue && _next > Time.Now - Time.Delta;
        _next = (hasBecomeDue ? _next : Time.Now) + MathF.Ceiling(seconds * TunedRate) / TunedRate;
    }
}
