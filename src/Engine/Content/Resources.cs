using Engine.Platform;
using Engine.Scenes;

namespace Engine.Content;

/// <summary>Authored things by the path under which code asks for them. What is missing or of another class is none.
/// Each can also be read in the background; the one who awaits it goes on in a later frame. Under the stepped clock all is there at once.</summary>
public static class Resources
{
    private static ContentStore Content => Host.Current.Content;

    /// <summary>"UI/X" is a window, other paths are prefabs.</summary>
    public static GameObject? Prefab(string path) => Content.Prefab(path);

    public static Task<GameObject?> PrefabAsync(string path) => InBackground(content => content.Prefab(path));

    /// <summary>Reads prefabs before they are needed, so that no frame waits for them.</summary>
    public static Task Prepare(IReadOnlyList<string> prefabs) => InBackground(content => prefabs.Select(content.Prefab).ToArray());

    public static T? Asset<T>(string path) where T : DataAsset => Content.Asset<T>(path);

    public static Task<T?> AssetAsync<T>(string path) where T : DataAsset => InBackground(content => content.Asset<T>(path));

    public static IReadOnlyList<T> AllAssets<T>() where T : DataAsset => Content.AllAssets<T>();

    public static string? Text(string path) => Content.Text(path);

    private static Task<T> InBackground<T>(Func<ContentStore, T> read)
    {
        var content = Content;
        var reading = Task.Run(() =>
        {
            var found = read(content);
            content.Models.FinishShapes();
            return found;
        });
        if (Host.Current.IsStepped)
            Task.WaitAny(reading); // who awaits it hears of a failure
        return reading;
    }
}
