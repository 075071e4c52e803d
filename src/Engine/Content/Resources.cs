using Engine.Platform;
using Engine.Scenes;

namespace Engine.Content;

/// <summary>Authored things by the path under which code asks for them. What is missing or of another class is none.</summary>
public static class Resources
{
    /// <summary>"UI/X" is a window, other paths are prefabs.</summary>
    public static GameObject? Prefab(string path) => Host.Current.Content.Prefab(path);

    public static T? Asset<T>(string path) where T : DataAsset => Host.Current.Content.Asset<T>(path);

    public static IReadOnlyList<T> AllAssets<T>() where T : DataAsset => Host.Current.Content.AllAssets<T>();

    public static string? Text(string path) => Host.Current.Content.Text(path);
}
