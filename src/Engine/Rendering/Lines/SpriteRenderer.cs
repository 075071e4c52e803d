using Engine.Content;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>A sprite that stands in the world.</summary>
public sealed class SpriteRenderer : Renderer
{
    /// <summary>How far light comes towards the eye, as a share of half its size.</summary>
    private const float BeforeLamp = 0.6f;

    /// <summary>How quickly a headlamp's glow grows for who comes round it from behind: at 4 it is whole 15° before the lamp's plane.</summary>
    private const float GrowsAhead = 4;

    /// <summary>Metres before the eye at which nothing of a glow is left: who walks through it would see it end at one step.</summary>
    private const float Gone = 0.2f;

    /// <summary>From there a glow reaches its full strength over this share of half its size, at most of a metre: films end in a light that fills the picture.</summary>
    private const float ThinsOver = 0.6f;

    /// <summary>Metres of height within one cell of a relief from which on it hangs over an edge.</summary>
    private const float Steep = 0.8f;

    /// <summary>Metres above a relief below which it is lifted less and less towards the eye, or it would come before all that stands between.</summary>
    private const float LowEye = 0.75f;

    [Authored, Optional] private Texture? sprite;
    [Authored] private Vector4 colour = Vector4.One;
    [Authored] private Vector2 size = Vector2.One;
    [Authored] private bool facesCamera;
    [Authored] private bool glows;
    [Authored] private bool shinesAhead;

    public Texture? Picture
    {
        get => sprite;
        set => sprite = value;
    }

    public Vector4 Colour
    {
        get => colour;
        set => colour = value;
    }

    /// <summary>Metres at a scale of 1.</summary>
    public Vector2 Size
    {
        get => size;
        set => size = value;
    }

    /// <summary>Turned to the camera each time it is drawn.</summary>
    public bool FacesCamera
    {
        get => facesCamera;
        set => facesCamera = value;
    }

    /// <summary>As light around a lamp does: it faces the camera, brightens what is behind it, and no wall cuts it.</summary>
    public bool Glows
    {
        get => glows;
        set => glows = value;
    }

    /// <summary>A glow is seen only from where its +z points, as that of a headlamp: none comes through the car behind it.</summary>
    public bool ShinesAhead
    {
        get => shinesAhead;
        set => shinesAhead = value;
    }

    /// <summary>How far the points of a square grid lie above the sprite, in metres, row by row from its lower left: so it can hang over an edge.
    /// A cell with a point that has no number isn't drawn. None for a flat one.</summary>
    public float[]? Relief { get; set; }

    /// <summary>Whatever lies on such a grid and is no higher than this, in metres, doesn't hide it. It is seen where it lies all the same.</summary>
    public float Lift { get; set; }

    public override Box LocalBounds => new(new Vector3(-size / 2, 0), new Vector3(size / 2, 0));

    /// <summary>What faces the camera spreads to all sides, however its object is turned.</summary>
    public override Box Bounds
    {
        get
        {
            if (!facesCamera && !glows)
                return base.Bounds;
            var place = Transform.Drawn;
            var (right, up) = HalfOf(place);
            var reach = new Vector3(Math.Max(right.Length(), up.Length()));
            return new Box(place.Translation - reach, place.Translation + reach);
        }
    }

    internal override void AddTo(ViewBatches view)
    {
        if (sprite is null || colour.W <= 0)
            return;
        var place = Transform.Drawn;
        if (glows && !IsLampSeen(view, LocalBounds.Transformed(place)))
            return;
        var (right, up) = HalfOf(place);
        if (facesCamera || glows)
            (right, up) = (view.Right * right.Length(), view.Up * up.Length());
        var middle = place.Translation;
        if (Relief is { } relief)
        {
            AddCells(view, middle, right, up, relief);
            return;
        }
        var shown = colour;
        if (glows)
        {
            var way = view.Eye - middle;
            var distance = Math.Max(0.01f, way.Length());
            if (shinesAhead)
                shown.W *= Math.Clamp(Vector3.Dot(way, Transform.Forward) / distance * GrowsAhead, 0, 1);
            var ahead = -Vector3.Dot(way, Vector3.Cross(view.Right, view.Up));
            shown.W *= Math.Clamp((ahead - Gone) / (Math.Min(1, right.Length()) * ThinsOver), 0, 1);
            var share = Math.Min(0.5f, right.Length() * BeforeLamp / distance);
            (middle, right, up) = (middle + way * share, right * (1 - share), up * (1 - share));
        }
        var corners = view.Quads.Add(sprite, adds: glows);
        corners[0] = new QuadCorner(middle - right - up, Vector2.Zero, shown);
        corners[1] = new QuadCorner(middle - right + up, Vector2.UnitY, shown);
        corners[2] = new QuadCorner(middle + right + up, Vector2.One, shown);
        corners[3] = new QuadCorner(middle + right - up, Vector2.UnitX, shown);
    }

    /// <summary>A glow spreads and comes towards the eye, further than many a wall is thick: it goes with its lamp.</summary>
    private bool IsLampSeen(ViewBatches view, in Box lamp) => view.Cover?.Hides(lamp) != true && IsWithinReach(view.Eye, lamp);

    private (Vector3 Right, Vector3 Up) HalfOf(in Matrix4x4 place) =>
        (new Vector3(place.M11, place.M12, place.M13) * size.X / 2, new Vector3(place.M21, place.M22, place.M23) * size.Y / 2);

    private void AddCells(ViewBatches view, Vector3 middle, Vector3 right, Vector3 up, float[] relief)
    {
        var cells = (int)MathF.Sqrt(relief.Length) - 1;
        for (var row = 0; row < cells; row++)
            for (var column = 0; column < cells; column++)
            {
                var (first, next) = (row * (cells + 1) + column, (row + 1) * (cells + 1) + column);
                if (!float.IsFinite(relief[first] + relief[first + 1] + relief[next] + relief[next + 1]))
                    continue;
                var lowest = Math.Min(Math.Min(relief[first], relief[first + 1]), Math.Min(relief[next], relief[next + 1]));
                var highest = Math.Max(Math.Max(relief[first], relief[first + 1]), Math.Max(relief[next], relief[next + 1]));
                var lift = highest - lowest < Steep ? Lift : 0;
                var corners = view.Quads.Add(sprite, adds: glows);
                corners[0] = At(column, row, lift);
                corners[1] = At(column, row + 1, lift);
                corners[2] = At(column + 1, row + 1, lift);
                corners[3] = At(column + 1, row, lift);
            }

        QuadCorner At(int column, int row, float lift)
        {
            var place = new Vector2(column, row) / cells;
            var height = relief[row * (cells + 1) + column];
            var corner = middle + right * (2 * place.X - 1) + up * (2 * place.Y - 1) + Vector3.UnitY * height;
            var way = view.Eye - corner;
            var share = lift * Math.Max(0, way.Y) / Math.Max(way.Y * way.Y, LowEye * LowEye); // whoever is below it sees the ground
            return new QuadCorner(corner + way * share, place, colour);
        }
    }
}
