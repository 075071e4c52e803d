using Engine.Content;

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
public class Image : Graphic
{
    [Authored] private Sprite? _sprite;
    [Authored] private string _atlas = "";
    [Authored] private bool _keepsProportions;
    [Authored] private ImageFill _fill;
    [Authored] private float _fillAmount = 1;

    public Sprite? Sprite
    {
        get => _sprite;
        set => _sprite = value;
    }

    /// <summary>The sprite's name; writing takes the sprite of that name from the atlas.</summary>
    public string SpriteName
    {
        get => _sprite?.Name ?? "";
        set => _sprite = value.Length == 0 ? null : new Sprite(value);
    }

    /// <summary>The folder below the sprites from which names are taken; empty for the common one.</summary>
    public string Atlas
    {
        get => _atlas;
        set => _atlas = value;
    }

    public bool KeepsProportions
    {
        get => _keepsProportions;
        set => _keepsProportions = value;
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
        set => _fillAmount = Math.Clamp(value, 0, 1);
    }
}
