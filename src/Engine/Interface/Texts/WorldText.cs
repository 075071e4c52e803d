using Engine.Content;
using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>One line of letters that stands in the world, read by who looks along its +z.</summary>
public sealed class WorldText : Renderer
{
    private const float Sharpness = 96; // pixels of a line's height
    private const float Border = 0.09f;
    private const float Edge = Sharpness * Border + 1; // pixels beside the letters
    private const float SmallestLetters = 0.5f;

    [Authored] private string content = "";
    [Authored] private float height = 0.4f;
    [Authored] private Vector4 colour = Vector4.One;

    /// <summary>Metres that the line may fill: a longer one gets smaller letters, and loses its end if those aren't enough.</summary>
    [Authored] private float widest = float.PositiveInfinity;

    private Texture? _picture;
    private float _width;

    public string Content
    {
        get => content;
        set
        {
            if (content == value)
                return;
            content = value;
            _picture = null;
        }
    }

    public Vector4 Colour
    {
        get => colour;
        set => colour = value;
    }

    public override Box LocalBounds => new(new Vector3(-height * 4, -height, 0), new Vector3(height * 4, height, 0));

    internal override void AddTo(ViewBatches view)
    {
        if (content.Length == 0 || FontBook.IsEmpty)
            return;
        _picture ??= Paint();
        var place = Transform.Drawn;
        var (right, up) = (new Vector3(place.M11, place.M12, place.M13) * _width / 2, new Vector3(place.M21, place.M22, place.M23) * height / 2);
        var corners = view.Quads.Add(_picture, adds: false);
        corners[0] = new QuadCorner(place.Translation - right - up, Vector2.Zero, colour);
        corners[1] = new QuadCorner(place.Translation - right + up, Vector2.UnitY, colour);
        corners[2] = new QuadCorner(place.Translation + right + up, Vector2.One, colour);
        corners[3] = new QuadCorner(place.Translation + right - up, Vector2.UnitX, colour);
    }

    /// <summary>White letters with a dark border, which show on any ground.</summary>
    private Texture Paint()
    {
        var layout = new TextLayout(Host.Current.System<InterfaceSystem>().Fonts);
        layout.SetText(content, hasMarkup: false, new TextStyle(Sharpness * 0.8f, IsBold: true, MaxLines: 1, SmallestLetters, HidesUnknown: false));
        var rows = (int)Sharpness;
        var room = widest / height * rows - 2 * Edge;
        var letters = new Vector2(MathF.Ceiling(Math.Min(room, layout.Measure(float.PositiveInfinity).X)), rows);
        layout.Place(letters, new Vector2(0.5f, 0.5f));
        var width = (int)(letters.X + 2 * Edge);
        _width = height * width / rows;

        using var bitmap = new SKBitmap(new SKImageInfo(width, rows, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(1, -1, 0, rows / 2f); // textures begin with their lowest row
        canvas.Translate(Edge, 0);
        using var border = new SKPaint { IsAntialias = true, Color = new SKColor(16, 19, 29), IsStroke = true, StrokeWidth = Sharpness * Border, StrokeJoin = SKStrokeJoin.Round };
        using var fill = new SKPaint { IsAntialias = true, Color = SKColors.White };
        Draw(canvas, layout, border);
        Draw(canvas, layout, fill);
        canvas.Flush();
        return new Texture(content, width, rows, bitmap.Bytes);
    }

    private static void Draw(SKCanvas canvas, TextLayout layout, SKPaint paint)
    {
        foreach (var letter in layout.Letters)
        {
            if (letter.Glyph.Face!.GetPath(letter.Glyph.Id, letter.Size) is not { } path)
                continue;
            path.Transform(SKMatrix.CreateTranslation(letter.Pen.X, letter.Pen.Y));
            canvas.DrawPath(path, paint);
            path.Dispose();
        }
    }
}
