using Engine.Audio.Mixing;
using Engine.Audio.Recipes;
using Engine.Audio.Synthesis;
using Engine.Platform;
using Engine.Scenes;

namespace Engine.Audio.Playing;

/// <summary>The life of one instance, counted by the engine's own clock; what is heard only follows it.</summary>
internal sealed class Voice(SoundStore store, Random chance)
{
    private const float TooLate = 0.05f;  // seconds of an end that aren't worth a start
    private const float JustBegun = 0.2f; // seconds: samples that come no later than this still begin with the first one

    private double _place;
    private double _begunAt;
    private double _endsAt;
    private double _delay; // seconds by which it is heard behind its clock, because its samples came late
    private bool _isPlaced;
    private bool _isUnheard;
    private float _fadeLeft;
    private float _volume;
    private float _pitch;
    private float _chanceVolume;
    private float _chancePitch;
    private Take _take = null!;
    private RenderedSound? _samples;
    private MixerSlot? _slot;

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

    public int Milliseconds => (int)Math.Round(_place * 1000);

    /// <summary>How loud it is at its place in the sound; set by whoever ranks the voices.</summary>
    public float Audibility { get; set; }

    public bool IsSounding => State != SoundState.Stopped && !IsPaused && !Bus.IsHeld;

    /// <summary>All volumes but that of the distance.</summary>
    public float Volume => _volume * _chanceVolume * Bus.TotalVolume * (State == SoundState.Stopping ? Math.Clamp(_fadeLeft / Recipe.Fade, 0, 1) : 1);

    public float Rate => _pitch * _chancePitch;

    public bool IsLoop => Recipe.IsLoop && !IsSinglePass && !IsEnding;

    private bool IsEnding => Recipe.Piece?.Ending is { } ending && _take == ending;

    private bool HasSlot => _slot is { IsBusy: true } slot && ReferenceEquals(slot.Owner, this);

    public void Take(Recipe recipe, SoundBus bus)
    {
        (Recipe, Bus, _take, _samples, _slot) = (recipe, bus, recipe.Takes[0], null, null);
        (State, _place, _isPlaced, _volume, _pitch, _chanceVolume, _chancePitch) = (SoundState.Stopped, 0, false, 1, 1, 1, 1);
        (IsPaused, IsReleased, IsSinglePass, Position, AttachedTo) = (false, false, false, null, null);
    }

    public void Start()
    {
        Silence();
        if (!_isPlaced)
            _place = Recipe.Piece?.NextBeginning() ?? 0;
        (_begunAt, _endsAt, _delay) = (_place, double.PositiveInfinity, 0);
        _isUnheard = !_isPlaced;
        _isPlaced = false;
        (_take, _samples) = (store.Choose(Recipe, chance), null);
        _chancePitch = 1 + Recipe.VaryPitch * (chance.NextSingle() * 2 - 1);
        _chanceVolume = 1 + Recipe.VaryVolume * (chance.NextSingle() * 2 - 1);
        State = SoundState.Starting;
    }

    /// <summary>A piece of music is over with the next beat that is heard, if it has an ending.</summary>
    public void Close()
    {
        if (Recipe.Piece is { Ending: not null } piece && !IsEnding)
            _endsAt = piece.BeatAfter(_place - _delay) + _delay;
    }

    public void Stop(SoundStop how)
    {
        if (State == SoundState.Stopped)
            return;
        if (how == SoundStop.Fading && Recipe.Fade > 0)
        {
            if (State != SoundState.Stopping)
                _fadeLeft = Recipe.Fade;
            State = SoundState.Stopping;
            return;
        }
        State = SoundState.Stopped;
        _place = 0;
    }

    public void Release()
    {
        Ticket++;
        IsReleased = true;
        if (IsLoop)
            Stop(SoundStop.Fading);
    }

    public bool MoveTo(int milliseconds)
    {
        if (milliseconds < 0 || milliseconds > Recipe.Milliseconds)
            return false;
        Silence();
        _place = milliseconds / 1000.0;
        _isPlaced = State == SoundState.Stopped;
        return true;
    }

    public void Place(Vector3 position) => Position = position;

    public bool SetParameter(string name, float value)
    {
        if (name is not ("volume" or "pitch"))
            return false;
        if (!float.IsFinite(value) || value < 0)
        {
            Log.Once(LogLevel.Warning, $"The sound {Recipe.Id} can't take {value} as its {name}.");
            return false;
        }
        if (name == "volume")
            _volume = value;
        else
            _pitch = value;
        return true;
    }

    public bool TryGetParameter(string name, out float value)
    {
        value = name switch { "volume" => _volume, "pitch" => _pitch, _ => 0 };
        return name is "volume" or "pitch";
    }

    public void Advance(float seconds)
    {
        if (AttachedTo.Exists())
            Position = AttachedTo.Transform.Position;
        if (!IsSounding)
            return;
        if (State == SoundState.Starting)
            State = SoundState.Playing;
        if (State == SoundState.Stopping && (_fadeLeft -= seconds) <= 0)
        {
            Stop(SoundStop.AtOnce);
            return;
        }

        _place += seconds * Rate;
        if (_place + seconds * Rate / 2 >= _endsAt) // the frame that is nearest to the beat
            End();
        if (_place < _take.Length)
            return;
        if (!IsLoop)
        {
            Stop(SoundStop.AtOnce);
            return;
        }
        _place %= _take.Length;
        _endsAt -= _take.Length;
        if (State == SoundState.Playing)
            State = SoundState.Sustaining;
    }

    /// <summary>The samples it plays now; none while they are still being made.</summary>
    public RenderedSound? Samples => _samples ??= store.Get(_take);

    public float LevelIn(RenderedSound samples) => samples.LevelAt(Synthesis.Samples.In((float)_place));

    /// <summary>Tells the mixer what is heard of the sound now.</summary>
    public void Sound(Mixer mixer, RenderedSound samples, in Hearing hearing)
    {
        if (HasSlot)
        {
            _slot!.Target = hearing;
            return;
        }
        var isOnTime = _isUnheard && _place - _begunAt < JustBegun;
        var place = isOnTime ? _begunAt : _place;
        if (!IsLoop && _take.Length - place < TooLate && place > 0)
            return;
        if (Recipe.Piece?.Ending is { } ending && !IsEnding)
            store.Get(ending); // rendered by the time it is due
        _slot = mixer.Begin(this, Recipe.Id, samples, place * Synthesis.Samples.Rate, isOnTime, IsLoop, hearing);
        (_delay, _isUnheard) = (_place - place, false);
    }

    private void End()
    {
        Silence();
        store.Release(_take);
        (_take, _samples) = (Recipe.Piece!.Ending!, null);
        (_place, _begunAt, _endsAt, _isUnheard) = (0, 0, double.PositiveInfinity, true);
    }

    /// <summary>The mixer lets go of the sound; its time goes on.</summary>
    public void Silence()
    {
        if (HasSlot)
            _slot!.End();
        _slot = null;
    }

    /// <summary>Back to the idle ones.</summary>
    public void Forget()
    {
        Silence();
        _samples = null;
        store.Release(_take);
        AttachedTo = null;
    }
}
