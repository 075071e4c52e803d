namespace Korvath;

/// <summary>Sits on an image that shows loaded sprites. A downloaded sprite of the same name takes the place of the game's own.</summary>
public class SpriteLoader : Component
{
    private Image? _image;
    private HandleImages? _handleImages;
    private string nameImage = "";
    private Sprite? newSprite;
    private bool _isLookingUp;

    public void AddHandle(Image image, HandleImages handle)
    {
        if (!ReferenceEquals(_handleImages, handle))
            LetGo();
        (_image, _handleImages) = (image, handle);
        image.Sprite ??= Sprite.Empty; // while the load lasts, an image without a sprite is a white box
        handle.UnsubscribeCompleted(OnSpriteLoadComplete);
        handle.SubscribeCompleted(OnSpriteLoadComplete);
    }

    protected override void OnLateUpdate()
    {
        if (nameImage.Length == 0 || !_image.Exists())
            return;
        if (newSprite is not null)
            _image.Sprite = newSprite;
        else
            UpdateSpriteFromDLC();
    }

    protected override void OnDestroyed() => LetGo();

    private void OnSpriteLoadComplete(SpriteLoad load)
    {
        if (!_image.Exists())
            return;
        if (load.Sprite is not { } loaded)
        {
            Log.Once(LogLevel.Error, $"There is no sprite '{load.Path}'.", this);
            return;
        }
        nameImage = loaded.Name;
        if (newSprite?.Name != nameImage)
            newSprite = null;
        _image.Sprite = newSprite ?? loaded;
    }

    /// <summary>Does nothing while a look-up runs.</summary>
    private void UpdateSpriteFromDLC()
    {
        if (_isLookingUp || DLC_Unpacker.Instance is not { } unpacker || !unpacker.IsSpriteDownloaded(nameImage))
            return;
        _isLookingUp = true;
        unpacker.LoadSpriteFromDLC(nameImage, TakeDownloaded);
    }

    private void TakeDownloaded(Sprite sprite)
    {
        _isLookingUp = false;
        if (sprite.Name == nameImage)
            newSprite = sprite;
    }

    private void LetGo()
    {
        if (_handleImages is not { } handle || _image is not { } image)
            return;
        if (image.Exists())
            image.Sprite = Sprite.Empty;
        (_handleImages, nameImage) = (null, "");
        handle.UnsubscribeCompleted(OnSpriteLoadComplete);
        handle.OnDestroyImage(image);
    }
}
