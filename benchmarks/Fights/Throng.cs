using Korvath;
using Piloting;

namespace Benchmarks.Fights;

/// <summary>How many stood there during the waves, and how many of them he had before his eyes. A fight is a crowd only if both are many.</summary>
internal sealed class Throng(Pilot pilot)
{
    private const int Crowd = 4;

    private int _frames;
    private int _standing;
    private int _seen;
    private int _crowded;

    /// <summary>The mean of a wave.</summary>
    public float Standing => _standing / (float)Math.Max(1, _frames);

    public float InView => _seen / (float)Math.Max(1, _frames);

    /// <summary>The share of all waves in which four or more were in view.</summary>
    public float Crowded => _crowded / (float)Math.Max(1, _frames);

    /// <summary>Most of them at once.</summary>
    public int Most { get; private set; }

    /// <summary>Once a frame of a wave.</summary>
    public void Note()
    {
        _frames++;
        var standing = Unit.all.Count(static unit => unit.unitState.active && unit.Alive);
        var seen = pilot.InView.Count();
        _standing += standing;
        _seen += seen;
        _crowded += seen >= Crowd ? 1 : 0;
        Most = Math.Max(Most, standing);
    }
}
