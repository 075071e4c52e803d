using System.Runtime.InteropServices;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>A corner of a flat piece in the world. The place is that in its texture, from the lower left.</summary>
[StructLayout(LayoutKind.Sequential)]
internal record struct QuadCorner(Vector3 Position, Vector2 Place, Vector4 Colour);

/// <summary>How closely one looks at a flat piece.</summary>
internal enum QuadKind
{
    /// <summary>A sign or a line.</summary>
    Lasting,

    /// <summary>Nobody sees its single pixels.</summary>
    Fleeting,

    /// <summary>Fleeting, and so large that one would see the line in which it cuts the ground: it thins out there.</summary>
    Cloud,
}

/// <summary>Sprites, particles, lines and trails of one view: all that share a picture and a way to blend are one call.</summary>
internal sealed class QuadBatches
{
    private readonly Dictionary<(Texture? Picture, bool Adds, QuadKind Kind), QuadBatch> _known = [];

    private double _nextCleaning = CardStore.KeptSeconds;

    public List<QuadBatch> Used { get; } = [];

    public void Begin()
    {
        Used.Clear();
        if (Time.RealNow < _nextCleaning)
            return;
        _nextCleaning = Time.RealNow + CardStore.KeptSeconds;
        foreach (var (key, batch) in _known)
            if (Time.RealNow - batch.LastUsed > CardStore.KeptSeconds)
                _known.Remove(key); // a line of letters has another picture after each change
    }

    /// <summary>Four corners to fill for each piece, running around it. Pictures may be none for plain colour;
    /// what adds makes brighter what is behind it.</summary>
    public Span<QuadCorner> Add(Texture? picture, bool adds, QuadKind kind = QuadKind.Lasting)
    {
        if (!_known.TryGetValue((picture, adds, kind), out var batch))
            _known[(picture, adds, kind)] = batch = new QuadBatch(picture, adds, kind);
        if (!Used.Contains(batch))
        {
            (batch.Count, batch.LastUsed) = (0, Time.RealNow);
            Used.Add(batch);
        }
        return batch.Add();
    }

    /// <summary>Far pieces first, since near ones only half hide them.</summary>
    public void Sort(Vector3 eye)
    {
        foreach (var batch in Used)
            batch.Sort(eye);
        Used.Sort(static (a, b) => b.Farthest.CompareTo(a.Farthest));
    }
}

/// <summary>Flat pieces that one call draws.</summary>
internal sealed class QuadBatch(Texture? picture, bool adds, QuadKind kind)
{
    private QuadCorner[] _corners = new QuadCorner[64];
    private float[] _distances = new float[16];
    private uint[] _order = new uint[16];

    public Texture? Picture { get; } = picture;

    public bool Adds { get; } = adds;

    public QuadKind Kind { get; } = kind;

    /// <summary>Pieces, not corners.</summary>
    public int Count { get; set; }

    public double LastUsed { get; set; }

    public float Farthest { get; private set; }

    public ReadOnlySpan<QuadCorner> Corners => _corners.AsSpan(0, Count * 4);

    /// <summary>The pieces' numbers in the order of drawing.</summary>
    public ReadOnlySpan<uint> Order => _order.AsSpan(0, Count);

    public Span<QuadCorner> Add()
    {
        if ((Count + 1) * 4 > _corners.Length)
            Array.Resize(ref _corners, _corners.Length * 2);
        return _corners.AsSpan(Count++ * 4, 4);
    }

    public void Sort(Vector3 eye)
    {
        if (_order.Length < Count)
        {
            _order = new uint[_corners.Length / 4];
            _distances = new float[_order.Length];
        }
        Farthest = 0;
        for (var i = 0; i < Count; i++)
        {
            _order[i] = (uint)i;
            _distances[i] = -Vector3.DistanceSquared((_corners[i * 4].Position + _corners[i * 4 + 2].Position) / 2, eye);
            Farthest = Math.Max(Farthest, -_distances[i]);
        }
        if (!Adds && Count > 1)
            _distances.AsSpan(0, Count).Sort(_order.AsSpan(0, Count));
    }
}
