using Engine.Platform;
using Engine.Scenes;

namespace Engine.Audio;

/// <summary>Moves all sound instances on, frame by frame.</summary>
public sealed class AudioSystem : HostSystem
{
    private readonly List<Voice> _voices = [];
    private readonly Stack<Voice> _idle = [];

    internal AudioSystem(HostOptions options) => Library = new SoundLibrary(options.ContentRoots);

    internal SoundLibrary Library { get; }

    internal BusTree Buses { get; } = new();

    internal SoundInstance Create(SoundReference sound) =>
        Sounds.Find(sound) is { } recipe ? new SoundInstance(Take(recipe)) : default;

    internal void PlayOnce(SoundReference sound, Vector3? position, GameObject? attachedTo)
    {
        if (Sounds.Find(sound) is not { } recipe)
            return;
        var voice = Take(recipe);
        if (position is { } place)
            voice.Place(place);
        voice.AttachedTo = attachedTo;
        voice.IsSinglePass = true;
        voice.Start();
        voice.Release();
    }

    public override void ReadEvents()
    {
        for (var i = _voices.Count - 1; i >= 0; i--)
        {
            var voice = _voices[i];
            voice.Advance(Time.RealDelta);
            if (!voice.IsReleased || voice.State != SoundState.Stopped)
                continue;
            _voices.RemoveAt(i);
            _idle.Push(voice);
        }
    }

    private Voice Take(Recipe recipe)
    {
        var voice = _idle.TryPop(out var idle) ? idle : new Voice();
        voice.Take(recipe, Buses.Find(recipe.Bus));
        _voices.Add(voice);
        return voice;
    }
}
