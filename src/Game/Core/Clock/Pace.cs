namespace Korvath;

/// <summary>Lets something happen every so many seconds of game time instead of in every frame, the first time at once.
/// Its pauses end with a frame: where a slow machine would come to less harm or help by that, take a <see cref="Rhythm"/>.</summary>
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
