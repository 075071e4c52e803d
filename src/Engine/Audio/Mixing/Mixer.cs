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
    private readonly float[] _alone = new float[Block * 2];
    private readonly Limiter _limiter = new();

    public Mixer()
    {
        for (var i = 0; i < _slots.Length; i++)
            _slots[i] = new MixerSlot();
    }

    /// <summary>Hears each sound by itself before it is lost in the others.</summary>
    public PartListener? Parts { get; set; }

    /// <summary>None if every slot is busy.</summary>
    public MixerSlot? Begin(object owner, string name, RenderedSound sound, double place, bool isSharp, bool isLoop, in Hearing hearing)
    {
        foreach (var slot in _slots)
        {
            if (slot.IsBusy)
                continue;
            slot.Begin(owner, name, sound, place, isSharp, isLoop, hearing);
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
            for (var s = 0; s < _slots.Length; s++)
                if (_slots[s].IsBusy)
                    Add(s, block);
            _limiter.Apply(block);
        }
    }

    private void Add(int index, Span<float> block)
    {
        var slot = _slots[index];
        if (Parts is null)
        {
            slot.MixInto(block);
            return;
        }
        var alone = _alone.AsSpan(0, block.Length);
        alone.Clear();
        slot.MixInto(alone);
        Parts(slot.Name, slot.Turn * _slots.Length + index, alone);
        for (var i = 0; i < block.Length; i++)
            block[i] += alone[i];
    }
}
