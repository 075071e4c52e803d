using System.Numerics;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Fights;

/// <summary>Where he stood while they came, and from where they came. A good place drives him on, and has no door that one could watch alone.</summary>
internal sealed class Whereabouts
{
    /// <summary>From there a level's file counts.</summary>
    public static readonly Vector3 LevelsBegin = Vector3.UnitX * 1000;

    private const float Circle = 5;

    /// <summary>Points so near to each other are one hole.</summary>
    private const float Doorway = 4;

    /// <summary>Smaller waves come from one place or two by chance.</summary>
    private const int Crowd = 9;

    private readonly List<Vector3> _steps = [];
    private readonly HashSet<Unit> _placed = [];
    private readonly Dictionary<Vector3, int> _arrivals = [];
    private int _frames;

    /// <summary>The share of his time that he spent in his favourite circle, and its middle.</summary>
    public Haunt Favourite => _steps
        .Select(middle => new Haunt(_steps.Count(step => Vector3.Distance(step, middle) < Circle) / (float)_steps.Count, middle))
        .DefaultIfEmpty().MaxBy(static haunt => haunt.Share);

    /// <summary>The hole that gave most of a wave.</summary>
    public Haunt Busiest { get; private set; }

    /// <summary>Once a frame of a wave.</summary>
    public void Note()
    {
        if (_frames++ % (Host.Current.FrameRate / 2) == 0)
            _steps.Add(FP_Controller.Instance!.Transform.Position - LevelsBegin);
        foreach (var unit in SpawnManager.Instance!.waveActive.GetUniList())
            if (_placed.Add(unit))
                Count(unit.Transform.Position - LevelsBegin);
    }

    public void EndWave()
    {
        var all = _arrivals.Values.Sum();
        if (all >= Crowd && _arrivals.MaxBy(static hole => hole.Value) is var most && most.Value / (float)all is var share && share > Busiest.Share)
            Busiest = new Haunt(share, most.Key);
        _arrivals.Clear();
        _placed.Clear();
    }

    private void Count(Vector3 place)
    {
        var hole = _arrivals.Keys.FirstOrDefault(known => Vector3.Distance(known, place) < Doorway, place);
        _arrivals[hole] = _arrivals.GetValueOrDefault(hole) + 1;
    }

    /// <summary>A place, as the level's file counts it, and how much of all it had.</summary>
    internal readonly record struct Haunt(float Share, float X, float Y, float Z)
    {
        public Haunt(float share, Vector3 at) : this(share, at.X, at.Y, at.Z)
        {
        }
    }
}
