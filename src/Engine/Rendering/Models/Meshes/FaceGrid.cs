namespace Engine.Rendering;

/// <summary>Cuts a face of four corners into pieces: light and fog are reckoned at corners only, and a long face has too few.</summary>
internal sealed class FaceGrid
{
    private const float LongestEdge = 1.7f;
    private const float LongestRoughEdge = 1.25f;

    /// <summary>Rails and edges narrower than this show no difference of light along a few metres.</summary>
    private const float Narrow = 0.4f;
    private const float LongestNarrowEdge = 5;

    /// <summary>How far corners of uneven ground stray sideways, as a share of a piece.</summary>
    private const float Stray = 0.36f;

    private readonly Vector3[] _face;
    private readonly float _rough;

    /// <param name="piece">Shorter edges than this aren't needed.</param>
    public FaceGrid(Vector3[] face, Vector3 normal, float rough, float piece)
    {
        (_face, Normal, _rough) = (face, normal, rough);
        var width = Math.Max(Vector3.Distance(face[0], face[1]), Vector3.Distance(face[3], face[2]));
        var height = Math.Max(Vector3.Distance(face[0], face[3]), Vector3.Distance(face[1], face[2]));
        var longest = Math.Min(width, height) < Narrow ? LongestNarrowEdge : rough > 0 ? LongestRoughEdge : LongestEdge;
        longest = Math.Max(longest, piece);
        (Columns, Rows) = (Pieces(width, longest), Pieces(height, longest));
    }

    public int Columns { get; }

    public int Rows { get; }

    public Vector3 Normal { get; }

    /// <summary>Corners on the face's edge stay where its neighbours expect them.</summary>
    public Vector3 At(int column, int row)
    {
        var (x, y) = (column / (float)Columns, row / (float)Rows);
        if (_rough == 0 || column == 0 || row == 0 || column == Columns || row == Rows)
            return Between(x, y);
        var place = Between(x, y);
        x += Chance(place, 1) * Stray / Columns;
        y += Chance(place, 2) * Stray / Rows;
        return Between(x, y) + Normal * (Chance(place, 3) * _rough);
    }

    /// <summary>From −1 to 1, always the same for a place.</summary>
    public static float Chance(Vector3 place, float which)
    {
        // Each system rounds the last digit of MathF.Sin in its own way, and here that digit would show.
        var noise = (float)Math.Sin(place.X * 12.9898f + place.Y * 37.719f + place.Z * 78.233f + which * 4.1f) * 43758.547f;
        return (noise - MathF.Floor(noise)) * 2 - 1;
    }

    private Vector3 Between(float x, float y) =>
        Vector3.Lerp(Vector3.Lerp(_face[0], _face[1], x), Vector3.Lerp(_face[3], _face[2], x), y);

    private static int Pieces(float length, float longest) => Math.Max(1, (int)MathF.Ceiling(length / longest - 0.01f));
}
