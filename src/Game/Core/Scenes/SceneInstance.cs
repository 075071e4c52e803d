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
}
