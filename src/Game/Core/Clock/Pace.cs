namespace Korvath;

/// <summary>Lets something happen every so many seconds of game time instead of in every frame, the first time at once.
/// Each pause begins and ends with a frame, so it happens less often where frames are long: what decides a fight has a <see cref="Rhythm"/>.</summary>
public struct Pace
{
    private float _left;

    /// <summary>Ask once a frame.</summary>
    public bool IsDue(float seconds)
    {
        _left -= Time.Delta;
        if (_left >= 0)
            return false;
        _left = seconds;
        return true;
    }
}
