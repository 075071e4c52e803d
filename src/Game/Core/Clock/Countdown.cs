namespace Korvath;

/// <summary>Something that happens once, some seconds of game time after it was ordered.</summary>
public struct Countdown
{
    private float _left;

    public bool IsRunning { get; private set; }

    /// <summary>A second start begins anew.</summary>
    public void Start(float seconds) => (_left, IsRunning) = (seconds, true);

    public void Stop() => IsRunning = false;

    /// <summary>Ask once a frame: true in the one in which the time is up.</summary>
    public bool IsDue()
    {
        if (!IsRunning)
            return false;
        _left -= Time.Delta;
        IsRunning = _left > 0;
        return !IsRunning;
    }
}
