namespace Korvath;

/// <summary>Takes the player from scene to scene behind the loading picture.</summary>
public class LoadingScene : Singleton<LoadingScene>
{
    /// <summary>Seconds for which the picture shows at least.</summary>
    [Authored] private float _leastTime = 1.5f;

    private bool _isLeaving;

    /// <summary>Goes to a scene, after an ad if one is wanted. Ignored while the player is on his way to one.</summary>
    public void LoadScene(string sceneName, bool needAd)
    {
        if (_isLeaving)
            return;
        _isLeaving = true;
        StartRoutine(Load(sceneName));
    }

    protected override void AwakeSingleton() => Host.Current.Scenes.SceneLoaded += OnSceneLoaded;

    protected override void OnDestroyed() => Host.Current.Scenes.SceneLoaded -= OnSceneLoaded;

    /// <summary>In real time: a fight that stands still stays so until its scene has gone, or he could be killed on the way.</summary>
    private IEnumerator<Wait> Load(string sceneName)
    {
        LoadingBarView.Instance.OrNone()?.Show(withSub: true);
        yield return Wait.RealSeconds(_leastTime);
        var load = Host.Current.Scenes.Load(sceneName);
        yield return load;
        _isLeaving = false;
        if (load.Scene is null)
            LoadingBarView.Instance.OrNone()?.Hide();
    }

    private void OnSceneLoaded(Scene scene) => StartRoutine(Reveal());

    private static IEnumerator<Wait> Reveal()
    {
        yield return Wait.Frame;
        LoadingBarView.Instance.OrNone()?.Hide();
    }
}
