using Engine.Rendering;

namespace Engine.Interface;

/// <summary>Turns pictures and letters of one element after the other into quads. Its place is set before each element is painted.</summary>
internal sealed class Painter(DrawList list, PicturePages pictures, LetterPage letters)
{
    private const float SlantStep = 1.25f;

    /// <summary>Pixels from which on an area is drawn apart from small things.</summary>
    private const float LargeArea = 20_000;

    private Vector3 _origin, _right, _up;

    /// <summary>What all groups above the element leave of it.</summary>
    public float Alpha { get; private set; }

    /// <summary>Added to all quads: the look of a control that is hovered or pressed.</summary>
    public Paint Mood { get; set; }

    /// <summary>Pixels for each unit of the element's own space, where it isn't animated.</summary>
    public float Scale { get; private set; }

    /// <summary>How long a unit of the canvas is where it stands: pixels on the screen, metres in the world.</summary>
    public float UnitLength { get; set; } = 1;

    /// <summary>Of a canvas in the world: how many units of the screen's canvases cover a metre there. What comes near is drawn finer.</summary>
    public float? MetreOnScreen { get; set; }

    public DrawList List => list;

    /// <summary>Whether the element stands upright on the screen, so that its letters can meet the pixels.</summary>
    private bool IsUpright => _right.Y == 0 && _up.X == 0 && _right.X > 0 && _up.Y > 0 && _right.Z == 0 && _up.Z == 0;

    public void Place(in Matrix4x4 world, float alpha, float scale, Material? material)
    {
        _right = new Vector3(world.M11, world.M12, world.M13);
        _up = new Vector3(world.M21, world.M22, world.M23);
        _origin = world.Translation;
        Alpha = alpha;
        Scale = scale;
        list.Material = material;
    }

    /// <summary>A plain area of one colour.</summary>
    public void Plain(Area area, Vector4 colour)
    {
        if (!area.IsEmpty)
            Quad(Paint.Plain, -1, area, default, default, colour);
    }

    /// <summary>A sprite spread over an area; only what lies inside the cut is drawn.</summary>
    public void Picture(Sprite sprite, Area area, Vector4 colour, Area cut, Paint extra = 0)
    {
        if (pictures.Find(sprite, SeenSize(area)) is not { } place)
            return;
        var border = sprite.Border;
        if (border == default)
        {
            Part(place, area, place.UpperLeft, place.LowerRight, colour, cut, extra);
            return;
        }

        var shrink = Math.Min(1, Math.Min(area.Size.X / Math.Max(1, border.X + border.Z), area.Size.Y / Math.Max(1, border.Y + border.W)));
        Span<float> x = [area.Low.X, area.Low.X + border.X * shrink, area.High.X - border.Z * shrink, area.High.X];
        Span<float> y = [area.Low.Y, area.Low.Y + border.Y * shrink, area.High.Y - border.W * shrink, area.High.Y];
        var whole = place.LowerRight - place.UpperLeft;
        Span<float> u = [place.UpperLeft.X, place.UpperLeft.X + whole.X * border.X / sprite.Size.X, place.LowerRight.X - whole.X * border.Z / sprite.Size.X, place.LowerRight.X];
        Span<float> v = [place.LowerRight.Y, place.LowerRight.Y - whole.Y * border.Y / sprite.Size.Y, place.UpperLeft.Y + whole.Y * border.W / sprite.Size.Y, place.UpperLeft.Y];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
                Part(place, new Area(new Vector2(x[column], y[row]), new Vector2(x[column + 1], y[row + 1])),
                    new Vector2(u[column], v[row + 1]), new Vector2(u[column + 1], v[row]), colour, cut, extra);
    }

    /// <summary>Things in an area; their pictures are drawn upwards, those of sprites downwards.</summary>
    public void Model(ModelView model, Area area) =>
        Quad(Paint.Picture, list.PageFor(model), area, new Vector2(0, 1), new Vector2(1, 0), model.Colour);

    /// <summary>The share of a sprite that a clock hand has passed, from the top to the right.</summary>
    public void PictureRound(Sprite sprite, Area area, Vector4 colour, float share)
    {
        if (pictures.Find(sprite, SeenSize(area)) is not { } place || share <= 0)
            return;
        const int Steps = 8; // each eighth of a turn ends in a corner or the middle of a side
        for (var i = 0; i < Steps && i < share * Steps; i++)
        {
            var (from, to) = (OnEdge(i), OnEdge(i + 1));
            var part = Math.Min(1, share * Steps - i);
            if (part < 1)
                to = Towards(from, to, (i + part) / Steps);
            Triangle(place, area, colour, new Vector2(0.5f), from, to);
        }
    }

    /// <summary>Letters laid out in an area.</summary>
    public void Letters(Span<PlacedLetter> text, Area area, Vector4 colour, Vector4 borderColour, float border)
    {
        var scale = LetterScale();
        if (border > 0)
            foreach (ref var letter in text)
                Draw(ref letter, ref letter.DrawnBorder, area, borderColour, scale, Math.Max(1, (int)MathF.Round(border * scale)));
        foreach (ref var letter in text)
            Draw(ref letter, ref letter.Drawn, area, letter.Colour is { } own ? own with { W = own.W * colour.W } : colour, scale, 0);
    }

    /// <summary>Whether a cutout hides all of an area.</summary>
    public bool IsOutside(Area area)
    {
        if (list.Clip == Area.Everything)
            return false; // also for a sign in the world that lies along z, which has no width here
        Span<Vector3> corners = [At(area.Low), At(new Vector2(area.Low.X, area.High.Y)), At(area.High), At(new Vector2(area.High.X, area.Low.Y))];
        return Area.Around(corners).Within(list.Clip).IsEmpty;
    }

    private Vector2 SeenSize(Area area) => MetreOnScreen is { } metre ? area.Size * _up.Length() * metre : area.Size;

    /// <summary>Small animated changes of size stretch the letters that are there instead of drawing new ones in each frame.</summary>
    private float LetterScale()
    {
        var ratio = _up.Length() / UnitLength;
        return ratio is > 0.87f and < 1.15f or <= 0 ? Scale : Scale * MathF.Pow(1.25f, MathF.Round(MathF.Log(ratio, 1.25f)));
    }

    /// <summary>Letters that lie aslant are stretched anyway, so few sizes do: words that fly past in many would fill the page.</summary>
    private int SizeOnPage(float size) => Math.Max(1, (int)MathF.Round(IsUpright ? size : MathF.Pow(SlantStep, MathF.Ceiling(MathF.Log(size, SlantStep)))));

    private void Draw(ref PlacedLetter placed, ref Letter? drawn, Area area, Vector4 colour, float scale, int border)
    {
        var size = SizeOnPage(placed.Size * scale);
        if (drawn is null || drawn.IsGone || drawn.Key.PixelSize != size || drawn.Key.Border != border)
            drawn = letters.Get(new LetterKey(placed.Glyph.Face!, placed.Glyph.Id, size, border));
        else
            drawn.LastUsed = Scenes.Time.Frame;
        if (drawn is not { } letter)
            return;

        var unit = placed.Size / size;
        var pen = new Vector2(area.Low.X + placed.Pen.X, area.High.Y - placed.Pen.Y);
        if (IsUpright && MathF.Abs(_up.Y * unit - 1) < 0.03f)
            PlaceOnPixels(letter, area, pen, colour);
        else
            Write(list.AddQuad(Paint.Letter | Mood), letter, colour,
                At(pen + new Vector2(letter.Left, letter.Bottom) * unit), _right * (letter.Width * unit), _up * (letter.Height * unit));
    }

    /// <summary>The text's corner and each letter's way from it are whole pixels, so a moving text doesn't tremble.</summary>
    private void PlaceOnPixels(Letter letter, Area area, Vector2 pen, Vector4 colour)
    {
        var corner = At(new Vector2(area.Low.X, area.High.Y));
        var way = new Vector2((pen.X - area.Low.X) * _right.X, (pen.Y - area.High.Y) * _up.Y);
        var place = new Vector3(MathF.Round(corner.X) + MathF.Round(way.X) + letter.Left, MathF.Round(corner.Y) + MathF.Round(way.Y) + letter.Bottom, corner.Z);
        Write(list.AddQuad(Paint.Letter | Mood), letter, colour, place, new Vector3(letter.Width, 0, 0), new Vector3(0, letter.Height, 0));
    }

    private void Write(Span<Corner> quad, Letter letter, Vector4 colour, Vector3 lowerLeft, Vector3 width, Vector3 height)
    {
        const float Page = LetterPage.Size;
        var upperLeft = new Vector2(letter.X, letter.Y) / Page;
        var lowerRight = new Vector2(letter.X + letter.Width, letter.Y + letter.Height) / Page;
        Write(quad, lowerLeft, width, height, upperLeft, lowerRight, colour);
    }

    private void Part(PicturePlace place, Area area, Vector2 upperLeft, Vector2 lowerRight, Vector4 colour, Area cut, Paint extra)
    {
        var visible = area.Within(cut);
        if (visible.IsEmpty)
            return;
        if (visible != area)
        {
            var (low, high) = ((visible.Low - area.Low) / area.Size, (visible.High - area.Low) / area.Size);
            var size = lowerRight - upperLeft;
            (upperLeft, lowerRight) = (
                new Vector2(upperLeft.X + size.X * low.X, lowerRight.Y - size.Y * high.Y),
                new Vector2(upperLeft.X + size.X * high.X, lowerRight.Y - size.Y * low.Y));
        }
        Quad(Paint.Picture | extra, place.Page, visible, upperLeft, lowerRight, colour);
    }

    private void Quad(Paint paint, int page, Area area, Vector2 upperLeft, Vector2 lowerRight, Vector4 colour) =>
        Write(list.AddQuad(paint | Mood, page, IsLarge(area)), At(area.Low), _right * area.Size.X, _up * area.Size.Y, upperLeft, lowerRight, colour);

    private bool IsLarge(Area area) => area.Size.X * area.Size.Y * _right.Length() * _up.Length() > LargeArea;

    private void Write(Span<Corner> quad, Vector3 lowerLeft, Vector3 width, Vector3 height, Vector2 upperLeft, Vector2 lowerRight, Vector4 colour)
    {
        var packed = Pack(colour);
        Set(ref quad[0], lowerLeft, new Vector2(upperLeft.X, lowerRight.Y), packed);
        Set(ref quad[1], lowerLeft + height, upperLeft, packed);
        Set(ref quad[2], lowerLeft + height + width, new Vector2(lowerRight.X, upperLeft.Y), packed);
        Set(ref quad[3], lowerLeft + width, lowerRight, packed);
    }

    private void Triangle(PicturePlace place, Area area, Vector4 colour, Vector2 a, Vector2 b, Vector2 c)
    {
        var quad = list.AddQuad(Paint.Picture | Mood, place.Page);
        var packed = Pack(colour);
        ReadOnlySpan<Vector2> shares = [a, b, c, c];
        for (var i = 0; i < 4; i++)
            Set(ref quad[i], At(area.At(shares[i])), place.UpperLeft + (place.LowerRight - place.UpperLeft) * new Vector2(shares[i].X, 1 - shares[i].Y), packed);
    }

    private static void Set(ref Corner corner, Vector3 position, Vector2 place, uint colour) =>
        (corner.Position, corner.Place, corner.Colour) = (position, place, colour);

    private Vector3 At(Vector2 point) => _origin + _right * point.X + _up * point.Y;

    private uint Pack(Vector4 colour)
    {
        var bytes = Vector4.Clamp(colour with { W = colour.W * Alpha }, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)bytes.X | (uint)bytes.Y << 8 | (uint)bytes.Z << 16 | (uint)bytes.W << 24;
    }

    private static Vector2 OnEdge(int eighth) => (eighth % 8) switch
    {
        0 => new(0.5f, 1),
        1 => new(1, 1),
        2 => new(1, 0.5f),
        3 => new(1, 0),
        4 => new(0.5f, 0),
        5 => new(0, 0),
        6 => new(0, 0.5f),
        _ => new(0, 1),
    };

    /// <summary>Where the hand that has made a share of its turn meets the edge between two points.</summary>
    private static Vector2 Towards(Vector2 from, Vector2 to, float turn)
    {
        var (sin, cos) = MathF.SinCos(turn * 2 * MathF.PI);
        var hand = new Vector2(sin, cos);
        var side = to - from;
        var start = from - new Vector2(0.5f);
        var along = (start.Y * hand.X - start.X * hand.Y) / (side.X * hand.Y - side.Y * hand.X);
        return from + side * Math.Clamp(along, 0, 1);
    }
}
