using Engine.Input;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>Small pictures of a mouse with one of its buttons pressed, among the letters of any text: each language would shorten their names in another way.</summary>
internal sealed class MouseSigns() : FontFace(SKTypeface.Default)
{
    private const float Width = 0.84f;
    private const float Height = 1.16f;
    private const float Below = 0.22f;
    private const float Line = 0.09f;

    /// <summary>0 is the glyph of what a font doesn't have.</summary>
    public override ushort FindGlyph(int code) => (ushort)(code is >= Keys.MouseSign and <= Keys.MouseSign + 2 ? code - Keys.MouseSign + 1 : 0);

    public override float Advance(ushort glyph) => Width + 2 * Line;

    public override SKPath GetPath(ushort glyph, float size)
    {
        var body = new SKRect(Line, Below - Height, Line + Width, Below);
        var inner = SKRect.Inflate(body, -Line, -Line);
        using var edge = Round(body);
        using var hollow = Round(inner);
        using var outline = edge.Op(hollow, SKPathOp.Difference);
        using var pressed = Press(Key.MouseLeft + glyph - 1, inner, hollow);
        var sign = outline.Op(pressed, SKPathOp.Union);
        sign.Transform(SKMatrix.CreateScale(size, size));
        return sign;
    }

    /// <summary>A half of the upper part, or the wheel between the two.</summary>
    private static SKPath Press(Key button, SKRect inner, SKPath hollow)
    {
        var (middle, foot) = (inner.MidX, inner.Top + inner.Height * 0.45f);
        using var builder = new SKPathBuilder();
        builder.AddRect(button switch
        {
            Key.MouseLeft => new SKRect(inner.Left, inner.Top, middle, foot),
            Key.MouseRight => new SKRect(middle, inner.Top, inner.Right, foot),
            _ => new SKRect(middle - Line, inner.Top + Line, middle + Line, foot),
        });
        using var area = builder.Detach();
        return area.Op(hollow, SKPathOp.Intersect);
    }

    private static SKPath Round(SKRect rect)
    {
        using var builder = new SKPathBuilder();
        builder.AddRoundRect(rect, rect.Width / 2, rect.Width / 2);
        return builder.Detach();
    }
}
