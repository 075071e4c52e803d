using Engine.Audio.Mixing;
using Engine.Audio.Recipes;

namespace Engine.Audio.Playing;

/// <summary>All instances. The loudest are heard, the others only counted.</summary>
internal sealed class VoiceSet(SoundStore store, Random chance)
{
    private const float Silent = 0.0005f;

    private readonly List<Voice> _voices = [];
    private readonly Stack<Voice> _idle = [];
    private readonly List<Voice> _audible = [];
    private readonly Comparison<Voice> _loudestFirst = static (a, b) => b.Audibility.CompareTo(a.Audibility);

    /// <summary>The loops that are near enough to be heard.</summary>
    public IEnumerable<Recipe> FindLoops(Ear ear) => _voices.Where(voice => voice.IsLoop && voice.IsSounding && ear.Nearness(voice) > 0).Select(static voice => voice.Recipe);

    public Voice Take(Recipe recipe, SoundBus bus)
    {
        var voice = _idle.TryPop(out var idle) ? idle : new Voice(store, chance);
        voice.Take(recipe, bus);
        _voices.Add(voice);
        return voice;
    }

    public void Advance(float seconds)
    {
        for (var i = _voices.Count - 1; i >= 0; i--)
        {
            var voice = _voices[i];
            voice.Advance(seconds);
            if (!voice.IsReleased || voice.State != SoundState.Stopped)
                continue;
            voice.Forget();
            _voices.RemoveAt(i);
            _idle.Push(voice);
        }
    }

    /// <summary>Gives the loudest voices to the mixer.</summary>
    public void Sound(Mixer mixer, in Ear ear)
    {
        Rank(ear);
        var heard = 0;
        for (var i = 0; i < _audible.Count; i++)
        {
            var voice = _audible[i];
            if (heard < Mixer.MostVoices && !IsCrowded(i) && voice.Samples is { } samples)
            {
                voice.Sound(mixer, samples, ear.Hear(voice, ear.Nearness(voice)));
                heard++;
            }
            else
            {
                voice.Silence();
            }
        }
    }

    private void Rank(in Ear ear)
    {
        _audible.Clear();
        foreach (var voice in _voices)
        {
            var volume = voice.IsSounding ? voice.Volume * ear.Nearness(voice) : 0;
            if (volume < Silent)
            {
                voice.Silence();
                continue;
            }
            voice.Audibility = volume * (voice.Samples is { } samples ? 0.1f + voice.LevelIn(samples) : 1);
            _audible.Add(voice);
        }
        _audible.Sort(_loudestFirst);
    }

    /// <summary>Louder ones of the same sound are as many as the recipe allows.</summary>
    private bool IsCrowded(int index)
    {
        var recipe = _audible[index].Recipe;
        var louder = 0;
        for (var i = 0; i < index; i++)
            if (ReferenceEquals(_audible[i].Recipe, recipe) && ++louder >= recipe.Most)
                return true;
        return false;
    }
}
