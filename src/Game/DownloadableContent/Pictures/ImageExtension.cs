namespace Korvath;

/// <summary>Shows sprites on demand. All images with the same one share its load, which ends with the last of them.</summary>
public static class ImageExtension
{
    private static readonly Dictionary<string, HandleImages> handles = [];

    /// <summary>The sprites that are shown now, by their paths.</summary>
    public static IReadOnlyDictionary<string, HandleImages> Handles => handles;

    /// <summary>Loads the sprite at a path into the image and lets go of the one before.</summary>
    public static void SetAddressableSprite(this Image? image, string spritePath)
    {
        if (image.Exists())
            image.SetSprite(spritePath);
        else
            Log.Warning("you trying to set sprite to (Image)null");
    }

    public static void SetSprite(this Image? image, Sprite sprite) => image.SetSprite(sprite.Name);

    public static void SetSprite(this Image? image, string spritePath)
    {
        if (!image.Exists())
            return;
        if (!handles.TryGetValue(spritePath, out var handle))
            handles[spritePath] = handle = new HandleImages(spritePath, OnReleaseHandleImages);
        handle.AddImage(image);
        GetSpriteLoader(image.GameObject).AddHandle(image, handle);
    }

    public static SpriteLoader GetSpriteLoader(GameObject item) => item.GetOrAddComponent<SpriteLoader>();

    private static void OnReleaseHandleImages(HandleImages handle)
    {
        handles.Remove(handle.Path);
        handle.Dispose();
    }
}
