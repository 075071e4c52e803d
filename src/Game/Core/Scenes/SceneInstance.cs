namespace Korvath;

/// <summary>Behind the static Instance of most managers: the first active one of the loaded scenes, searched again once it is gone.</summary>
public static class SceneInstance<T> where T : Component
{
    private static T? _cached;

    public static T? Get()
    {
        if (!_cached.Exists())
            _cached = GameObject.FindFirst<T>();
        return _cached;
    }

    /// <summary>For managers of the whole run, as they are created: the first stays through all scenes, a later one's object goes.</summary>
    public static bool Keep(T manager)
    {
        if (Get() is { } first && first != manager)
        {
            Component.Destroy(manager.GameObject);
            return false;
        }
        Host.Current.Scenes.Keep(manager.GameObject);
        return true;
    }
}
