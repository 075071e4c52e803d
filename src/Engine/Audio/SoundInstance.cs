using Engine.Audio.Playing;
using Engine.Scenes;

namespace Engine.Audio;

public enum SoundState
{
    Stopped,
    /// <summary>Started in this frame.</summary>
    Starting,
    Playing,
    /// <summary>A loop that has begun to repeat.</summary>
    Sustaining,
    /// <summary>Fading out.</summary>
    Stopping,
}

public enum SoundStop
{
    Fading,
    AtOnce,
}

/// <summary>One playable copy of a sound event. Every call on one that was never made or is released does nothing.</summary>
public readonly struct SoundInstance : IEquatable<SoundInstance>
{
    private readonly Voice? _voice;
    private readonly int _ticket;


    internal SoundInstance(Voice voice)
    {
        _voice = voice;
        _ticket = voice.Ticket;
    }

    public bool IsValid => Own is not null;

    public SoundState State => Own?.State ?? SoundState.Stopped;

    /// <summary>True in every state but stopped, also while paused.</summary>
    public bool IsPlaying => State != SoundState.Stopped;

    public bool IsPaused => Own is { IsPaused: true };

    /// <summary>The place in the sound in milliseconds.</summary>
    public int Position => Own?.Milliseconds ?? 0;

    private Voice? Own => _voice is not null && _voice.Ticket == _ticket ? _voice : null;

    /// <summary>Begins the sound; one that sounds already begins anew.</summary>
    public void Start() => Own?.Start();

    public void Stop(SoundStop how = SoundStop.Fading) => Own?.Stop(how);

    /// <summary>Lets a piece of music end on its next beat, if it has an ending. All else goes on.</summary>
    public void Close() => Own?.Close();

    public void SetPaused(bool paused)
    {
        if (Own is { } voice)
            voice.IsPaused = paused;
    }

    /// <summary>Gives the instance back. What sounds goes on to its end; a loop fades out.</summary>
    public void Release() => Own?.Release();

    /// <summary>Moves to a place in the sound; before the start, it begins there.</summary>
    public bool SetPosition(int milliseconds) => Own?.MoveTo(milliseconds) ?? false;

    /// <summary>Puts the sound at a point of the world; until then it has no place.</summary>
    public void Place(Vector3 position) => Own?.Place(position);

    public void Place(GameObject? at)
    {
        if (at.Exists())
            Place(at.Transform.Position);
    }

    /// <summary>Writes "volume" or "pitch", both 1 as authored. False for another name or a value that can't be.</summary>
    public bool SetParameter(string name, float value) => Own?.SetParameter(name, value) ?? false;

    public bool TryGetParameter(string name, out float value)
    {
        value = 0;
        return Own?.TryGetParameter(name, out value) ?? false;
    }

    public bool Equals(SoundInstance other) => ReferenceEquals(_voice, other._voice) && _ticket == other._ticket;

    public override bool Equals(object? obj) => obj is SoundInstance other && Equals(other);

    public override int GetHashCode() => HashCode.Combine(_voice, _ticket);

    public static bool operator ==(SoundInstance a, SoundInstance b) => a.Equals(b);

    public static bool operator !=(SoundInstance a, SoundInstance b) => !a.Equals(b);
}
