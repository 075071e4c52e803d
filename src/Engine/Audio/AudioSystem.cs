using Engine.Audio.Mixing;
using Engine.Audio.Playing;
using Engine.Audio.Recipes;
using Engine.Content;
using Engine.Platform;
using Engine.Scenes;

namespace Engine.Audio;

/// <summary>Moves all sound instances on, frame by frame, and lets them be heard where there is a loudspeaker.</summary>
public sealed class AudioSystem : HostSystem
{
    private readonly SoundStore _store;
    private readonly VoiceSet _voices;
    private readonly Mixer _mixer = new();
    private readonly Loudspeaker? _loudspeaker;
    private SoundRecording? _recording;

    internal AudioSystem(HostOptions options, ContentStore content)
    {
        var isHeard = !options.IsHeadless && !options.IsOffscreen;
        _store = new SoundStore(options.DataFolder, isHeard);
        Chance = options.Seed is { } known ? new Random(known) : new Random();
        _voices = new VoiceSet(_store, Chance);
        Library = new SoundLibrary(content, _store);
        if (isHeard)
            _loudspeaker = new Loudspeaker(_mixer);
    }

    internal SoundLibrary Library { get; }

    internal Random Chance { get; }

    internal BusTree Buses { get; } = new();

    private bool IsHeard => _loudspeaker is { IsOpen: true } || _recording is not null;

    /// <summary>The names of all sounds but music that the player hears until somebody ends them.</summary>
    public IEnumerable<string> Loops => _voices.FindLoops(Ear.OfWorldCamera()).Where(static recipe => !recipe.IsMusic).Select(static recipe => recipe.Id);

    /// <summary>From now on every frame is also mixed into memory, with or without a loudspeaker.</summary>
    public SoundRecording Record()
    {
        _store.IsImmediate = true;
        return _recording = new SoundRecording(_mixer);
    }

    internal SoundInstance Create(SoundReference sound) =>
        Sounds.Find(sound) is { } recipe ? new SoundInstance(_voices.Take(recipe, Buses.Find(recipe.Bus))) : default;

    internal void PlayOnce(SoundReference sound, Vector3? position, GameObject? attachedTo)
    {
        if (Sounds.Find(sound) is not { } recipe)
            return;
        var voice = _voices.Take(recipe, Buses.Find(recipe.Bus));
        if (position is { } place)
            voice.Place(place);
        voice.AttachedTo = attachedTo;
        voice.IsSinglePass = true;
        voice.Start();
        voice.Release();
    }

    public override void ReadEvents() => _voices.Advance(Time.RealDelta);

    /// <summary>Places the sounds once everything stands where it is seen.</summary>
    public override void EndFrame()
    {
        _loudspeaker?.KeepOpen();
        if (!IsHeard)
            return;
        _voices.Sound(_mixer, Ear.OfWorldCamera());
        _recording?.Add(Time.RealDelta);
    }

    /// <summary>Silences what was paused: no later frame would do it.</summary>
    public override void SetPaused(bool paused)
    {
        if (IsHeard)
            _voices.Sound(_mixer, Ear.OfWorldCamera());
    }

    public override void Dispose()
    {
        _loudspeaker?.Dispose();
        _store.Dispose();
        base.Dispose();
    }
}
