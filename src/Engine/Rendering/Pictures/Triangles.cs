namespace Engine.Rendering;

/// <summary>Takes the pixels of a triangle, each with its shares of the three corners.</summary>
internal interface IPixelPaint
{
    void Paint(int pixel, float first, float second, float third);
}

/// <summary>Triangles filled by the processor, nearest first: for pictures that must not wait for the graphics card or disturb it.</summary>
internal sealed class Triangles
{
    private readonly float[] _depths;

    public Triangles(int width, int height)
    {
        (Width, Height) = (width, height);
        _depths = new float[width * height];
        Array.Fill(_depths, float.MaxValue);
    }

    public int Width { get; }

    public int Height { get; }

    public float DepthAt(int x, int y) => _depths[Math.Clamp(y, 0, Height - 1) * Width + Math.Clamp(x, 0, Width - 1)];

    public bool IsFilled(int pixel) => _depths[pixel] < float.MaxValue;

    /// <summary>Corners in pixels with their depth; w weighs a corner's share, 1 where nothing is foreshortened.</summary>
    public void Fill<TPaint>(in Vector4 a, in Vector4 b, in Vector4 c, ref TPaint paint) where TPaint : struct, IPixelPaint
    {
        var area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
        if (MathF.Abs(area) < 1e-6f || !float.IsFinite(area))
            return;
        var (left, right) = Span(a.X, b.X, c.X, Width);
        var (low, high) = Span(a.Y, b.Y, c.Y, Height);
        for (var y = low; y <= high; y++)
            for (var x = left; x <= right; x++)
            {
                var (toX, toY) = (x + 0.5f, y + 0.5f);
                var first = ((b.X - toX) * (c.Y - toY) - (b.Y - toY) * (c.X - toX)) / area;
                var second = ((c.X - toX) * (a.Y - toY) - (c.Y - toY) * (a.X - toX)) / area;
                var third = 1 - first - second;
                if (first < 0 || second < 0 || third < 0)
                    continue;
                var depth = first * a.Z + second * b.Z + third * c.Z;
                ref var nearest = ref _depths[y * Width + x];
                if (depth >= nearest)
                    continue;
                nearest = depth;
                var (weightA, weightB, weightC) = (first * a.W, second * b.W, third * c.W);
                var whole = weightA + weightB + weightC;
                paint.Paint(y * Width + x, weightA / whole, weightB / whole, weightC / whole);
            }
    }

    private static (int From, int To) Span(float a, float b, float c, int size) =>
        ((int)Math.Clamp(MathF.Floor(Math.Min(a, Math.Min(b, c))), 0, size), (int)Math.Clamp(MathF.Ceiling(Math.Max(a, Math.Max(b, c))), -1, size - 1));
}
