using Engine.Content;
using Engine.Rendering;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>A sprite that shows a model, so that an icon never differs from the thing.
/// In a file: <c>&lt;icon model="weapons/Knife" size="200x120" turn="0 -90 20"/&gt;</c>.</summary>
internal sealed class ModelPicture : BackgroundPicture
{
    private const float Margin = 0.06f;
    private const float Edge = 0.035f; // of the height

    private static readonly Vector3 Light = Vector3.Normalize(new(-0.4f, 0.8f, -0.6f));

    private readonly ContentStore _content;
    private readonly string _model;
    private readonly int _look;
    private readonly Quaternion _turn;
    private readonly string[] _hidden;
    private readonly Lazy<List<Face>> _faces;
    private Pixels? _colours; // of all looks; none for the first one, whose colours the corners know

    public ModelPicture(ContentNode node) : this(node, node.Text("model") ?? "", 0) { }

    /// <param name="node">How it is shown.</param>
    /// <param name="model">The path of the model, whatever the file says.</param>
    /// <param name="look">Which of its variants, from 0.</param>
    public ModelPicture(ContentNode node, string model, int look)
    {
        (_content, _model, _look) = (node.Content, model, look);
        _faces = new Lazy<List<Face>>(FindFaces);
        Size = node.Get("size", new Vector2(200, 120));
        _turn = node.Get("turn", Quaternion.Identity);
        node.Text("model");
        _hidden = (node.Text("without") ?? "").Split(' ');
        node.ReportUnused();
        if (_content.Find($"models/{model}.xml") is null)
            node.Report($"there is no model '{model}'");
    }

    public override bool GrowsFiner => true;

    protected override Pixels? DrawNow(float scale)
    {
        if (_faces.Value.Count == 0)
            return null;
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var face in _faces.Value)
        {
            low = Vector2.Min(low, Vector2.Min(face.A, Vector2.Min(face.B, face.C)));
            high = Vector2.Max(high, Vector2.Max(face.A, Vector2.Max(face.B, face.C)));
        }
        var (width, height) = ((int)MathF.Ceiling(Size.X * scale), (int)MathF.Ceiling(Size.Y * scale));
        var room = new Vector2(width, height) * (1 - 2 * Margin);
        var zoom = Math.Min(room.X / (high.X - low.X), room.Y / (high.Y - low.Y));
        return Pixels.Draw(width, height, canvas =>
        {
            canvas.Translate(width / 2f, height / 2f);
            canvas.Scale(zoom, -zoom);
            canvas.Translate(-(low.X + high.X) / 2, -(low.Y + high.Y) / 2);
            Paint(canvas, height * Edge / zoom, static _ => new SKColor(0x10, 0x13, 0x1D));
            Paint(canvas, 0.6f / zoom, static face => face.Colour);
        });
    }

    private List<Face> FindFaces()
    {
        var faces = new List<Face>();
        if (_content.Models.Find(_model) is not { } model)
            return faces;
        _colours = _look > 0 ? model.Colours?.Read() : null;
        Collect(model.Root, Matrix4x4.CreateFromQuaternion(_turn), faces);
        faces.Sort(static (a, b) => b.Depth.CompareTo(a.Depth));
        return faces;
    }

    private void Collect(ModelNode node, Matrix4x4 above, List<Face> faces)
    {
        if (_hidden.Contains(node.Name))
            return;
        var place = Matrix4x4.CreateFromQuaternion(node.Rotation) * Matrix4x4.CreateTranslation(node.Position) * above;
        if ((_look < node.Forms.Length ? node.Forms[_look] : node.Mesh) is { IsFigure: false } mesh)
            for (var i = 0; i < mesh.Indices.Length; i += 3)
                Add(mesh.Corners[mesh.Indices[i]], mesh.Corners[mesh.Indices[i + 1]], mesh.Corners[mesh.Indices[i + 2]], place, mesh.Materials[0], faces);
        foreach (var child in node.Children)
            Collect(child, place, faces);
    }

    /// <summary>Seen along +z; what looks away is left out.</summary>
    private void Add(in Rendering.Corner first, in Rendering.Corner second, in Rendering.Corner third, in Matrix4x4 place, Material material, List<Face> faces)
    {
        var (a, b, c) = (Vector3.Transform(first.Position, place), Vector3.Transform(second.Position, place), Vector3.Transform(third.Position, place));
        var normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
        var outwards = Vector3.TransformNormal(Normal(first.Normal), place);
        if (Vector3.Dot(normal, outwards) < 0)
            normal = -normal;
        if (normal.Z >= 0)
            return;
        var brightness = 0.62f + 0.6f * Math.Max(0, Vector3.Dot(normal, Light));
        var paint = ColourOf(first, material);
        var colour = new SKColor(Shade(paint, brightness), Shade(paint >> 8, brightness), Shade(paint >> 16, brightness));
        faces.Add(new Face(new(a.X, a.Y), new(b.X, b.Y), new(c.X, c.Y), (a.Z + b.Z + c.Z) / 3, colour));
    }

    private uint ColourOf(in Rendering.Corner corner, Material material)
    {
        var place = (corner.Traits >> 8 & 0xFF) / 255f;
        if (_colours is null || place == 0)
            return corner.Colour;
        var pixel = (int)((_look + place) * material.GetTextureScale("_MainTex").X * _colours.Width);
        return BitConverter.ToUInt32(_colours.Bytes, Math.Min(pixel, _colours.Width - 1) * 4);
    }

    /// <summary>Each face with a rim of its own colour, which closes the seams between them.</summary>
    private void Paint(SKCanvas canvas, float rim, Func<Face, SKColor> colourOf)
    {
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = rim, StrokeJoin = SKStrokeJoin.Round };
        foreach (var face in _faces.Value)
        {
            using var corners = new SKPathBuilder();
            corners.MoveTo(face.A.X, face.A.Y);
            corners.LineTo(face.B.X, face.B.Y);
            corners.LineTo(face.C.X, face.C.Y);
            corners.Close();
            using var path = corners.Detach();
            paint.Color = colourOf(face);
            canvas.DrawPath(path, paint);
        }
    }

    private static Vector3 Normal(uint packed) => new((sbyte)packed, (sbyte)(packed >> 8), (sbyte)(packed >> 16));

    private static byte Shade(uint channel, float brightness) => (byte)Math.Min(255, (channel & 0xFF) * brightness);

    private readonly record struct Face(Vector2 A, Vector2 B, Vector2 C, float Depth, SKColor Colour);
}
