using Engine.Audio.Synthesis;

namespace Engine.Audio.Mixing;

/// <summary>Adds all that is heard into one stream for two ears.</summary>
internal sealed class Mixer
{
    /// <summary>How many sounds are heard at the same time.</summary>
    public const int MostVoices = 32;

    private const int FadingOut = 16; // what was just replaced still needs a slot for a moment
    private const int Block = 256;    // frames after which volumes and places are taken over

    private readonly MixerSlot[] _slots = new MixerSlot[MostVoices + FadingOut];
    private readonly Limiter _limiter = new();

    public Mixer()
    {
        for (var i = 0; i < _slots.Length; i++)
            _slots[i] = new MixerSlot();
    }

    /// <summary>None if every slot is busy.</summary>
    public MixerSlot? Begin(object owner, RenderedSound sound, double place, bool isLoop, in Hearing hearing)
    {
        foreach (var slot in _slots)
        {
            if (slot.IsBusy)
                continue;
            slot.Begin(owner, sound, place, isLoop, hearing);
            return slot;
        }
        return null;
    }

    /// <summary>Fills the span with the next frames, left and right by turns.</summary>
    public void Mix(Span<float> ears)
    {
        for (var i = 0; i < ears.Length; i += Block * 2)
        {
            var block = ears[i..Math.Min(i + Block * 2, ears.Length)];
            block.Clear();
            foreach (var slot in _slots)
                if (slot.IsBusy)
                    slot.MixInto(block);
            _limiter.Apply(block);
        }
    }
}
