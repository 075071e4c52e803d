using Engine.Audio.Mixing;

namespace Engine.Audio;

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

    internal void Add(float seconds)
    {
        _left += seconds * Rate;
        var ears = new float[(int)_left * 2];
        _left -= (int)_left;
        _mixer.Mix(ears);
        _samples.AddRange(ears);
    }
}
