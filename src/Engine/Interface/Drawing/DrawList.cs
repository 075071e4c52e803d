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
    public bool HasLetters;

    /// <summary>The software driver reads everything that a batch may read for each of its pixels, so large areas share one only with their like.</summary>
    public bool HasLargeQuads;
}

/// <summary>The picture pages that one call can show.</summary>
internal struct BatchPages
{
    public const int Most = 4;

    private int _first, _second, _third, _fourth;

    public int Count { get; private set; }

    public readonly int this[int slot] => slot switch { 0 => _first, 1 => _second, 2 => _third, _ => _fourth };

    /// <summary>Whether the page has a slot; no page needs none.</summary>
    public readonly bool Has(int page)
    {
        for (var i = 0; i < Count; i++)
            if (this[i] == page)
                return true;
        return page < 0;
    }

    /// <summary>The page's slot, taken now if need be.</summary>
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
            default: _fourth = page; break;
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

    /// <summary>What has to be drawn into pictures of its own first; their pages follow those of the sprites.</summary>
    public List<ModelView> Models { get; } = [];

    public Area Clip { get; set; } = Area.Everything;

    public Material? Material { get; set; }

    public void Clear()
    {
        _batches.Clear();
        Models.Clear();
        _quads = 0;
        Clip = Area.Everything;
        Material = null;
    }

    /// <summary>The page on which a view's picture will be.</summary>
    public int PageFor(ModelView model)
    {
        Models.Add(model);
        return PicturePages.Most + Models.Count - 1;
    }

    /// <summary>Four corners to fill: lower left, upper left, upper right, lower right. Their paint is set already.</summary>
    public Span<Corner> AddQuad(Paint paint, int page = -1, bool isLarge = false)
    {
        var isLetter = (paint & Paint.Plain) == Paint.Letter;
        if (_batches.Count == 0 || !Continues(_batches[^1], page, isLetter, isLarge))
            _batches.Add(new Batch { FirstQuad = _quads, Clip = Clip, Material = Material });
        ref var batch = ref CollectionsMarshal.AsSpan(_batches)[^1];
        if (page >= 0)
            paint += (uint)batch.Pages.SlotFor(page);
        batch.HasLetters |= isLetter;
        batch.HasLargeQuads |= isLarge;

        batch.Quads++;
        if ((_quads + 1) * 4 > _corners.Length)
            Array.Resize(ref _corners, _corners.Length * 2);
        var quad = _corners.AsSpan(_quads++ * 4, 4);
        foreach (ref var corner in quad)
            corner.Paint = paint;
        return quad;
    }

    private bool Continues(in Batch batch, int page, bool isLetter, bool isLarge)
    {
        if (batch.Clip != Clip || !ReferenceEquals(batch.Material, Material))
            return false;
        var readsNoMore = batch.Pages.Has(page) && (batch.HasLetters || !isLetter);
        if (isLarge)
            return readsNoMore && !batch.HasLetters && batch.Pages.Count == (page < 0 ? 0 : 1);
        return readsNoMore || (!batch.HasLargeQuads && (batch.Pages.Count < BatchPages.Most || batch.Pages.Has(page)));
    }
}
