using Engine.Content;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>What covers the upright sides of a wall, so that nobody stands before one flat plane: a few stones of another tone,
/// joints of boards, ribs of sheet metal. Only what catches the eye is there, not each stone.</summary>
internal static class Facing
{
    /// <summary>Metres: narrower sides stay bare.</summary>
    private const float LeastWidth = 0.8f;
    private const float LeastHeight = 0.4f;

    /// <summary>What is cut smaller than this at an edge is left out.</summary>
    private const float LeastPiece = 0.03f;

    /// <summary>Flat pieces lie so far before the wall that they don't flicker.</summary>
    private const float Skin = 0.006f;

    private const float Joint = 0.035f;

    private static readonly Dictionary<string, Func<Side, IEnumerable<Piece>>> Kinds = new()
    {
        ["stones"] = static side => Laid(side, 0.46f, 0.95f, 0.24f, raise: 0.03f),
        ["bricks"] = static side => Laid(side, 0.16f, 0.44f, 0.9f).Where(static brick => IsBare(brick)).Select(static brick => brick with { IsTrim = true }),
        ["blocks"] = static side => Joints(side, 2.4f, 1.25f, 0.82f).Concat(Laid(side, 1.25f, 2.4f, 0.2f).SelectMany(block => BesideJoint(side, block, 2.4f))),
        ["tiles"] = Tiles,
        ["planks"] = static side => Boards(side, 0.34f),
        ["boards"] = static side => Lying(side, 0.3f),
        ["panels"] = Panels,
        ["sheets"] = static side => Ribs(side, 0.75f),
    };

    /// <summary>What lies on the sides of a solid, as solids of their own with its paint. Colliders don't know them.</summary>
    public static IEnumerable<PlacedSolid> Of(PlacedSolid wall, ContentNode node)
    {
        if (node.Text("facing") is not { } name)
            return [];
        if (!Kinds.TryGetValue(name, out var kind))
        {
            node.Report($"there is no facing '{name}': {string.Join(", ", Kinds.Keys)}");
            return [];
        }
        var trim = node.Get("trim", wall.Paint.Colour);
        return Sides(wall).SelectMany(side => kind(side).Select(side.Cut).OfType<Piece>().Select(piece => (side, piece)))
            .GroupBy(static found => (found.piece.Tone, found.piece.IsTrim), static found => found.side.Shape(found.piece))
            .Select(group => Covering(wall, [.. group.SelectMany(static faces => faces)], group.Key.Tone, group.Key.IsTrim ? trim : wall.Paint.Colour));
    }

    private static PlacedSolid Covering(PlacedSolid wall, Vector3[][] faces, float tone, Vector4 colour)
    {
        var shape = new SolidShape();
        shape.Faces.AddRange(faces);
        return new PlacedSolid(shape, Matrix4x4.Identity, wall.Paint with { Colour = new Vector4(colour.AsVector3() * tone, colour.W), Tone = tone }) { IsThrough = true, Form = wall.Form };
    }

    private static IEnumerable<Side> Sides(PlacedSolid wall)
    {
        var faces = wall.Shape.Faces.Where(static face => face.Length == 4).Select(face => Array.ConvertAll(face, corner => Vector3.Transform(corner, wall.Place))).ToArray();
        var ground = faces.Length == 0 ? 0 : faces.Min(static face => face.Min(static corner => corner.Y));
        return faces.Select(face => Side.Of(face, ground)).OfType<Side>();
    }

    /// <summary>Stones, bricks or tiles in courses, each course shifted. Some differ in tone, and of those some stand out; all others are the wall itself.</summary>
    private static IEnumerable<Piece> Laid(Side side, float height, float length, float share, float raise = 0)
    {
        for (var row = (int)MathF.Floor(side.Bottom / height); row * height < side.Top; row++)
            for (var i = (int)MathF.Floor(side.Left / length) - 1; i * length < side.Right; i++)
            {
                if (Chance(side, row, i, 1) * 0.5f + 0.5f > share)
                    continue;
                var shift = row % 2 == 0 ? 0 : length / 2;
                var tone = Chance(side, row, i, 2) switch { < -0.2f => 0.86f, < 0.45f => 0.93f, _ => 1.09f };
                yield return new Piece(i * length + shift + Joint / 2, (i + 1) * length + shift - Joint / 2, row * height + Joint / 2, (row + 1) * height - Joint / 2, tone, Chance(side, row, i, 3) > 0.3f ? raise : 0);
            }
    }

    /// <summary>Plaster hides bricks but for some patches, and those are worn at their edges.</summary>
    private static bool IsBare(Piece brick)
    {
        const float Spacing = 2.3f;
        var (x, y) = ((brick.Left + brick.Right) / 2, (brick.Bottom + brick.Top) / 2);
        var (column, row) = (MathF.Floor(x / Spacing), MathF.Floor(y / Spacing));
        var place = new Vector3(column, row, 7);
        if (FaceGrid.Chance(place, 1) > 0.25f)
            return false;
        var middle = new Vector2(column + 0.5f + FaceGrid.Chance(place, 2) * 0.2f, row + 0.5f + FaceGrid.Chance(place, 3) * 0.25f) * Spacing;
        var size = new Vector2(0.95f, 0.5f) * (1 + FaceGrid.Chance(place, 4) * 0.35f);
        return ((new Vector2(x, y) - middle) / size).Length() < 1 + FaceGrid.Chance(new Vector3(x, y, 3), 5) * 0.2f;
    }

    /// <summary>Courses of small tiles below and above a band, which a hand finds in the dark.</summary>
    private static IEnumerable<Piece> Tiles(Side side)
    {
        const float Low = 1.2f;
        const float High = 1.36f;
        return Joints(side, float.PositiveInfinity, 0.4f, 0.9f).Concat(Laid(side, 0.4f, 0.8f, 0.07f).Where(static tile => tile.Top < Low || tile.Bottom > High))
            .Append(new Piece(side.Left, side.Right, Low, High, 0.66f, 0.015f) { IsTrim = true });
    }

    /// <summary>Dark lines between slabs.</summary>
    private static IEnumerable<Piece> Joints(Side side, float length, float height, float tone)
    {
        for (var i = MathF.Ceiling(side.Left / length); length < side.Right - side.Left && i * length < side.Right; i++)
            yield return new Piece(i * length - Joint / 2, i * length + Joint / 2, side.Bottom, side.Top, tone);
        for (var i = MathF.Ceiling(side.Bottom / height); i * height < side.Top; i++)
            yield return new Piece(side.Left, side.Right, i * height - Joint / 2, i * height + Joint / 2, tone);
    }

    /// <summary>A block of a shifted course lies across an upright joint and leaves it free: both are equally far before the wall, and would flicker.</summary>
    private static IEnumerable<Piece> BesideJoint(Side side, Piece block, float length)
    {
        var joint = MathF.Round((block.Left + block.Right) / 2 / length) * length;
        if (length >= side.Right - side.Left || joint < block.Left || joint > block.Right)
            return [block];
        return [block with { Right = joint - Joint / 2 }, block with { Left = joint + Joint / 2 }];
    }

    /// <summary>Upright planks: the joints, and here and there another plank.</summary>
    private static IEnumerable<Piece> Boards(Side side, float width)
    {
        for (var i = (int)MathF.Floor(side.Left / width); i * width < side.Right; i++)
        {
            yield return new Piece(i * width, i * width + Joint, side.Bottom, side.Top, 0.72f);
            if (Chance(side, 0, i, 1) > 0.45f)
                yield return new Piece(i * width + Joint, (i + 1) * width, side.Bottom, side.Top, Chance(side, 0, i, 2) > 0.3f ? 1.09f : 0.89f);
        }
    }

    /// <summary>Boards that lie, one above the other.</summary>
    private static IEnumerable<Piece> Lying(Side side, float height)
    {
        for (var i = (int)MathF.Floor(side.Bottom / height); i * height < side.Top; i++)
        {
            yield return new Piece(side.Left, side.Right, i * height, i * height + Joint, 0.72f);
            for (var from = MathF.Floor(side.Left / 3.1f); from * 3.1f < side.Right; from++)
                if (Chance(side, i, (int)from, 1) > 0.5f)
                    yield return new Piece(from * 3.1f, (from + 1) * 3.1f - 0.4f, i * height + Joint, (i + 1) * height, Chance(side, i, (int)from, 2) > 0.3f ? 1.08f : 0.9f);
        }
    }

    /// <summary>A skirting board, a rail at the height of a chair, and stiles between them.</summary>
    private static IEnumerable<Piece> Panels(Side side)
    {
        const float Rail = 1.05f;
        const float Spacing = 1.1f;
        yield return new Piece(side.Left, side.Right, 0, 0.18f, 0.8f, 0.035f) { IsTrim = true };
        yield return new Piece(side.Left, side.Right, Rail, Rail + 0.09f, 0.8f, 0.045f) { IsTrim = true };
        for (var i = MathF.Floor(side.Left / Spacing); i * Spacing < side.Right; i++)
        {
            yield return new Piece(i * Spacing, i * Spacing + 0.12f, 0.18f, Rail, 0.88f, 0.02f) { IsTrim = true };
            yield return new Piece(i * Spacing + 0.24f, (i + 1) * Spacing - 0.12f, 0.3f, Rail - 0.12f, 0.9f);
        }
    }

    private static IEnumerable<Piece> Ribs(Side side, float spacing)
    {
        for (var i = MathF.Ceiling(side.Left / spacing); i * spacing < side.Right; i++)
            yield return new Piece(i * spacing - 0.05f, i * spacing + 0.05f, side.Bottom, side.Top, 0.9f, 0.04f);
    }

    /// <summary>The same at each start, and another one on each side of a wall.</summary>
    private static float Chance(Side side, int row, int place, float which) => FaceGrid.Chance(new Vector3(place, row, side.Plane), which);

    /// <summary>Metres along a side and above the foot of its wall; how bright it is against the wall, and how far it stands out.</summary>
    private readonly record struct Piece(float Left, float Right, float Bottom, float Top, float Tone, float Raise = 0)
    {
        /// <summary>Has the colour of the trim, where the wall names one.</summary>
        public bool IsTrim { get; init; }
    }

    /// <summary>An upright face of four corners.</summary>
    private sealed record Side(float Left, float Right, float Bottom, float Top, Vector3 Along, Vector3 Outwards, float Plane, float Ground)
    {
        public static Side? Of(Vector3[] face, float ground)
        {
            var (across, up) = (face[1] - face[0], face[3] - face[0]);
            var normal = MeshBuilder.NormalOf(face);
            var isUpright = Math.Abs(normal.Y) < 0.01f && Math.Abs(across.Y) < 0.01f && up.Y > LeastHeight && Math.Abs(up.X) + Math.Abs(up.Z) < 0.01f;
            if (!isUpright || across.Length() < LeastWidth || Vector3.Distance(face[2], face[1] + up) > 0.01f)
                return null;
            var along = Vector3.Normalize(across);
            var left = Vector3.Dot(face[0], along);
            return new Side(left, left + across.Length(), face[0].Y - ground, face[3].Y - ground, along, normal, Vector3.Dot(face[0], normal), ground);
        }

        /// <summary>What of a piece lies on this side.</summary>
        public Piece? Cut(Piece piece)
        {
            var cut = piece with { Left = Math.Max(Left, piece.Left), Right = Math.Min(Right, piece.Right), Bottom = Math.Max(Bottom, piece.Bottom), Top = Math.Min(Top, piece.Top) };
            return cut.Right - cut.Left < LeastPiece || cut.Top - cut.Bottom < LeastPiece ? null : cut;
        }

        public IEnumerable<Vector3[]> Shape(Piece piece)
        {
            Vector3[] front = Ring(piece, Math.Max(Skin, piece.Raise));
            yield return front;
            if (piece.Raise == 0)
                yield break;
            foreach (var edge in SolidShape.Sides(Ring(piece, 0), front))
                yield return edge;
        }

        private Vector3[] Ring(Piece piece, float before) =>
            [At(piece.Left, piece.Bottom, before), At(piece.Right, piece.Bottom, before), At(piece.Right, piece.Top, before), At(piece.Left, piece.Top, before)];

        private Vector3 At(float along, float height, float before) =>
            Along * along + Outwards * (Plane + before) + Vector3.UnitY * (height + Ground);
    }
}
