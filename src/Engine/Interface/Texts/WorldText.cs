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

    [Authored] private string content = "";
    [Authored] private float height = 0.4f;
    [Authored] private Vector4 colour = Vector4.One;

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
        layout.SetText(content, hasMarkup: false, new TextStyle(Sharpness * 0.8f, IsBold: true, MaxLines: 1, SmallestFit: 1, HidesUnknown: false));
        var (width, rows) = ((int)(layout.Measure(float.PositiveInfinity).X + Sharpness * 2 * Border) + 2, (int)Sharpness);
        layout.Place(new Vector2(width, rows), new Vector2(0.5f, 0.5f));
        _width = height * width / rows;

        using var bitmap = new SKBitmap(new SKImageInfo(width, rows, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(1, -1, 0, rows / 2f); // textures begin with their lowest row
        using var border = new SKPaint { IsAntialias = true, Color = new SKColor(16, 19, 29), IsStroke = true, StrokeWidth = Sharpness * Border, StrokeJoin = SKStrokeJoin.Round };
        using var letters = new SKPaint { IsAntialias = true, Color = SKColors.White };
        Draw(canvas, layout, border);
        Draw(canvas, layout, letters);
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
