using Engine.Content;
using Engine.Platform;
using Engine.Rendering;

namespace Engine.Interface;

/// <summary>A sprite that shows a scene as it is seen from its object "portrait", so that a card never differs from the place.
/// In a file: <c>&lt;icon scene="Yard" size="536x500"/&gt;</c>, with <c>round="true"</c> as through a porthole.
/// It is painted in the background and shows when it is done.</summary>
internal sealed class ScenePicture : BackgroundPicture
{
    private const string Eye = "portrait";

    /// <summary>Each takes some 50 MB while it paints.</summary>
    private static readonly SemaphoreSlim Painters = new(Math.Max(1, Environment.ProcessorCount / 2));

    private readonly ContentStore _content;
    private readonly string _scene;
    private readonly bool _isRound;

    public ScenePicture(ContentNode node)
    {
        _content = node.Content;
        _scene = node.Text("scene") ?? "";
        Size = node.Get("size", new Vector2(400));
        _isRound = node.Get("round", false);
        node.ReportUnused();
        if (_content.Find($"scenes/{_scene}.xml") is null)
            node.Report($"there is no scene '{_scene}'");
    }

    public override Pixels? Draw(float scale)
    {
        var painting = Begin(scale);
        return painting.IsCompleted || Host.Current.IsStepped ? painting.Result : null;
    }

    protected override SemaphoreSlim Turns => Painters;

    protected override Pixels? DrawNow(float scale)
    {
        var (width, height) = ((int)MathF.Ceiling(Size.X * scale), (int)MathF.Ceiling(Size.Y * scale));
        return _content.Library(static content => new ViewCache(content)).Bring($"{_scene}{(_isRound ? ".round" : "")}.{width}x{height}", () => Paint(width, height));
    }

    private Pixels? Paint(int width, int height)
    {
        if (_content.ReadScene(_scene) is not { } scene)
            return null;
        var eyes = scene.Roots.Select(static root => root.Name == Eye ? root.Transform : root.Transform.FindBelow(Eye));
        if (eyes.FirstOrDefault(static eye => eye is not null) is not { } eye)
        {
            Log.Error($"The scene {_scene} has no object '{Eye}' from which a picture sees it.");
            return null;
        }
        return Halved(ScenePainter.Paint(scene, eye, width * 2, height * 2), width, height);
    }

    /// <summary>Four points make a pixel, so that edges are smooth.</summary>
    private Pixels Halved(Vector3[] points, int width, int height)
    {
        var bytes = new byte[width * height * 4];
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var point = y * 2 * width * 2 + x * 2;
                var cover = _isRound ? Cover(x, y, width, height) : 1;
                var colour = (points[point] + points[point + 1] + points[point + width * 2] + points[point + width * 2 + 1]) / 4 * cover;
                var pixel = (y * width + x) * 4;
                (bytes[pixel], bytes[pixel + 1], bytes[pixel + 2], bytes[pixel + 3]) = (Byte(colour.X), Byte(colour.Y), Byte(colour.Z), Byte(cover));
            }
        return new Pixels(width, height, bytes);
    }

    /// <summary>All within the circle that touches the edges, nothing beyond, and a soft rim.</summary>
    private static float Cover(int x, int y, int width, int height)
    {
        const float Rim = 0.06f;
        var fromMiddle = new Vector2((x + 0.5f) / width, (y + 0.5f) / height) * 2 - Vector2.One;
        return Math.Clamp((1 - fromMiddle.Length()) / Rim, 0, 1);
    }

    private static byte Byte(float share) => (byte)(share * 255 + 0.5f);
}
