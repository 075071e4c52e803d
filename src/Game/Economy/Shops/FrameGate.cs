namespace Korvath;

/// <summary>Lets one press a frame through, where a key and a click may meet: what can be bought again and again is bought once then.</summary>
internal struct FrameGate
{
    private int _lastFrame;

    public bool Pass()
    {
        if (_lastFrame == Time.Frame)
            return false;
        _lastFrame = Time.Frame;
        return true;
    }
}
