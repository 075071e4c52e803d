using Engine.Audio.Mixing;

namespace Engine.Audio;

/// <summary>Hears what one sound adds to the mix.</summary>
/// <param name="sound">Its name.</param>
/// <param name="start">Another number for each time that it is played.</param>
/// <param name="ears">On the scale of 16 bits, left and right by turns.</param>
public delegate void PartListener(string sound, int start, ReadOnlySpan<float> ears);

/// <summary>What a loudspeaker would have played, frame by frame.</summary>
public sealed class SoundRecording
{
    private readonly Mixer _mixer;
    private readonly List<float> _samples = [];
    private double _left;

    internal SoundRecording(Mixer mixer) => _mixer = mixer;

    /// <summary>Samples a second for each ear.</summary>
    public static int Rate => Synthesis.Samples.Rate;

    /// <summary>From -1 to 1, left and right by turns.</summary>
    public IReadOnlyList<float> Samples => _samples;

    /// <summary>From now on somebody hears each sound by itself, too.</summary>
    public void ListenToParts(PartListener listener) => _mixer.Parts = listener;

    internal void Add(float seconds)
    {
        _left += seconds * Rate;
        var ears = new float[(int)_left * 2];
        _left -= (int)_left;
        _mixer.Mix(ears);
        _samples.AddRange(ears);
    }
}
