using System.Runtime.InteropServices;
using Engine.Rendering;

namespace Engine.Interface;

/// <summary>How the colour of a corner and the picture come together. The numbers are those of the shader.</summary>
[Flags]
internal enum Paint : uint
{
    /// <summary>Pictures take the numbers from 0 up: their page's place in the batch.</summary>
    Picture = 0,
    Letter = 8,
    Plain = 9,

    /// <summary>Added to a picture: only its outline counts, filled with the colour.</summary>
    Shape = 16,

    /// <summary>Added to a picture: the colour shows where the picture doesn't.</summary>
    Opening = 32,

    /// <summary>Added to anything: lighter, as under the mouse.</summary>
    Bright = 64,

    /// <summary>Added to anything: darker, as while pressed.</summary>
    Dark = 128,
}

[StructLayout(LayoutKind.Sequential)]
internal struct Corner
{
    public Vector3 Position;
    public Vector2 Place;
    public uint Colour;
    public Paint Paint;
}

/// <summary>Quads drawn in one call.</summary>
internal struct Batch
{
    public int FirstQuad;
    public int Quads;
    public Area Clip;
    public Material? Material;
    public BatchPages Pages;
}

/// <summary>The picture pages that one call can show.</summary>
internal struct BatchPages
{
    public const int Most = 4;

    private int _first, _second, _third, _fourth;

    public int Count { get; private set; }

    public readonly int this[int slot] => slot switch { 0 => _first, 1 => _second, 2 => _third, _ => _fourth };

    /// <summary>The page's slot, taken now if need be; −1 if all are taken by others.</summary>
    public int SlotFor(int page)
    {
        for (var i = 0; i < Count; i++)
            if (this[i] == page)
                return i;
        switch (Count)
        {
            case 0: _first = page; break;
            case 1: _second = page; break;
            case 2: _third = page; break;
            case 3: _fourth = page; break;
            default: return -1;
        }
        return Count++;
    }
}

/// <summary>All quads of a picture, in the order of drawing, gathered into as few calls as clips, materials and pages allow.</summary>
internal sealed class DrawList
{
    private readonly List<Batch> _batches = [];
    private Corner[] _corners = new Corner[4096];
    private int _quads;

    public ReadOnlySpan<Corner> Corners => _corners.AsSpan(0, _quads * 4);

    public ReadOnlySpan<Batch> Batches => CollectionsMarshal.AsSpan(_batches);

    public int Quads => _quads;

    public Area Clip { get; set; } = Area.Everything;

    public Material? Material { get; set; }

    public void Clear()
    {
        _batches.Clear();
        _quads = 0;
        Clip = Area.Everything;
        Material = null;
    }

    /// <summary>Four corners to fill: lower left, upper left, upper right, lower right. Their paint is set already.</summary>
    public Span<Corner> AddQuad(Paint paint, int page = -1)
    {
        if (_batches.Count == 0 || !Continues(_batches[^1]))
            _batches.Add(new Batch { FirstQuad = _quads, Clip = Clip, Material = Material });
        ref var batch = ref CollectionsMarshal.AsSpan(_batches)[^1];
        if (page >= 0)
        {
            var slot = batch.Pages.SlotFor(page);
            if (slot < 0)
            {
                _batches.Add(new Batch { FirstQuad = _quads, Clip = Clip, Material = Material });
                batch = ref CollectionsMarshal.AsSpan(_batches)[^1];
                slot = batch.Pages.SlotFor(page);
            }
            paint += (uint)slot;
        }

        batch.Quads++;
        if ((_quads + 1) * 4 > _corners.Length)
            Array.Resize(ref _corners, _corners.Length * 2);
        var quad = _corners.AsSpan(_quads++ * 4, 4);
        foreach (ref var corner in quad)
            corner.Paint = paint;
        return quad;
    }

    private bool Continues(in Batch batch) => batch.Clip == Clip && ReferenceEquals(batch.Material, Material);
}
