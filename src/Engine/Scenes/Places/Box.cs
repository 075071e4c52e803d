namespace Engine.Scenes;

/// <summary>A box along the axes, by its lowest and highest corner.</summary>
public readonly record struct Box(Vector3 Min, Vector3 Max)
{
    /// <summary>Holds nothing; grows by what is added.</summary>
    public static readonly Box Empty = new(new Vector3(float.PositiveInfinity), new Vector3(float.NegativeInfinity));

    public bool IsEmpty => Min.X > Max.X;

    public Vector3 Center => (Min + Max) / 2;

    public Vector3 Size => Max - Min;

    /// <summary>Half the size.</summary>
    public Vector3 Extents => (Max - Min) / 2;

    public static Box Around(Vector3 center, Vector3 size) => new(center - size / 2, center + size / 2);

    public Box With(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));

    public Box With(in Box other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    public bool Contains(Vector3 point) => Vector3.Clamp(point, Min, Max) == point;

    public bool Touches(in Box other)
    {
        var common = new Box(Vector3.Max(Min, other.Min), Vector3.Min(Max, other.Max));
        return common.Min.X <= common.Max.X && common.Min.Y <= common.Max.Y && common.Min.Z <= common.Max.Z;
    }

    /// <summary>The point of the box nearest to a given one.</summary>
    public Vector3 ClosestPoint(Vector3 point) => Vector3.Clamp(point, Min, Max);

    /// <summary>The smallest box along the world's axes around this one after a transformation.</summary>
    public Box Transformed(in Matrix4x4 matrix)
    {
        if (IsEmpty)
            return this;
        var half = Size / 2;
        var center = Vector3.Transform(Center, matrix);
        var reach = new Vector3(
            MathF.Abs(matrix.M11) * half.X + MathF.Abs(matrix.M21) * half.Y + MathF.Abs(matrix.M31) * half.Z,
            MathF.Abs(matrix.M12) * half.X + MathF.Abs(matrix.M22) * half.Y + MathF.Abs(matrix.M32) * half.Z,
            MathF.Abs(matrix.M13) * half.X + MathF.Abs(matrix.M23) * half.Y + MathF.Abs(matrix.M33) * half.Z);
        return new Box(center - reach, center + reach);
    }
}
