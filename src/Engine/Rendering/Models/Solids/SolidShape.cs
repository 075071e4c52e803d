using Engine.Physics;

namespace Engine.Rendering;

/// <summary>The faces of one solid, each a flat outline that runs counter-clockwise as seen from outside, and its convex pieces for colliders.</summary>
internal sealed class SolidShape
{
    public List<Vector3[]> Faces { get; } = [];

    public List<ConvexSolid> Pieces { get; } = [];

    /// <summary>Spans faces between two rings of corners, which run counter-clockwise as seen from above.</summary>
    public static IEnumerable<Vector3[]> Sides(Vector3[] low, Vector3[] high)
    {
        for (var i = 0; i < low.Length; i++)
        {
            var next = (i + 1) % low.Length;
            yield return [low[i], low[next], high[next], high[i]];
        }
    }

    /// <summary>Adds a convex body between two rings: its faces are seen, and colliders know it.</summary>
    public void AddBody(Vector3[] low, Vector3[] high)
    {
        Vector3[][] faces = [.. Sides(low, high), high, Reversed(low)];
        Faces.AddRange(faces);
        AddPiece(faces);
    }

    /// <summary>Adds a convex body that only colliders know.</summary>
    public void AddPiece(IEnumerable<Vector3[]> faces, bool isOpen = false)
    {
        var corners = new List<Vector3>();
        var triangles = new List<int>();
        foreach (var face in faces)
        {
            var places = Array.ConvertAll(face, corner => PlaceOf(corner, corners));
            for (var i = 2; i < places.Length; i++)
                if (places[0] != places[i - 1] && places[i - 1] != places[i] && places[i] != places[0])
                    triangles.AddRange([places[0], places[i], places[i - 1]]);
        }
        Pieces.Add(new ConvexSolid([.. corners], [.. triangles]) { IsOpen = isOpen });
    }

    public static Vector3[] Reversed(Vector3[] ring)
    {
        var reversed = (Vector3[])ring.Clone();
        Array.Reverse(reversed);
        return reversed;
    }

    private static int PlaceOf(Vector3 corner, List<Vector3> corners)
    {
        var place = corners.FindIndex(known => Vector3.DistanceSquared(known, corner) < 1e-10f);
        if (place >= 0)
            return place;
        corners.Add(corner);
        return corners.Count - 1;
    }
}
