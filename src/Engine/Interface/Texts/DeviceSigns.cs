using Engine.Input;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>Small pictures among the letters of any text: a mouse with one of its buttons pressed, since each language would shorten their names in another way,
/// and a gamepad's cross with one of its arms, since a bare triangle is another button on some.</summary>
internal sealed class DeviceSigns() : FontFace(SKTypeface.Default)
{
    private const float Width = 0.84f;
    private const float Height = 1.16f;
    private const float Below = 0.22f;
    private const float Line = 0.09f;
    private const float Cross = 1.04f;
    private const float Head = 0.38f;

    /// <summary>0 is the glyph of what a font doesn't have.</summary>
    public override ushort FindGlyph(int code) => (ushort)(code is >= Keys.MouseSign and <= Keys.CrossSign + 3 ? code - Keys.MouseSign + 1 : 0);

    public override float Advance(ushort glyph) => (IsOfCross(glyph) ? Cross : Width) + 2 * Line;

    public override SKPath GetPath(ushort glyph, float size)
    {
        var sign = IsOfCross(glyph) ? DrawCross(Key.PadUp + SignOf(glyph) - Keys.CrossSign) : DrawMouse(Key.MouseLeft + SignOf(glyph) - Keys.MouseSign);
        sign.Transform(SKMatrix.CreateScale(size, size));
        return sign;
    }

    private static int SignOf(ushort glyph) => Keys.MouseSign + glyph - 1;

    private static bool IsOfCross(ushort glyph) => SignOf(glyph) >= Keys.CrossSign;

    private static SKPath DrawMouse(Key button)
    {
        var body = new SKRect(Line, Below - Height, Line + Width, Below);
        var inner = SKRect.Inflate(body, -Line, -Line);
        using var edge = Round(body);
        using var hollow = Round(inner);
        using var outline = edge.Op(hollow, SKPathOp.Difference);
        using var pressed = Press(button, inner, hollow);
        return outline.Op(pressed, SKPathOp.Union);
    }

    /// <summary>A half of the upper part, or the wheel between the two.</summary>
    private static SKPath Press(Key button, SKRect inner, SKPath hollow)
    {
        var (middle, foot) = (inner.MidX, inner.Top + inner.Height * 0.45f);
        using var area = Rectangle(button switch
        {
            Key.MouseLeft => new SKRect(inner.Left, inner.Top, middle, foot),
            Key.MouseRight => new SKRect(middle, inner.Top, inner.Right, foot),
            _ => new SKRect(middle - Line, inner.Top + Line, middle + Line, foot),
        });
        return area.Op(hollow, SKPathOp.Intersect);
    }

    /// <summary>Thin, with an arrow's head on the arm that is meant: small beside a number, an arm that is only filled couldn't be told from the rest.</summary>
    private static SKPath DrawCross(Key button)
    {
        const float middle = Cross / 2;
        using var upright = Rectangle(new SKRect(middle - Line, 0, middle + Line, Cross));
        using var level = Rectangle(new SKRect(0, middle - Line, Cross, middle + Line));
        using var arms = upright.Op(level, SKPathOp.Union);
        using var builder = new SKPathBuilder();
        builder.AddPoly([new(middle, -Line), new(middle + Head, Head), new(middle - Head, Head)], close: true);
        using var head = builder.Detach();
        var sign = arms.Op(head, SKPathOp.Union);
        sign.Transform(SKMatrix.CreateRotationDegrees(
            button switch { Key.PadUp => 0, Key.PadDown => 180, Key.PadLeft => -90, _ => 90 }, middle, middle));
        sign.Transform(SKMatrix.CreateTranslation(Line, Below - 0.06f - Cross));
        return sign;
    }

    private static SKPath Rectangle(SKRect rect)
    {
        using var builder = new SKPathBuilder();
        builder.AddRect(rect);
        return builder.Detach();
    }

    private static SKPath Round(SKRect rect)
    {
        using var builder = new SKPathBuilder();
        builder.AddRoundRect(rect, rect.Width / 2, rect.Width / 2);
        return builder.Detach();
    }
}
