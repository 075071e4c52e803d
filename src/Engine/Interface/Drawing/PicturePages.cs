using Engine.Scenes;

namespace Engine.Interface;

/// <summary>A picture's place on a shared page, as shares of the page; x and y run right and down.</summary>
internal sealed record PicturePlace(int Page, Vector2 UpperLeft, Vector2 LowerRight);

/// <summary>Shared textures that sprites are drawn into once. When all are full, the page unused for longest starts anew.</summary>
internal sealed class PicturePages
{
    public const int Size = 2048;

    public const int Most = 12;
    private const int Rim = 1;

    private readonly Dictionary<(Sprite Sprite, int Fineness), PicturePlace?> _places = [];
    private readonly List<Page> _pages = [];

    /// <summary>Takes a picture's pixels to a page: page, left, upper, pixels.</summary>
    public Action<int, int, int, Pixels>? Written { get; set; }

    /// <summary>Pixels for each canvas unit. A change draws all sprites anew.</summary>
    public float Scale { get; private set; } = 1;

    public void SetScale(float scale)
    {
        if (MathF.Abs(scale - Scale) < 0.001f)
            return;
        Scale = scale;
        _places.Clear();
        foreach (var page in _pages)
            page.Clear();
    }

    /// <summary>None if the sprite shows nothing.</summary>
    /// <param name="sprite">What is looked for.</param>
    /// <param name="shown">The size in which it is shown, in canvas units.</param>
    public PicturePlace? Find(Sprite sprite, Vector2 shown)
    {
        var fineness = sprite.FinenessFor(shown);
        if (!_places.TryGetValue((sprite, fineness), out var place))
        {
            if (sprite.Draw(ScaleOf(sprite, fineness)) is not { } pixels)
                return null;
            _places[(sprite, fineness)] = place = Add(pixels);
        }
        if (place is not null)
            _pages[place.Page].LastUsed = Time.Frame;
        return place;
    }

    /// <summary>Lets a sprite be drawn in the background, unless it is there.</summary>
    public void Prepare(Sprite sprite)
    {
        if (!_places.ContainsKey((sprite, 1)))
            sprite.Prepare(ScaleOf(sprite, 1));
    }

    /// <summary>A picture that would be larger than a page on a large screen is drawn as large as one and stretched.</summary>
    private float ScaleOf(Sprite sprite, int fineness) => Math.Min(Scale * fineness, (Size - 2 * Rim - 1) / Math.Max(sprite.Size.X, sprite.Size.Y));

    private PicturePlace? Add(Pixels pixels)
    {
        var (width, height) = (pixels.Width + 2 * Rim, pixels.Height + 2 * Rim);
        if (width > Size || height > Size)
            return null;
        for (var i = 0; i < _pages.Count; i++)
            if (_pages[i].TryTake(width, height, out var x, out var y))
                return Write(i, x, y, pixels);
        var page = _pages.Count < Most ? AddPage() : Empty(_pages.MinBy(page => page.LastUsed)!);
        _pages[page].TryTake(width, height, out var left, out var top);
        return Write(page, left, top, pixels);
    }

    private PicturePlace Write(int page, int x, int y, Pixels pixels)
    {
        if (_pages[page].HasRemains) // or a line of what stood here before would show along the picture's edges
            Written?.Invoke(page, x, y, Pixels.Clear(pixels.Width + 2 * Rim, pixels.Height + 2 * Rim));
        Written?.Invoke(page, x + Rim, y + Rim, pixels);
        var corner = new Vector2(x + Rim, y + Rim);
        return new PicturePlace(page, corner / Size, (corner + new Vector2(pixels.Width, pixels.Height)) / Size);
    }

    private int AddPage()
    {
        _pages.Add(new Page());
        return _pages.Count - 1;
    }

    private int Empty(Page page)
    {
        var index = _pages.IndexOf(page);
        foreach (var (key, place) in _places.ToArray())
            if (place?.Page == index)
                _places.Remove(key);
        page.Clear();
        return index;
    }

    /// <summary>Pictures stand side by side on shelves.</summary>
    private sealed class Page
    {
        private readonly List<(int Y, int Height, int Used)> _shelves = [];
        private int _usedHeight;

        public int LastUsed { get; set; }

        /// <summary>It was full of other pictures once, and their pixels are still there.</summary>
        public bool HasRemains { get; private set; }

        public void Clear()
        {
            HasRemains = true;
            _shelves.Clear();
            _usedHeight = 0;
        }

        public bool TryTake(int width, int height, out int x, out int y)
        {
            var best = -1;
            for (var i = 0; i < _shelves.Count; i++)
                if (_shelves[i].Height >= height && _shelves[i].Used + width <= Size && (best < 0 || _shelves[i].Height < _shelves[best].Height))
                    best = i;
            if ((best < 0 || _shelves[best].Height > height * 2) && _usedHeight + height <= Size)
            {
                _shelves.Add((_usedHeight, height, 0));
                _usedHeight += height;
                best = _shelves.Count - 1;
            }
            (x, y) = (0, 0);
            if (best < 0)
                return false;
            var shelf = _shelves[best];
            (x, y) = (shelf.Used, shelf.Y);
            _shelves[best] = shelf with { Used = shelf.Used + width };
            return true;
        }
    }
}
