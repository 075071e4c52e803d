namespace Engine.Audio.Synthesis;

/// <summary>Chance that falls alike each time, so that a recipe always gives the same samples.</summary>
internal struct Dice(uint seed)
{
    private uint _state = seed * 2654435769 + 1;

    /// <summary>From -1 to 1.</summary>
    public float Next()
    {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return (int)_state * (1f / int.MaxValue);
    }
}
