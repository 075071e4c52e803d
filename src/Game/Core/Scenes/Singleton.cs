namespace Korvath;

/// <summary>A manager of which the first instance wins: a later copy destroys its whole object before it comes to life.</summary>
public abstract class Singleton<T> : Component where T : Singleton<T>
{
    public bool isDontDestroyOnLoad;

    private static T? _instance;

    /// <summary>Never searches: none before the first instance was created and after it was destroyed.</summary>
    public static T? Instance => _instance.OrNone();

    protected virtual void AwakeSingleton() { }

    protected override void OnCreated()
    {
        if (_instance.Exists())
        {
            Destroy(GameObject);
            return;
        }

        _instance = (T)this;
        if (isDontDestroyOnLoad)
            Host.Current.Scenes.Keep(GameObject);
        AwakeSingleton();
    }
}
