namespace Korvath;

/// <summary>One sprite on its way or there, and the images that show it.</summary>
public sealed class HandleImages(string path, Action<HandleImages> onRelease) : IDisposable
{
    private readonly SpriteLoad handle = Sprite.Load(path);
    private readonly List<Image> data = [];

    public string Path => path;

    /// <summary>None while it is on its way, and if it is missing.</summary>
    public Sprite? Sprite => handle.Sprite;

    public IReadOnlyList<Image> GetImages() => data;

    public void AddImage(Image image)
    {
        if (!data.Contains(image))
            data.Add(image);
    }

    /// <summary>The image shows something else now, or is gone.</summary>
    public void OnDestroyImage(Image image)
    {
        if (data.Remove(image) && data.Count == 0)
            onRelease(this);
    }

    /// <summary>Calls at once if the sprite is there.</summary>
    public void SubscribeCompleted(Action<SpriteLoad> callback)
    {
        if (handle.IsDone)
            callback(handle);
        else
            handle.Completed += callback;
    }

    public void UnsubscribeCompleted(Action<SpriteLoad> callback) => handle.Completed -= callback;

    public void Dispose() => handle.Release();
}
