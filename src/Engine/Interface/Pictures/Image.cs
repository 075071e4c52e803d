using Engine.Content;
using Engine.Platform;

namespace Engine.Interface;

/// <summary>How an image is cut to its <see cref="Image.FillAmount"/>.</summary>
public enum ImageFill
{
    None,
    Right,
    Up,
    Round,
}

/// <summary>A picture that fills its rectangle; without a sprite a plain area of its colour.</summary>
public class Image : Graphic, ISizedContent
{
    [Authored] private Sprite? _sprite;
    [Authored] private SpriteAtlas? _atlas;
    [Authored] private bool _keepsProportions;
    [Authored] private bool _covers;
    [Authored] private ImageFill _fill;
    [Authored] private float _fillAmount = 1;

    public Sprite? Sprite
    {
        get => _sprite;
        set
        {
            if (ReferenceEquals(_sprite, value))
                return;
            _sprite = value;
            this.Rect.ContentChanged();
        }
    }

    /// <summary>The sprite's name. Writing takes the sprite of that name from the atlas; an unknown one shows a hatched box.</summary>
    public string SpriteName
    {
        get => _sprite?.Name ?? "";
        set
        {
            if (value != SpriteName)
                Sprite = string.IsNullOrEmpty(value) ? null : FindSprite(value);
        }
    }

    /// <summary>Where names are looked up; none for all sprites.</summary>
    public SpriteAtlas? Atlas
    {
        get => _atlas;
        set => _atlas = value;
    }

    /// <summary>Draws the sprite as large as fits without stretching it.</summary>
    public bool KeepsProportions
    {
        get => _keepsProportions;
        set => _keepsProportions = value;
    }

    /// <summary>Draws the sprite as small as covers the whole rectangle without stretching it; its edges may stand out.</summary>
    public bool Covers
    {
        get => _covers;
        set => _covers = value;
    }

    public ImageFill Fill
    {
        get => _fill;
        set => _fill = value;
    }

    /// <summary>The visible share, 0 to 1.</summary>
    public float FillAmount
    {
        get => _fillAmount;
        set => _fillAmount = float.IsNaN(value) ? _fillAmount : Math.Clamp(value, 0, 1);
    }

    float ISizedContent.NaturalWidth => _sprite?.Size.X ?? 0;

    float ISizedContent.NaturalHeight(float width) => _sprite?.Size.Y ?? 0;

    /// <summary>Whether <see cref="SpriteName"/> would find a picture.</summary>
    public bool HasSprite(string name) => (_atlas is null ? Sprite.Find(name) : _atlas.Find(name)) is not null;

    internal override void Paint(Painter painter, Area area)
    {
        if (_sprite is { } sprite && (_keepsProportions || _covers))
            area = Fitted(area, sprite.Size, _covers);
        if (GetComponent<Outline>() is { Enabled: true } outline)
            PaintOutline(painter, area, outline.Colour, outline.Distance);
        if (Material is { Shader.Name: "outline" } material && material.GetInteger("_Draw") != 0)
            PaintOutline(painter, area, material.GetColour("_OutlineColor"), new Vector2(material.GetNumber("_OutlineSize")));
        PaintPicture(painter, area, Colour, 0);
    }

    private void PaintPicture(Painter painter, Area area, Vector4 colour, Paint extra)
    {
        var cut = _fill switch
        {
            ImageFill.Right => area with { High = area.High with { X = area.Low.X + area.Size.X * _fillAmount } },
            ImageFill.Up => area with { High = area.High with { Y = area.Low.Y + area.Size.Y * _fillAmount } },
            _ => area,
        };
        if (_sprite is null)
            painter.Plain(cut, colour);
        else if (_fill == ImageFill.Round && _fillAmount < 1)
            painter.PictureRound(_sprite, area, colour, _fillAmount);
        else
            painter.Picture(_sprite, area, colour, cut, extra);
    }

    private void PaintOutline(Painter painter, Area area, Vector4 colour, Vector2 distance)
    {
        colour.W *= Colour.W;
        var copies = distance.LengthSquared() > 100 ? 16 : 8;
        for (var i = 0; i < copies; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2 * MathF.PI / copies);
            var way = distance * new Vector2(sin, cos);
            PaintPicture(painter, new Area(area.Low + way, area.High + way), colour, Interface.Paint.Shape);
        }
    }

    private Sprite FindSprite(string name)
    {
        if ((_atlas is null ? Sprite.Find(name) : _atlas.Find(name)) is { } sprite)
            return sprite;
        Log.Once(LogLevel.Error, $"There is no sprite '{name}'.", this);
        return MissingPicture.Named(name);
    }

    private static Area Fitted(Area area, Vector2 size, bool covers)
    {
        var (width, height) = (area.Size.X / size.X, area.Size.Y / size.Y);
        var scale = covers ? Math.Max(width, height) : Math.Min(width, height);
        var middle = area.At(new Vector2(0.5f));
        return new Area(middle - size * scale / 2, middle + size * scale / 2);
    }
}
