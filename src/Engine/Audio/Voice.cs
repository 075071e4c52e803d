using Engine.Scenes;

namespace Engine.Audio;

/// <summary>The life of one instance, counted by the engine's own clock; what is heard only follows it.</summary>
internal sealed class Voice
{
    private double _place;
    private float _fadeLeft;
    private float _volume = 1;
    private float _pitch = 1;

    /// <summary>Changes whenever the voice is given back, so that old handles no longer reach it.</summary>
    public int Ticket { get; private set; }

    public Recipe Recipe { get; private set; } = null!;

    public SoundBus Bus { get; private set; } = null!;

    public SoundState State { get; private set; }

    public bool IsPaused { get; set; }

    public bool IsReleased { get; private set; }

    /// <summary>None for a sound without a place.</summary>
    public Vector3? Position { get; private set; }

    public GameObject? AttachedTo { get; set; }

    /// <summary>A loop that sounds for one pass only.</summary>
    public bool IsSinglePass { get; set; }

    public int Milliseconds => (int)(_place * 1000);

    public void Take(Recipe recipe, SoundBus bus)
    {
        (Recipe, Bus) = (recipe, bus);
        (State, _place, _volume, _pitch) = (SoundState.Stopped, 0, 1, 1);
        (IsPaused, IsReleased, IsSinglePass, Position, AttachedTo) = (false, false, false, null, null);
    }

    public void Start()
    {
        if (State != SoundState.Stopped)
            _place = 0;
        State = SoundState.Starting;
    }

    public void Stop(SoundStop how)
    {
        if (State is SoundState.Stopped or SoundState.Stopping && how == SoundStop.Fading)
            return;
        State = how == SoundStop.AtOnce ? SoundState.Stopped : SoundState.Stopping;
        _fadeLeft = Recipe.Fade;
        if (how == SoundStop.AtOnce)
            _place = 0;
    }

    public void Release()
    {
        Ticket++;
        IsReleased = true;
        if (Recipe.IsLoop && !IsSinglePass)
            Stop(SoundStop.Fading);
    }

    public bool MoveTo(int milliseconds)
    {
        if (milliseconds < 0 || milliseconds > Recipe.Milliseconds)
            return false;
        _place = milliseconds / 1000.0;
        return true;
    }

    public void Place(Vector3 position) => Position = position;

    public bool SetParameter(string name, float value)
    {
        if (!float.IsFinite(value) || value < 0)
            return false;
        switch (name)
        {
            case "volume":
                _volume = value;
                return true;
            case "pitch":
                _pitch = value;
                return true;
            default:
                return false;
        }
    }

    public bool TryGetParameter(string name, out float value)
    {
        value = name switch { "volume" => _volume, "pitch" => _pitch, _ => float.NaN };
        return float.IsFinite(value);
    }

    public void Advance(float seconds)
    {
        if (AttachedTo.Exists())
            Position = AttachedTo.Transform.Position;
        if (State == SoundState.Stopped || IsPaused || Bus.IsHeld)
            return;
        if (State == SoundState.Starting)
            State = SoundState.Playing;
        if (State == SoundState.Stopping && (_fadeLeft -= seconds) <= 0)
        {
            Stop(SoundStop.AtOnce);
            return;
        }

        _place += seconds * _pitch;
        if (_place < Recipe.Length)
            return;
        if (!Recipe.IsLoop || IsSinglePass || Recipe.Length <= 0)
        {
            Stop(SoundStop.AtOnce);
            return;
        }
        _place %= Recipe.Length;
        if (State == SoundState.Playing)
            State = SoundState.Sustaining;
    }
}
