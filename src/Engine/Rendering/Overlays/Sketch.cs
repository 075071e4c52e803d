using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>Bright lines in the world that are equally thick at any distance.</summary>
internal sealed class Sketch
{
    /// <summary>Width of a line, as a share of its distance.</summary>
    private const float Width = 0.0025f;

    private static readonly Mesh Bar = BuildBar();

    private readonly Dictionary<Vector4, Material[]> _inks = [];
    private ViewBatches _view = null!;

    public Vector3 Eye { get; private set; }

    public void Begin(ViewBatches view)
    {
        _view = view;
        Eye = Camera.Main.OrNone()?.DrawnPosition ?? Vector3.Zero;
    }

    public void Line(Vector3 from, Vector3 to, Vector4 colour)
    {
        var along = to - from;
        if (along.LengthSquared() < 1e-10f)
            return;
        var width = Vector3.Distance((from + to) / 2, Eye) * Width;
        _view.Add(Bar, InkOf(colour), Matrix4x4.CreateScale(width, width, along.Length())
            * Matrix4x4.CreateFromQuaternion(Turn.Towards(along))
            * Matrix4x4.CreateTranslation((from + to) / 2));
    }

    private Material[] InkOf(Vector4 colour)
    {
        if (_inks.TryGetValue(colour, out var ink))
            return ink;
        var material = new Material(Shader.Find("solid")!) { Colour = Vector4.UnitW };
        material.SetColour("_EmissionColor", colour);
        material.SetNumber("_EmissionIntensity", 1);
        return _inks[colour] = [material];
    }

    private static Mesh BuildBar()
    {
        var builder = new MeshBuilder();
        builder.Add(new PlacedSolid(Solids.Box(Vector3.One, Vector2.One), Matrix4x4.Identity, new SolidPaint(Vector4.One, 0, 0, 0)), Matrix4x4.Identity, 0);
        return builder.Build("bar", [], isFigure: false);
    }
}
