using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Engine.Content;
using Svg.Skia;

namespace Engine.Interface;

/// <summary>A sprite's vector file. <c>{accent}</c> in it is that colour of the palette, <c>data-slice="28"</c> or <c>"left lower right upper"</c> keeps its border from being stretched.</summary>
internal sealed partial class SvgPicture : BackgroundPicture
{
    /// <summary>The largest icon. Larger pictures are backgrounds or soft glows, which stretch well.</summary>
    private const float LargestSign = 100;

    private readonly string _text;

    public SvgPicture(string file, string text, ContentStore content)
    {
        _text = WithColours(file, text, content);
        try
        {
            var root = SvgRules.Read(_text);
            Size = ReadSize(root);
            Border = ReadBorder(root.Attribute("data-slice")?.Value);
        }
        catch (Exception error) when (error is XmlException or FormatException)
        {
            content.Report(new ContentFault(file, (error as XmlException)?.LineNumber ?? 0, error.Message));
            _text = "";
            Size = new Vector2(100);
        }
    }

    public override bool GrowsFiner => Border == default && Math.Max(Size.X, Size.Y) <= LargestSign;

    protected override Pixels? DrawNow(float scale)
    {
        if (_text.Length == 0)
            return null;
        using var svg = new SKSvg();
        if (svg.FromSvg(_text) is not { } picture)
            return null;
        var (width, height) = ((int)MathF.Ceiling(Size.X * scale), (int)MathF.Ceiling(Size.Y * scale));
        return Pixels.Draw(width, height, canvas =>
        {
            canvas.Scale(width / picture.CullRect.Width, height / picture.CullRect.Height);
            canvas.Translate(-picture.CullRect.Left, -picture.CullRect.Top);
            canvas.DrawPicture(picture);
        });
    }

    private static string WithColours(string file, string text, ContentStore content) => PaletteName().Replace(text, match =>
    {
        var name = match.Groups[1].Value;
        if (content.Palette.Find(name) is { } colour)
            return Palette.Write(colour)[..7];
        content.Report(new ContentFault(file, 1 + text.AsSpan(0, match.Index).Count('\n'), $"there is no colour '{name}'"));
        return "#FF00FF";
    });

    private static Vector2 ReadSize(XElement root)
    {
        if (root.Attribute("width") is { } width && root.Attribute("height") is { } height)
            return new Vector2(WrittenNumber.Read(width.Value), WrittenNumber.Read(height.Value));
        var box = root.Attribute("viewBox")?.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [];
        return box.Length == 4 ? new Vector2(WrittenNumber.Read(box[2]), WrittenNumber.Read(box[3])) : throw new FormatException("the picture has neither width and height nor a viewBox");
    }

    private static Vector4 ReadBorder(string? slice)
    {
        if (slice is null)
            return default;
        var parts = slice.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(WrittenNumber.Read).ToArray();
        return parts.Length switch
        {
            1 => new Vector4(parts[0]),
            4 => new Vector4(parts[0], parts[1], parts[2], parts[3]),
            _ => throw new FormatException("data-slice has one number or four"),
        };
    }

    [GeneratedRegex(@"\{(\w+)\}")]
    private static partial Regex PaletteName();
}
