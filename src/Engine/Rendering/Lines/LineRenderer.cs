using Engine.Content;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>A ribbon along points that always faces the camera.</summary>
public sealed class LineRenderer : Renderer
{
    private static readonly Material Plain = new(Shader.Find("line")!);

    [Authored] private List<Vector3> points = [];
    [Authored] private bool inWorld;
    [Authored] private float startWidth = 0.05f;
    [Authored] private float endWidth = 0.05f;
    [Authored] private Vector4 startColour = Vector4.One;
    [Authored] private Vector4 endColour = Vector4.One;

    public LineRenderer() => SharedMaterial = Plain;

    /// <summary>The points lie in the world instead of the object's own space.</summary>
    public bool InWorld
    {
        get => inWorld;
        set => inWorld = value;
    }

    public float StartWidth
    {
        get => startWidth;
        set => startWidth = Width(value, startWidth);
    }

    public float EndWidth
    {
        get => endWidth;
        set => endWidth = Width(value, endWidth);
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

    /// <summary>Written larger, new points stand where the last one was.</summary>
    public int PointCount
    {
        get => points.Count;
        set
        {
            if (value < points.Count)
                points.RemoveRange(Math.Max(0, value), points.Count - Math.Max(0, value));
            while (points.Count < value)
                points.Add(points.Count > 0 ? points[^1] : Vector3.Zero);
        }
    }

    public override Box LocalBounds
    {
        get
        {
            var bounds = Box.Empty;
            foreach (var point in points)
                bounds = bounds.With(inWorld ? Transform.InversePoint(point) : point);
            return bounds;
        }
    }

    internal override void AddTo(ViewBatches view)
    {
        var tint = SharedMaterial!.GetColour("_EmisColor");
        var ribbon = new Ribbon(view, SharedMaterial.Texture, adds: false);
        for (var i = 0; i < points.Count; i++)
        {
            var along = points.Count > 1 ? i / (float)(points.Count - 1) : 0;
            var direction = ToWorld(Math.Min(i + 1, points.Count - 1)) - ToWorld(Math.Max(i - 1, 0));
            ribbon.Add(ToWorld(i), direction, startWidth + (endWidth - startWidth) * along, Vector4.Lerp(startColour, endColour, along) * tint, along);
        }
    }

    public Vector3 GetPoint(int index) => index >= 0 && index < points.Count ? points[index] : Vector3.Zero;

    /// <summary>An index without a point does nothing.</summary>
    public void SetPoint(int index, Vector3 point)
    {
        if (index >= 0 && index < points.Count && float.IsFinite(point.X + point.Y + point.Z))
            points[index] = point;
    }

    public void SetPoints(params ReadOnlySpan<Vector3> all)
    {
        PointCount = all.Length;
        for (var i = 0; i < all.Length; i++)
            SetPoint(i, all[i]);
    }

    private Vector3 ToWorld(int point) => inWorld ? points[point] : Vector3.Transform(points[point], Transform.Drawn);

    private static float Width(float value, float present) => float.IsFinite(value) && value >= 0 ? value : present;
}
