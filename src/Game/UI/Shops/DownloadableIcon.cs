namespace Korvath;

/// <summary>Shows a sprite of the game until a newer one of the same name has been downloaded.</summary>
public class DownloadableIcon
{
    private Sprite? _targetSprite;

    public void Show(Image image, string name)
    {
        var unpacker = DLC_Unpacker.Instance.OrNone();
        if (unpacker?.NeedLoadSpriteFromDLC(name, ref _targetSprite) == true)
            unpacker.LoadSpriteFromDLC(name, sprite => Take(image, sprite));
        if (_targetSprite is { } downloaded && downloaded.Name == name)
            image.Sprite = downloaded;
        else
            image.SpriteName = name;
    }

    private void Take(Image image, Sprite sprite)
    {
        _targetSprite = sprite;
        if (image.Exists())
            image.Sprite = sprite;
    }
}
