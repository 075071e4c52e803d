using Engine.Content;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>A ribbon that its object draws behind itself and that fades after a while.</summary>
public sealed class TrailRenderer : Renderer
{
    private const float ShortestPiece = 0.02f;

    private static readonly Material Plain = new(Shader.Find("line")!);

    [Authored] private float life = 0.5f;
    [Authored] private float startWidth = 0.1f;
    [Authored] private float endWidth;
    [Authored] private Vector4 startColour = Vector4.One;
    [Authored] private Vector4 endColour = new(1, 1, 1, 0);
    [Authored] private bool emits = true;

    private readonly List<(Vector3 Place, double Time)> _points = []; // oldest first

    public TrailRenderer() => SharedMaterial = Plain;

    /// <summary>Off, nothing is added and what is drawn fades by itself.</summary>
    public bool Emits
    {
        get => emits;
        set => emits = value;
    }

    /// <summary>Seconds until a piece of the trail is gone.</summary>
    public float Life
    {
        get => life;
        set => life = float.IsFinite(value) && value >= 0 ? value : life;
    }

    public float StartWidth
    {
        get => startWidth;
        set => startWidth = float.IsFinite(value) && value >= 0 ? value : startWidth;
    }

    public float EndWidth
    {
        get => endWidth;
        set => endWidth = float.IsFinite(value) && value >= 0 ? value : endWidth;
    }

    public Vector4 StartColour
    {
        get => startColour;
        set => startColour = value;
    }

    public Vector4 EndColour
    {
        get => endColour;
        set => endColour = value;
    }

    public override Box LocalBounds => Box.Empty;

    public override Box Bounds
    {
        get
        {
            var bounds = Box.Empty;
            foreach (var (place, _) in _points)
                bounds = bounds.With(place);
            return bounds;
        }
    }

    /// <summary>Takes the whole trail away at once.</summary>
    public void Clear() => _points.Clear();

    /// <summary>Notes where the object is when the frame's movements are over.</summary>
    internal void Step()
    {
        var old = 0;
        while (old < _points.Count && Time.Now - _points[old].Time > life)
            old++;
        _points.RemoveRange(0, old);
        var place = Transform.Position;
        if (emits && (_points.Count == 0 || Vector3.DistanceSquared(_points[^1].Place, place) > ShortestPiece * ShortestPiece))
            _points.Add((place, Time.Now));
    }

    internal override void AddTo(ViewBatches view)
    {
        var tint = SharedMaterial!.GetColour("_EmisColor");
        var ribbon = new Ribbon(view, SharedMaterial.Texture, adds: false);
        for (var i = _points.Count - 1; i >= 0; i--)
        {
            var age = (float)(Time.Now - _points[i].Time) / life;
            var direction = _points[Math.Min(i + 1, _points.Count - 1)].Place - _points[Math.Max(i - 1, 0)].Place;
            ribbon.Add(_points[i].Place, direction, startWidth + (endWidth - startWidth) * age, Vector4.Lerp(startColour, endColour, age) * tint, age);
        }
    }

    protected internal override void OnDisabled() => Clear();
}
